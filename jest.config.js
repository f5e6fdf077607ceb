const native = {
  preset: 'jest-expo/android',
  setupFiles: ['<rootDir>/tests/helpers/setupNative.ts'],
  clearMocks: true,
};

module.exports = {
  projects: [
    { ...native, displayName: 'unit', roots: ['<rootDir>/src'] },
    {
      displayName: 'backend',
      testEnvironment: 'node',
      roots: ['<rootDir>/backend'],
      transform: { '\\.[jt]sx?$': ['babel-jest', { caller: { name: 'metro', platform: 'android' } }] },
    },
    {
      ...native,
      displayName: 'integration',
      roots: ['<rootDir>/tests/integration'],
      // The app's own code over real connections: only the two clients come in their builds for Node.
      moduleNameMapper: {
        '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs',
        '^socket.io-client$': '<rootDir>/node_modules/socket.io-client/build/cjs/index.js',
        '^engine.io-client$': '<rootDir>/node_modules/engine.io-client/build/cjs/index.js',
      },
    },
  ],
};
