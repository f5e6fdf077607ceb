import { NightGround } from '../theme/NightGround';

export const TournamentResultScreen = () => <NightGround>{null}</NightGround>;
