/** The rooms, from left to right: none takes a value from one to its right. Types are free. */
const FEATURES =
  '(table|lobby|accounts|tournaments|identity|wallet|protection|legal|social|profile|club|notifications|updates)';
const ROOMS = [
  ['platform', 'utils'],
  ['store', 'services', 'navigation', 'referral'],
  ['theme'],
  ['forms'],
  ['frame', FEATURES],
  ['shell'],
];

const folder = (rooms) => `^src/(${rooms.join('|')})/`;
const VALUES = { dependencyTypesNot: ['type-only'] };

const layerRules = ROOMS.slice(0, -1).map((rooms, index) => ({
  name: `${rooms[0]}-stays-left`,
  severity: 'error',
  from: { path: folder(rooms) },
  to: { path: folder(ROOMS.slice(index + 1).flat()), ...VALUES },
}));

module.exports = {
  forbidden: [
    ...layerRules,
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
        pathNot: ['^src/$1/', '^src/table/(rules|board|motion|tiles)/'],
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
