import { NightGround } from '../theme/NightGround';

export const TournamentSpectateScreen = () => <NightGround>{null}</NightGround>;
