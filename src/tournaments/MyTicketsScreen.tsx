import { NightGround } from '../theme/NightGround';

export const MyTicketsScreen = () => <NightGround>{null}</NightGround>;
