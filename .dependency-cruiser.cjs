/** From the foundation up: what comes by `import()` is free, all else is taken only from those before. */
const FEATURE_ORDER = [
  'updates',
  'notifications',
  'accounts',
  'protection',
  'identity',
  'wallet',
  'club',
  'lobby',
  'social',
  'legal',
  'tournaments',
  'table',
  'profile',
];
/**
 * The parentheses do two jobs: they keep the alternatives together inside a longer pattern, and
 * they capture the feature's name, so that `$1` in the door rule below means the room the import
 * comes from.
 */
const FEATURES = `(${FEATURE_ORDER.join('|')})`;

/** The rooms, from left to right: none takes a value from one to its right. Types are free. */
const ROOMS = [
  ['platform', 'utils'],
  ['store', 'services', 'navigation', 'referral'],
  ['theme'],
  ['forms'],
  ['frame', FEATURES],
  ['shell'],
];

/** Rooms of their own within the table, open to all. */
const OPEN_TABLE = '^src/table/(rules|board|motion|tiles)/';

/**
 * The names are joined as parts of a pattern, not escaped, which is why FEATURES can stand among
 * them: `['platform', 'utils']` gives `^src/(platform|utils)/`.
 */
const folder = (rooms) => `^src/(${rooms.join('|')})/`;
const VALUES = { dependencyTypesNot: ['type-only'] };
/**
 * Only the order among features is this lenient. The rules between layers use VALUES, so there an
 * `import()` to the right is still an error.
 */
const VALUES_AT_ONCE = { dependencyTypesNot: ['type-only', 'dynamic-import'] };

/**
 * The last room has nothing to its right and needs no rule. A rule bears the name of the first
 * folder only, but `platform-stays-left` holds for `utils` as well.
 */
const layerRules = ROOMS.slice(0, -1).map((rooms, index) => ({
  name: `${rooms[0]}-stays-left`,
  severity: 'error',
  from: { path: folder(rooms) },
  to: { path: folder(ROOMS.slice(index + 1).flat()), ...VALUES },
}));

/**
 * Putting `frame` first shifts the index by one, so `slice(index)` starts just after the room
 * itself: `frame` (0) may take from no feature, `updates` (1) from none after it, beginning with
 * `notifications`. The last feature has none after it and is left out.
 */
const orderRules = ['frame', ...FEATURE_ORDER.slice(0, -1)].map((room, index) => ({
  name: `${room}-stays-below`,
  severity: 'error',
  from: { path: `^src/${room}/`, pathNot: ['\\.test\\.', OPEN_TABLE] },
  to: { path: folder(FEATURE_ORDER.slice(index)), pathNot: OPEN_TABLE, ...VALUES_AT_ONCE },
}));

/**
 * Dependents are counted only outside the room, so a loose file that just its own feature imports
 * has none and is reported.
 */
const doorRules = FEATURE_ORDER.map((room) => ({
  name: `${room}-door`,
  comment: 'Loose files are for other rooms; what only its own room uses stands with its subject.',
  severity: 'error',
  from: { pathNot: `^src/${room}/` },
  module: {
    path: `^src/${room}/[^/]+$`,
    pathNot: '\\.(test|web)\\.',
    numberOfDependentsLessThan: 1,
  },
}));

module.exports = {
  forbidden: [
    ...layerRules,
    ...orderRules,
    ...doorRules,
    {
      name: 'no-circles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: VALUES },
    },
    {
      name: 'features-meet-at-the-door',
      comment:
        "Of another feature only the top-level files; the table's rules, board, motion and tiles are rooms of their own.",
      severity: 'error',
      from: { path: `^src/${FEATURES}/` },
      to: {
        path: `^src/${FEATURES}/[^/]+/`,
        pathNot: ['^src/$1/', OPEN_TABLE],
        ...VALUES,
      },
    },
    {
      name: 'plain-rules',
      comment: 'Plain functions know no screen, no store and no clock of their own.',
      severity: 'error',
      from: { path: '^src/(utils|table/(rules|board))/', pathNot: '\\.test\\.' },
      to: { path: '^src/(store|services)/|node_modules/(react|react-native|zustand)/', ...VALUES },
    },
    {
      name: 'app-without-backend',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^backend/' },
    },
    {
      name: 'backend-shares-rules-only',
      severity: 'error',
      from: { path: '^backend/' },
      to: { path: '^src/', pathNot: '^src/(table/rules|utils)/', ...VALUES },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.js', '.jsx', '.json'] },
  },
};
