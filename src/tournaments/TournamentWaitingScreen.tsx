import { NightGround } from '../theme/NightGround';

export const TournamentWaitingScreen = () => <NightGround>{null}</NightGround>;
