import type { TileFxId } from '../../src/table/rules/tileFx';
import type { WinAnimationId } from './winAnimations';

export type CosmeticCategory =
  | 'AVATAR'
  | 'AVATAR_BACKGROUND'
  | 'TITLE'
  | 'BADGE'
  | 'REACTION'
  | 'WIN_ANIMATION'
  | 'NAME_GLOW'
  | 'TILE_PLACEMENT_FX';

type Rarity = 'COMMON' | 'RARE' | 'EPIC' | 'LEGENDARY' | 'LEGACY';

export interface CatalogueItem {
  id: string;
  name: string;
  description: string;
  category: CosmeticCategory;
  rarity: Rarity;
  /** Whole club coins, as is the price before a discount. */
  priceCoins: number;
  listPriceCoins?: number;
  promoPercent?: number;
  featured?: boolean;
  /** Some belong to their players alone, or are no longer sold. */
  notForSale?: true;
  /** Only members can buy it, and keep it afterwards. */
  isForVip?: true;
  /** "DISABLED": withdrawn. Whoever wears it may go on. */
  availability?: 'DISABLED';
  consumable?: boolean;
  /** A file in `assets`. */
  picture: string;
  /** Stands for the item where there is only room for a sign. */
  iconText?: string;
  /** What clients know the standard layers by. */
  catalogKey?: string;
  colorHex?: string;
  effectKey?: TileFxId;
  /** What travels when the player sends it. */
  reactionKey?: string;
  animation?: WinAnimationId;
}

type Row<Key> = readonly [
  key: Key,
  name: string,
  rarity: Rarity,
  priceCoins: number,
  description: string,
  more?: Partial<CatalogueItem>,
];

/** Items of one kind. `tableKey` says what the table knows them by. */
const shelf = <Key extends string>(
  category: CosmeticCategory,
  prefix: string,
  rows: readonly Row<Key>[],
  tableKey?: (key: Key) => Partial<CatalogueItem>,
): CatalogueItem[] =>
  rows.map(([key, name, rarity, priceCoins, description, more]) => ({
    id: `${prefix}-${key}`,
    name,
    description,
    category,
    rarity,
    priceCoins,
    picture: `cosmetics/${prefix}-${key}.png`,
    ...tableKey?.(key),
    ...more,
  }));

const portrait = (name: string): Partial<CatalogueItem> => ({
  picture: `portraits/${name}.png`,
  notForSale: true,
});

const CLASSIC_TILE: Partial<CatalogueItem> = {
  picture: 'images/domino-classico.png',
  catalogKey: 'avatar_pv_v1_domino_classico',
  notForSale: true,
};

const SLATE: Partial<CatalogueItem> = { catalogKey: 'avatar_bg_pv_v2_ardosia', notForSale: true };

/** Everybody has them, and falls back to them. */
export const [STANDARD_AVATAR, STANDARD_BACKGROUND] = [
  ...shelf('AVATAR', 'avatar', [
    ['domino-classico', 'Dominó Clássico', 'COMMON', 0, 'A peça com que todo mundo começa.', CLASSIC_TILE],
  ]),
  ...shelf('AVATAR_BACKGROUND', 'fundo', [
    ['ardosia', 'Ardósia', 'COMMON', 0, 'Pedra escura, que combina com tudo.', SLATE],
  ]),
];

const TOUCAN_PROMO: Partial<CatalogueItem> = { listPriceCoins: 320, promoPercent: 25, featured: true };
const FIRST_DAYS: Partial<CatalogueItem> = {
  colorHex: '#F0ABFC',
  notForSale: true,
  availability: 'DISABLED',
};

