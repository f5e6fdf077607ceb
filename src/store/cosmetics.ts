import type { AppearanceLayer, UserAppearance } from './userRecord';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';

export interface CosmeticAnimation {
  profile?: 'BATIDA_V1' | 'BATIDA_V2';
  /** Names the file that plays. */
  versionId?: string;
  /** The frame that is shown still. */
  posterFrame: number;
  /** "discreta" or "ornamentada". */
  collection?: string;
}

const VIP_ACCESSES = ['VIP_PURCHASE', 'VIP_INCLUDED'] as const;
export type VipAccess = (typeof VIP_ACCESSES)[number];

export interface CosmeticItem {
  id: string;
  name: string;
  description: string;
  /** One of `COSMETIC_CATEGORIES`, or one that this build does not know. */
  category: string;
  /** Look it up with `cosmeticRarity`. */
  rarity: string;
  /** Club coins. 0 or less is free. */
  priceCoins: number;
  /** Before a promotion. */
  listPriceCoins: number;
  promoPercent: number;
  featured: boolean;
  /** Used up, and bought again and again. */
  consumable: boolean;
  /** How many of a consumable the player holds. */
  quantity: number;
  /** Of a shop entry: the player has it already. Of one that is held: for good, member or not. */
  owned: boolean;
  purchasable: boolean;
  /** Held only as long as the player is a member. */
  viaVip: boolean;
  /** Members alone can buy it, or hold it while they are members. */
  vipAccess?: VipAccess;
  /** The player would have to be a member first. */
  requiresVip: boolean;
  includedWithVip: boolean;
  /** Withdrawn: it can be taken off, and not put on again. */
  isDisabled: boolean;
  iconText: string;
  hasImage: boolean;
  /** A path of the API, or an absolute address. */
  imageUrl: string;
  /** Only the player's credentials open the picture. */
  imageAuth: boolean;
  /** Of a name's glow, as "#RRGGBB". */
  colorHex?: string;
  /** Of a placement effect. */
  effectKey?: string;
  /** Of a win animation. */
  animation?: CosmeticAnimation;
}

/** The ids of what is equipped. */
export interface CosmeticLoadout {
  titleId: string | null;
  badgeId: string | null;
  winAnimationId: string | null;
  avatarId: string | null;
  avatarBackgroundId: string | null;
  nameGlowId: string | null;
  tilePlacementFxId: string | null;
  reactionIds: readonly string[];
}

export interface CosmeticsInventory {
  /** Club coins. */
  balance: number;
  shopEnabled: boolean;
  /** The server's own lines. */
  howToEarn: readonly string[];
  shop: readonly CosmeticItem[];
  /** What the player holds. */
  inventory: readonly CosmeticItem[];
  loadout: CosmeticLoadout;
  appearance: UserAppearance | null;
}

type LoadoutSlot = Exclude<keyof CosmeticLoadout, 'reactionIds'>;

interface CosmeticCategory {
  id: string;
  label: string;
  /** Where the one item stands that can be equipped. */
  slot?: LoadoutSlot;
}

/** In the order of the shop. The first is the filter that shows them all. */
export const COSMETIC_CATEGORIES: readonly CosmeticCategory[] = [
  { id: 'ALL', label: 'Tudo' },
  { id: 'AVATAR', label: 'Avatares', slot: 'avatarId' },
  { id: 'AVATAR_BACKGROUND', label: 'Fundos', slot: 'avatarBackgroundId' },
  { id: 'TITLE', label: 'Títulos', slot: 'titleId' },
  { id: 'BADGE', label: 'Insígnias', slot: 'badgeId' },
  { id: 'REACTION', label: 'Reações' },
  { id: 'WIN_ANIMATION', label: 'Batidas', slot: 'winAnimationId' },
  { id: 'NAME_GLOW', label: 'Brilho do nome', slot: 'nameGlowId' },
  { id: 'TILE_PLACEMENT_FX', label: 'Efeitos', slot: 'tilePlacementFxId' },
];

/** From the most common to the rarest. */
export const COSMETIC_RARITIES = [
  { id: 'COMMON', label: 'Comum', color: '#cbd5e1' },
  { id: 'RARE', label: 'Raro', color: '#7dd3fc' },
  { id: 'EPIC', label: 'Épico', color: '#c4b5fd' },
  { id: 'LEGENDARY', label: 'Lendário', color: '#facc15' },
  { id: 'LEGACY', label: 'Legado', color: '#f0abfc' },
] as const;

