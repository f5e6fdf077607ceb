import { NightGround } from '../theme/NightGround';

export const PerformanceScreen = () => <NightGround>{null}</NightGround>;