/** What the shop offers, and what only some players have. Featured items show in this order. */
const STOCK: readonly CatalogueItem[] = [
  ...shelf('AVATAR', 'avatar', [
    ['capivara', 'Capivara', 'COMMON', 80, 'Ninguém tira essa aí do sério.'],
    ['gato', 'Gato Malandro', 'COMMON', 120, 'Chapéu de lado e uma carroça na manga.'],
    ['tucano', 'Tucano', 'RARE', 240, 'Bico grande, jogo maior ainda.', TOUCAN_PROMO],
    ['arara', 'Arara Azul', 'RARE', 260, 'Chega fazendo barulho e sai com os pontos.'],
    ['onca', 'Onça-Pintada', 'EPIC', 480, 'Espera quieta a hora de dar o bote.'],
    ['renata', 'Renata', 'COMMON', 0, 'O retrato da Renata.', portrait('renata')],
    ['davi', 'Davi', 'COMMON', 0, 'O retrato do Davi.', portrait('davi')],
    ['tiao', 'Tião', 'COMMON', 0, 'O retrato do Tião.', portrait('tiao')],
    ['marlene', 'Marlene', 'COMMON', 0, 'O retrato da Marlene.', portrait('marlene')],
    ['jorge', 'Jorge', 'COMMON', 0, 'O retrato do Jorge.', portrait('jorge')],
    ['bia', 'Bia', 'COMMON', 0, 'O retrato da Bia.', portrait('bia')],
  ]),
  ...shelf('WIN_ANIMATION', 'batida', [
    ['seca', 'Batida Seca', 'COMMON', 100, 'A pedra estala na mesa, e pronto.', { animation: 'batida-seca' }],
    ['sol-da-vila', 'Sol da Vila', 'RARE', 300, 'O sol nasce para quem bateu.', { animation: 'sol-da-vila' }],
    [
      'noite-de-sao-joao',
      'Noite de São João',
      'EPIC',
      600,
      'Fogueira, balões e bandeirinhas para a sua batida.',
      { animation: 'noite-de-sao-joao', featured: true },
    ],
    [
      'roda-de-samba',
      'Roda de Samba',
      'EPIC',
      600,
      'Pandeiro na mão e a mesa inteira no ritmo.',
      { animation: 'roda-de-samba' },
    ],
    [
      'coroa-de-pedras',
      'Coroa de Pedras',
      'LEGENDARY',
      1200,
      'As pedras se juntam numa coroa para quem bateu.',
      { animation: 'coroa-de-pedras' },
    ],
  ]),
  ...shelf('AVATAR_BACKGROUND', 'fundo', [
    ['feltro', 'Feltro', 'COMMON', 0, 'O verde da mesa, agora atrás de você.'],
    ['calcadao', 'Calçadão', 'COMMON', 120, 'As ondas de pedra da beira da praia.', { featured: true }],
    ['azulejo', 'Azulejo', 'RARE', 180, 'Azul e branco, como nas casas antigas.'],
    ['entardecer', 'Entardecer', 'RARE', 220, 'O sol se põe, a partida continua.'],
    ['luar', 'Luar', 'EPIC', 420, 'Lua no céu, mar calmo e mais uma rodada.'],
    ['renata', 'Fundo da Renata', 'COMMON', 0, 'A cor do retrato da Renata.', portrait('fundo-renata')],
    ['davi', 'Fundo do Davi', 'COMMON', 0, 'A cor do retrato do Davi.', portrait('fundo-davi')],
    ['tiao', 'Fundo do Tião', 'COMMON', 0, 'A cor do retrato do Tião.', portrait('fundo-tiao')],
    ['marlene', 'Fundo da Marlene', 'COMMON', 0, 'A cor do retrato da Marlene.', portrait('fundo-marlene')],
    ['jorge', 'Fundo do Jorge', 'COMMON', 0, 'A cor do retrato do Jorge.', portrait('fundo-jorge')],
    ['bia', 'Fundo da Bia', 'COMMON', 0, 'A cor do retrato da Bia.', portrait('fundo-bia')],
  ]),
  ...shelf('TITLE', 'titulo', [
    ['mao-de-pedra', 'Mão de pedra', 'COMMON', 60, 'Para quem não treme na hora de jogar.'],
    ['pe-quente', 'Pé-quente', 'COMMON', 60, 'A pedra certa sempre vem.'],
    ['majestade-da-mesa', 'Majestade da mesa', 'RARE', 200, 'Sentou, a mesa inteira respeita.'],
  ]),
  ...shelf('BADGE', 'insignia', [
    ['coracao', 'Coração', 'COMMON', 60, 'Para quem joga por amor.', { iconText: '♥' }],
    ['losango', 'Losango', 'COMMON', 80, 'Um azulejo ao lado do seu nome.', { iconText: '◆' }],
    ['estrela', 'Estrela', 'RARE', 150, 'Brilha ao lado do seu nome na mesa.', { iconText: '★' }],
    ['sol', 'Sol', 'EPIC', 350, 'Ilumina a mesa inteira.', { iconText: '☀' }],
    ['lua', 'Lua', 'RARE', 120, 'Para quem fica até a última pedra.', { iconText: '☾', isForVip: true }],
  ]),
  ...shelf('REACTION', 'reacao', [
    [
      'tomate',
      'Tomate',
      'COMMON',
      15,
      'Para jogar em quem merece. Só dá para usar uma vez.',
      { consumable: true },
    ],
  ]),
  ...shelf(
    'REACTION',
    'reacao',
    [
      ['cafezinho', 'Cafezinho', 'COMMON', 40, 'Enquanto o outro pensa, dá tempo.', { iconText: '☕' }],
      ['em-chamas', 'Pegando fogo', 'COMMON', 60, 'Para quando nada segura o seu jogo.', { iconText: '🔥' }],
      ['palmas', 'Palmas', 'COMMON', 60, 'Jogada bonita se aplaude.', { iconText: '👏' }],
      ['pensando', 'Pensando', 'COMMON', 60, 'Calma, que a conta é grande.', { iconText: '🤔' }],
      ['ta-na-mesa', 'Tá na mesa!', 'COMMON', 80, 'Pedra jogada, assunto encerrado.'],
      ['segura-essa', 'Segura essa!', 'COMMON', 80, 'Para acompanhar uma carroça.'],
      ['que-sorte', 'Que sorte!', 'COMMON', 80, 'Serve com ou sem ironia.'],
      ['joga-logo', 'Joga logo!', 'RARE', 120, 'A mesa inteira está esperando.'],
    ],
    (reactionKey) => ({ reactionKey }),
  ),
  ...shelf('NAME_GLOW', 'brilho', [
    ['gelo', 'Brilho Gelo', 'RARE', 200, 'De quem joga com a cabeça fria.', { colorHex: '#7DD3FC' }],
    ['folha', 'Brilho Folha', 'RARE', 200, 'Verde vivo, da cor da mesa.', { colorHex: '#4ADE80' }],
    ['brasa', 'Brilho Brasa', 'EPIC', 450, 'Laranja quente, de quem vem no embalo.', { colorHex: '#FB923C' }],
    [
      'lunar',
      'Brilho Lunar',
      'EPIC',
      300,
      'Um luar só de quem tem VIP.',
      { colorHex: '#A78BFA', isForVip: true },
    ],
    ['ouro', 'Brilho Ouro', 'LEGENDARY', 900, 'Dourado, para ser visto de longe.', { colorHex: '#FACC15' }],
    ['estreia', 'Brilho da Estreia', 'LEGACY', 0, 'De quem jogou nos primeiros dias do clube.', FIRST_DAYS],
  ]),
  ...shelf(
    'TILE_PLACEMENT_FX',
    'efeito',
    [
      ['madeira', 'Pó de Madeira', 'COMMON', 0, 'Um pouco de pó sobe da mesa a cada pedra.'],
      ['orvalho', 'Orvalho', 'COMMON', 90, 'Gotas frescas em volta da sua pedra.'],
      ['gelo', 'Gelo Rachado', 'RARE', 250, 'A mesa congela e racha debaixo da pedra.'],
      ['brasa', 'Brasa Viva', 'RARE', 300, 'Fagulhas saltam onde a pedra cai.'],
      ['eclipse', 'Eclipse Arcano', 'EPIC', 650, 'Um anel de sombra se fecha em volta da pedra.'],
      ['tempestade', 'Tempestade Astral', 'EPIC', 700, 'Raios cruzam a mesa na sua jogada.'],
      ['sol', 'Sol de Ouro', 'LEGENDARY', 1400, 'Raios dourados anunciam a pedra que chegou.'],
      ['fenix', 'Fênix Imperial', 'LEGENDARY', 1500, 'Asas de fogo se abrem quando a sua pedra toca a mesa.'],
    ],
    (effectKey) => ({ effectKey }),
  ),
];

/** All items that there are. It can change while players are in the shop. */
export class Catalogue {
  items: readonly CatalogueItem[] = [STANDARD_AVATAR, STANDARD_BACKGROUND, ...STOCK];

  find(id: string): CatalogueItem | undefined {
    return this.items.find((item) => item.id === id);
  }

  /** Only the standard layers always stay as they are. */
  change(restock: (stock: readonly CatalogueItem[]) => readonly CatalogueItem[]): void {
    const [avatar, background, ...stock] = this.items;
    this.items = [avatar, background, ...restock(stock)];
  }
}
