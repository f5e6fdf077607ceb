export interface Reaction {
  /** All that travels when the player sends it. */
  id: string;
  label: string;
}

/** What everybody can say at a table. */
export const GAME_REACTIONS: readonly (Reaction & { kind: 'text' | 'emoji' })[] = [
  { id: 'good_luck', label: 'Boa sorte!', kind: 'text' },
  { id: 'nice', label: 'Boa!', kind: 'text' },
  { id: 'ran', label: '😂', kind: 'emoji' },
  { id: 'sunglasses', label: '😎', kind: 'emoji' },
  { id: 'poop', label: '💩', kind: 'emoji' },
  { id: 'handshake', label: '🤝', kind: 'emoji' },
];

/** Between two reactions of one player. */
export const GAME_EMOJI_COOLDOWN_MS = 2000;

export const gameReactionLabel = (id: string): string =>
  GAME_REACTIONS.find((reaction) => reaction.id === id)?.label ?? id;

/** Digits and flag letters count as emoji too, but are no pictures. */
const PICTURE = /(?=[\p{Emoji}\p{Cn}])\p{Extended_Pictographic}/u;

/** Short enough to be drawn large. */
export const isEmojiLikeReactionLabel = (label: string): boolean => label.length <= 8 && PICTURE.test(label);
