import { asRecord, asText } from '../../utils/readFields';
import { strangersLine } from './strangersText';

/** Who has written a message, a post or a reply. */
export interface SocialAuthor {
  /** Empty for the house. */
  id: string;
  name: string;
  /** The player's picture; of staff only the name of a colour. */
  avatar: string;
  vip: boolean;
  /** Colour of the name. */
  glow?: string;
  isVerified: boolean;
  /** What a member of the staff does. */
  teamRole?: string;
}

export function readSocialAuthor(value: unknown): SocialAuthor {
  const { id, name, avatar, vip, glow, is_verified_creator, teamRole } = asRecord(value);
  return {
    id: asText(id) ?? '',
    name: strangersLine(name) || 'Jogador',
    avatar: asText(avatar) ?? '',
    vip: vip === true,
    glow: asText(glow),
    isVerified: is_verified_creator === true,
    teamRole: strangersLine(teamRole) || undefined,
  };
}

export interface Authored {
  author: SocialAuthor;
}

/**
 * With their authors as they are now, and without those of authors who are missing from the answer. Items that were not
 * there when it was `asked` for stay.
 */
export function applySocialAuthors<Item extends Authored>(
  items: readonly Item[],
  authors: readonly SocialAuthor[],
  asked: readonly Authored[] = items,
): Item[] {
  const byId = new Map(authors.map((author) => [author.id, author]));
  const askedIds = new Set(asked.map(({ author }) => author.id));
  return items.flatMap((item) => {
    if (!item.author.id || !askedIds.has(item.author.id)) return item;
    const author = byId.get(item.author.id);
    return author ? { ...item, author } : [];
  });
}
