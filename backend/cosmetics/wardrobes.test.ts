import { TILE_FX_IDS } from '../../src/table/rules/tileFx';
import { DEMO_PLAYERS } from '../accounts/demoPlayers';
import { HOUSE_PLAYERS } from '../match/housePlayers';
import { Catalogue } from './catalogue';
import { tableLook } from './tableLook';
import { Wardrobes } from './wardrobes';

test('tomatoes run out', () => {
  const wardrobes = new Wardrobes(new Catalogue());
  wardrobes.give('ana', { worn: ['efeito-gelo'], tomatoes: 2 });
  expect([1, 2, 3, 4].map(() => wardrobes.takeTomato('ana'))).toEqual([1, 0, null, null]);
  expect(wardrobes.of('ana').tomatoes).toBe(0);
});

test('among the ready-made players and newcomers there is every effect, and no animation is missing', () => {
  const wardrobes = new Wardrobes(new Catalogue());
  const looks = [...DEMO_PLAYERS, ...HOUSE_PLAYERS].map(({ name, outfit }) => {
    wardrobes.give(name, outfit);
    return tableLook(wardrobes.of(name));
  });
  const newcomer = tableLook(wardrobes.of('newcomer'));
  const effects = [...looks, newcomer].map(({ tilePlacementFx }) => tilePlacementFx);
  expect(new Set(effects)).toEqual(new Set(TILE_FX_IDS));
  expect(looks.filter(({ winAnimation }) => !winAnimation)).toEqual([]);
});
