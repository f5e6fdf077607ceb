import { NightGround } from '../theme/NightGround';

export const VipScreen = () => <NightGround>{null}</NightGround>;
