import { dark } from '../../theme/tokens';
export const noteStyle = { color: dark.textSecond, fontSize: 12, lineHeight: 17 } as const;
