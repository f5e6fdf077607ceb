import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import type { CatalogueItem } from './catalogue';

interface Order {
  cosmeticId: string;
  /** The same order again is the same purchase. */
  key: string;
  /** What the player was shown. */
  priceCoins?: number;
}

export class Shop {
  constructor(private readonly service: Pick<Service, 'catalogue' | 'clubCoins' | 'vip' | 'wardrobes'>) {}

  /** All that the player can still buy. */
  offers(playerId: string): CatalogueItem[] {
    const { catalogue, vip, wardrobes } = this.service;
    const held = new Set(wardrobes.of(playerId).held);
    return catalogue.items.filter(
      (item) => isForSale(item) && !held.has(item) && (vip.isOpen || !item.isForVip),
    );
  }

  buy(playerId: string, { cosmeticId, key, priceCoins }: Order): void {
    const { catalogue, clubCoins, vip, wardrobes } = this.service;
    const entry = `purchase:${cosmeticId}:${key}`;
    if (clubCoins.find(playerId, entry)) return;

    const item = catalogue.find(cosmeticId);
    const { held, tomatoes } = wardrobes.of(playerId);
    if (item && held.includes(item))
      throw new ApiError(409, 'ALREADY_HELD', 'Este item já está na sua coleção.');
    if (!item || !isForSale(item)) throw new ApiError(404, 'NOT_FOR_SALE', 'Este item não está à venda.');
    if (item.isForVip && !vip.isMember(playerId))
      throw new ApiError(403, 'VIP_REQUIRED', 'Este item é só para quem tem VIP.');
    if (item.consumable && tomatoes >= settings.mostTomatoes)
      throw new ApiError(409, 'LIMIT_REACHED', `Você já tem ${settings.mostTomatoes} tomates.`);
    if (priceCoins !== undefined && priceCoins !== item.priceCoins)
      throw new ApiError(409, 'PRICE_CHANGED', 'O preço deste item mudou. Confira antes de comprar.');
    if (item.priceCoins > clubCoins.balance(playerId))
      throw new ApiError(
        409,
        'TOO_FEW_COINS',
        'Ainda faltam moedas para este item. Veja na loja como ganhar.',
      );

    clubCoins.book(playerId, -item.priceCoins, 'purchase', entry);
    wardrobes.add(playerId, item);
  }
}

const isForSale = ({ notForSale, availability }: CatalogueItem): boolean =>
  !notForSale && availability !== 'DISABLED';
