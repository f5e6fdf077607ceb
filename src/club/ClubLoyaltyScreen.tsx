import { NightGround } from '../theme/NightGround';

export const ClubLoyaltyScreen = () => <NightGround>{null}</NightGround>;
