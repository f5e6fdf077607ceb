/** Jest cannot follow an `import()`, so that parts which come late would never come: tests get a `require` instead. */
const importByRequire = () => ({
  pre: (file) => file.set('@babel/plugin-proposal-dynamic-import', true),
});

module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.caller((caller) => caller?.bundler === 'jest') ? [importByRequire] : [],
});
