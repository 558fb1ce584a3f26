import js from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { importOrder } from './tools/lint/import-order.mjs';

export default defineConfig(
  globalIgnores([
    'dist/',
    'release/',
    '.angular/',
    'src/i18n/generated/',
    'src/shared/sprite/generated/',
    'playwright-report/',
    'android/',
    'ios/',
  ]),
  {
    files: ['**/*.ts'],
    extends: [js.configs.recommended, tseslint.configs.strict, tseslint.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      // The contracts return promises and observables. Awaiting an observable sends no request, and a test that
      // does not await its expectation passes.
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/no-extraneous-class': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'no-console': 'error',
      '@typescript-eslint/consistent-type-imports': [
        'error',
        { fixStyle: 'inline-type-imports', disallowTypeAnnotations: false },
      ],
      // Otherwise an import of types alone would still load the file at run time.
      '@typescript-eslint/no-import-type-side-effects': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    plugins: { kalmio: { rules: { 'import-order': importOrder } } },
    rules: {
      'kalmio/import-order': 'error',
      '@angular-eslint/component-class-suffix': 'off',
      // The template checker does not see outputs that come through a mixin, unless they are named.
      '@angular-eslint/no-outputs-metadata-property': 'off',
      // Mixins are classes made by functions; some carry outputs named after what the design system calls them.
      '@angular-eslint/no-output-on-prefix': 'off',
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
  {
    files: ['demo/**/*.ts', 'tools/**/*.ts', 'e2e/**/*.ts', 'gallery/take-pictures.ts'],
    rules: { 'no-console': 'off' },
  },
);
