import { TILE_FX_IDS } from '../../src/table/rules/tileFx';
import { DEMO_PLAYERS } from '../accounts/demoPlayers';
import { HOUSE_PLAYERS } from '../match/housePlayers';
import { Wardrobes } from './wardrobes';

test('tomatoes run out', () => {
  const wardrobes = new Wardrobes();
  wardrobes.give('ana', { tilePlacementFx: 'gelo', reactions: [], tomatoes: 2 });
  expect([1, 2, 3, 4].map(() => wardrobes.takeTomato('ana'))).toEqual([1, 0, null, null]);
  expect(wardrobes.of('ana')).toMatchObject({ tilePlacementFx: 'gelo', tomatoes: 0 });
});

test('among the ready-made players and newcomers there is every effect, and no animation is missing', () => {
  const wardrobes = new Wardrobes();
  const worn = [...DEMO_PLAYERS, ...HOUSE_PLAYERS].map(({ name, outfit }) => {
    wardrobes.give(name, outfit);
    return wardrobes.of(name);
  });
  const effects = [...worn, wardrobes.of('newcomer')].map(({ tilePlacementFx }) => tilePlacementFx);
  expect(new Set(effects)).toEqual(new Set(TILE_FX_IDS));
  expect(worn.filter(({ winAnimation }) => !winAnimation)).toEqual([]);
});
