import { useTopInset } from '../../theme/systemInsets';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

/** With what lies above its row, and the line below it. A phone that lies has little room for bars. */
export const useTopBarHeight = (): number => useTopInset() + (useIsLowWindow() ? 48 : 60);
