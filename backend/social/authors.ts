import type { Account } from '../accounts/accounts';
import { isNameless } from '../accounts/nicknames';
import { shutOut } from '../accounts/shutOut';
import { composedPath } from '../cosmetics/appearance';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Words } from './words';

/** As clients read it. */
export interface SocialAuthor {
  /** Empty for the house. */
  id: string;
  name: string;
  avatar: string;
  vip: boolean;
  glow?: string;
  is_verified_creator: boolean;
}

const HOUSE: SocialAuthor = { id: '', name: 'Pedravox', avatar: '', vip: false, is_verified_creator: false };

export function refuseNameless(account: Account): void {
  if (isNameless(account))
    throw new ApiError(403, 'NICKNAME_CHANGE_REQUIRED', 'Escolha um apelido no seu perfil para participar.');
}

/** Who writes, and who of them is there for whom. */
export class Authors {
  constructor(private readonly service: Pick<Service, 'accounts' | 'social' | 'vip' | 'wardrobes'>) {}

  /** Null for somebody whose account is gone. */
  record(authorId: string | null): SocialAuthor | null {
    if (authorId === null) return HOUSE;
    const account = this.service.accounts.find(authorId);
    if (!account) return null;
    const { id, nickname: name, isVerifiedCreator } = account;
    const vip = this.service.vip.isMember(id);
    const wardrobe = this.service.wardrobes.of(id);
    const [avatar, glow] = [composedPath(wardrobe), wardrobe.worn.NAME_GLOW?.colorHex];
    return { id, name, avatar, vip, glow, is_verified_creator: isVerifiedCreator };
  }

  nameOf(authorId: string | null): string {
    return this.record(authorId)?.name ?? '';
  }

  /** Neither blocked by the viewer nor shut out by the house. */
  isThere(viewerId: string, authorId: string | null): boolean {
    if (authorId === null || authorId === viewerId) return true;
    const account = this.service.accounts.find(authorId);
    return account !== undefined && !shutOut(account) && !this.service.social.blocks.has(viewerId, authorId);
  }

  sees(viewerId: string, { authorId, isGone }: Words): boolean {
    return !isGone && this.isThere(viewerId, authorId);
  }
}
