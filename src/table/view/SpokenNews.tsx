import { UnseenNews } from '../../theme/UnseenNews';
import { useGameTableState } from '../session/GameTableProvider';

/** The table for who cannot see it. */
export const SpokenNews = () => <UnseenNews news={useGameTableState((state) => state.news)} />;
