import reactHooks from 'eslint-plugin-react-hooks';
import a11y from 'eslint-plugin-react-native-a11y';
import tseslint from 'typescript-eslint';

const a11yRules = Object.fromEntries(
  [
    'has-valid-accessibility-actions',
    'has-valid-accessibility-component-type',
    'has-valid-accessibility-descriptors',
    'has-valid-accessibility-role',
    'has-valid-accessibility-state',
    'has-valid-accessibility-states',
    'has-valid-accessibility-traits',
    'has-valid-accessibility-value',
    'no-nested-touchables',
  ].map((rule) => [`react-native-a11y/${rule}`, 'error']),
);

export default tseslint.config(
  { ignores: ['dist*', 'android', 'node_modules', '**/*.js', '**/*.cjs'] },
  { files: ['**/*.mjs'], extends: [tseslint.configs.recommended] },
  {
    files: ['**/*.{ts,tsx}'],
    extends: [tseslint.configs.recommended],
    plugins: { 'react-hooks': reactHooks, 'react-native-a11y': a11y },
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    rules: {
      ...a11yRules,
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: { attributes: false } }],
      '@typescript-eslint/no-require-imports': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'react-hooks/rules-of-hooks': 'error',
      'react-hooks/exhaustive-deps': 'error',
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/theme/**', '**/*.test.*'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'Property[key.name="fontSize"] > Literal[value<24]',
          message: 'Sizes below 24 come from theme/typeset.',
        },
      ],
    },
  },
);
