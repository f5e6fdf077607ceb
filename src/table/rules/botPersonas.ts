import type { GamePlayer } from './types';

type NamedPlayer = Partial<Pick<GamePlayer, 'userId' | 'isBot' | 'name'>>;

/** The pictures are fewer than the names. */
const PERSONAS = [
  { firstName: 'Davi', avatarIndex: 0 },
  { firstName: 'Bia', avatarIndex: 1 },
  { firstName: 'Caio', avatarIndex: 2 },
  { firstName: 'Nina', avatarIndex: 3 },
  { firstName: 'Rafa', avatarIndex: 0 },
];

/** FNV-1a over UTF-16 units: a bot looks the same on every device. */
function hashUserId(userId: string): number {
  let hash = 2_166_136_261;
  for (let at = 0; at < userId.length; at += 1) hash = Math.imul(hash ^ userId.charCodeAt(at), 16_777_619);
  return hash >>> 0;
}

const personaOf = (userId: string | undefined) => PERSONAS[hashUserId(userId || 'bot') % PERSONAS.length];

export const botAvatarIndex = (userId: string | undefined): number => personaOf(userId).avatarIndex;

/** Null for a person. A name with a middle dot is already a full one. */
export function resolveBotDisplayName(player: NamedPlayer | null | undefined): string | null {
  if (!player?.isBot) return null;
  return player.name?.includes('·') ? player.name : `${personaOf(player.userId).firstName} · IA`;
}

export const tablePlayerName = (player: NamedPlayer | null | undefined, nameless: string): string =>
  resolveBotDisplayName(player) ?? (player?.name || nameless);
