const root = '<rootDir>/node_modules';

// The package names its icons in a way that only bundlers follow.
const icons = { '^lucide-react-native/icons/(.*)$': `${root}/lucide-react-native/dist/cjs/icons/$1.js` };

const native = {
  preset: 'jest-expo/android',
  setupFiles: ['<rootDir>/tests/helpers/setupNative.ts'],
  moduleNameMapper: icons,
  clearMocks: true,
};

const node = {
  testEnvironment: 'node',
  // As for a server: code for old engines is many times slower.
  transform: {
    '\\.[jt]sx?$': ['babel-jest', { caller: { name: 'metro', platform: 'android', isServer: true } }],
  },
};

module.exports = {
  // The first test of a file also waits for the app's code to be compiled.
  testTimeout: 120_000,
  testSequencer: '<rootDir>/tests/helpers/longestFirst',
  projects: [
    { ...native, displayName: 'unit', roots: ['<rootDir>/src'] },
    { ...node, displayName: 'backend', roots: ['<rootDir>/backend'] },
    { ...node, displayName: 'browser', roots: ['<rootDir>/tests/browser'] },
    {
      ...native,
      displayName: 'integration',
      roots: ['<rootDir>/tests/integration'],
      transform: {
        '\\.[jt]sx?$': [
          'babel-jest',
          {
            caller: { name: 'metro', bundler: 'jest', platform: 'android' },
            plugins: [require.resolve('./tests/helpers/requireParts')],
          },
        ],
      },
      // The app's own code over real connections: only the two clients come in their builds for Node.
      moduleNameMapper: {
        ...icons,
        '^axios$': `${root}/axios/dist/node/axios.cjs`,
        '^socket.io-client$': `${root}/socket.io-client/build/cjs/index.js`,
        '^engine.io-client$': `${root}/engine.io-client/build/cjs/index.js`,
      },
    },
  ],
};
