import { NightGround } from '../theme/NightGround';

export const TournamentBracketScreen = () => <NightGround>{null}</NightGround>;
