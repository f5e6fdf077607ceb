import type { CachedImageSource } from '../../../theme/images/planCachedImage';
import { mediaUri } from '../../../theme/player/mediaUri';
import { botAvatarIndex } from '../../rules/botPersonas';
import type { GamePlayer } from '../../rules/types';

const BOT_PICTURES: readonly number[] = [
  require('../../../../assets/bots/bot-1.png'),
  require('../../../../assets/bots/bot-2.png'),
  require('../../../../assets/bots/bot-3.png'),
  require('../../../../assets/bots/bot-4.png'),
];

type PicturedPlayer = Pick<GamePlayer, 'userId' | 'avatarUrl' | 'isBot'>;

/** Null leaves the player's initial to the avatar view. */
export function resolvePlayerAvatarSource(player: PicturedPlayer): CachedImageSource {
  const uri = mediaUri(player.avatarUrl?.trim());
  if (uri) return { uri };
  return player.isBot ? BOT_PICTURES[botAvatarIndex(player.userId)] : null;
}
