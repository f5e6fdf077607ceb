import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
export const noteStyle = { color: dark.textSecond, ...typeset.small } as const;