/** One that this build does not know looks common. */
export const cosmeticRarity = (id: string): (typeof COSMETIC_RARITIES)[number] =>
  COSMETIC_RARITIES.find((rarity) => rarity.id === id) ?? COSMETIC_RARITIES[0];

/** A player holds no more tomatoes than this. */
export const TOMATO_HOLD_LIMIT = 5;

function readAnimation(value: unknown): CosmeticAnimation {
  const { profile, versionId, posterFrame, collection } = asRecord(value);
  return {
    profile: profile === 'BATIDA_V1' || profile === 'BATIDA_V2' ? profile : undefined,
    versionId: asText(versionId),
    posterFrame: asFinite(posterFrame) ?? 0,
    collection: asText(collection),
  };
}

function readItem(value: unknown): CosmeticItem[] {
  const sent = asRecord(value);
  const id = asText(sent.id);
  const category = asText(sent.category);
  if (!id || !category) return [];
  const priceCoins = asFinite(sent.priceCoins) ?? 0;
  const colorHex = asText(sent.colorHex);
  return [
    {
      id,
      category,
      priceCoins,
      name: asText(sent.name) ?? '',
      description: asText(sent.description) ?? '',
      rarity: asText(sent.rarity) ?? '',
      listPriceCoins: asFinite(sent.listPriceCoins) ?? priceCoins,
      promoPercent: asFinite(sent.promoPercent) ?? 0,
      featured: sent.featured === true,
      consumable: sent.consumable === true,
      quantity: asFinite(sent.quantity) ?? 0,
      owned: sent.owned === true,
      purchasable: sent.purchasable === true,
      viaVip: sent.viaVip === true,
      vipAccess: VIP_ACCESSES.find((access) => access === sent.vipAccess),
      requiresVip: sent.requiresVip === true,
      includedWithVip: sent.includedWithVip === true,
      isDisabled: sent.availability === 'DISABLED',
      iconText: asText(sent.iconText) ?? '',
      hasImage: sent.hasImage === true,
      imageUrl: asText(sent.imageUrl) ?? '',
      imageAuth: sent.imageAuth === true,
      colorHex: colorHex && /^#[\da-f]{6}$/i.test(colorHex) ? colorHex : undefined,
      effectKey: asText(sent.effectKey),
      animation: sent.animation ? readAnimation(sent.animation) : undefined,
    },
  ];
}

/** Lists are drawn by id, so each stands for one item. */
const readItems = (value: unknown): CosmeticItem[] => [
  ...new Map(
    asList(value)
      .flatMap(readItem)
      .map((item) => [item.id, item]),
  ).values(),
];

function readLoadout(value: unknown): CosmeticLoadout {
  const sent = asRecord(value);
  const slot = (name: LoadoutSlot) => asText(sent[name]) ?? null;
  return {
    titleId: slot('titleId'),
    badgeId: slot('badgeId'),
    winAnimationId: slot('winAnimationId'),
    avatarId: slot('avatarId'),
    avatarBackgroundId: slot('avatarBackgroundId'),
    nameGlowId: slot('nameGlowId'),
    tilePlacementFxId: slot('tilePlacementFxId'),
    reactionIds: asList(sent.reactionIds).flatMap((id) => asText(id) ?? []),
  };
}

function readLayer(value: unknown): AppearanceLayer {
  const { id, name, imageUrl, catalogKey } = asRecord(value);
  return {
    id: asText(id),
    name: asText(name),
    imageUrl: asText(imageUrl),
    catalogKey: asText(catalogKey),
  };
}

function readAppearance(value: unknown): UserAppearance | null {
  if (!value) return null;
  const { composedUrl, avatar, background } = asRecord(value);
  return {
    composedUrl: asText(composedUrl),
    avatar: readLayer(avatar),
    background: readLayer(background),
  };
}

/** Null for one without an id or a category. */
export const readCosmeticItem = (value: unknown): CosmeticItem | null => readItem(value)[0] ?? null;

/** What the shop offers and what the player has. */
export function readCosmeticsInventory(reply: unknown): CosmeticsInventory {
  const sent = asRecord(reply);
  return {
    balance: asFinite(sent.balance) ?? 0,
    shopEnabled: sent.shopEnabled !== false,
    howToEarn: asList(sent.howToEarn).flatMap((line) => asText(line) ?? []),
    shop: readItems(sent.shop),
    inventory: readItems(sent.inventory),
    loadout: readLoadout(sent.loadout),
    appearance: readAppearance(sent.appearance),
  };
}
