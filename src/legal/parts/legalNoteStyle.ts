import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** Dates, addresses and hints around a legal text. */
export const legalNoteStyle = { color: dark.textSecond, ...typeset.hint } as const;
