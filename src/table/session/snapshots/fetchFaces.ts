import { Image } from 'react-native';
import { mediaUri } from '../../../theme/player/mediaUri';
import type { GamePlayer } from '../../rules/types';

/** On their way while the table is drawn for the first time, the portraits are there when it shows. */
export const fetchFaces = (players: readonly GamePlayer[]): void =>
  players.forEach(({ avatarUrl }) => {
    const uri = mediaUri(avatarUrl?.trim());
    if (uri) Image.prefetch(uri).catch(() => undefined);
  });
