import { NightGround } from '../theme/NightGround';

export const TournamentAccessCodeScreen = () => <NightGround>{null}</NightGround>;
