import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';

export default defineConfig(
  globalIgnores(['dist/', 'coverage/', 'test-results/', '.angular/']),
  // No comment switches a rule off: every exception stands in this file, by name.
  { linterOptions: { noInlineConfig: true } },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended],
    languageOptions: {
      parserOptions: { project: 'tsconfig.all.json', tsconfigRootDir: import.meta.dirname },
    },
    rules: {
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/await-thenable': 'error',
      // A promise that nobody waits for loses its failure; `void` says that this is meant.
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      'no-console': 'error',
      // Some names are agreed with others, "on…" among them.
      '@angular-eslint/no-output-on-prefix': 'off',
      // Pages that host the address search write these attributes without a dash.
      '@angular-eslint/no-input-rename': ['error', { allowedNames: ['hiddenvertical', 'showmap'] }],
      '@angular-eslint/no-uncalled-signals': 'error',
      '@angular-eslint/prefer-on-push-component-change-detection': 'error',
      '@angular-eslint/prefer-signals': 'error',
    },
  },
  { files: ['src/app/shell/logs/logs.provider.ts'], rules: { 'no-console': 'off' } },
  {
    // What comes from outside has no type until it is read, and each topic of the bus has a payload of its own.
    files: ['src/app/shell/json/read-json.ts', 'src/app/shell/events/event-bus.ts'],
    rules: { '@typescript-eslint/no-explicit-any': 'off' },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    // Such a button draws its own text.
    rules: { '@angular-eslint/template/elements-content': ['error', { allowList: ['line-row', 'router-row'] }] },
  },
  {
    // In a combobox the box keeps the focus and takes the keys for its options.
    files: ['src/app/features/address-component/auto-complete/auto-complete.component.html'],
    rules: {
      '@angular-eslint/template/click-events-have-key-events': 'off',
      '@angular-eslint/template/interactive-supports-focus': 'off',
    },
  },
);
