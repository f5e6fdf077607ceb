import { NightGround } from '../theme/NightGround';

export const ClubChallengesScreen = () => <NightGround>{null}</NightGround>;
