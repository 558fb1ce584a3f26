import js from '@eslint/js';
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import tseslint from 'typescript-eslint';

/** The layers of `src/`, highest first. A layer imports only itself and the ones below it. */
const LAYERS = [
  ['app'],
  ['features'],
  ['shared'],
  ['design-system'],
  ['core'],
  ['i18n', 'api'],
  ['base'],
];

const FEATURE_INTERNALS = {
  pattern: '^(#|([.][.]/)+)features/[^/]+/(?!index$)',
  message: "Another feature is reached only through its index.ts: import '#features/<name>/index'.",
};

/** Static, dynamic and type-only imports are all imports: each form needs a rule of its own. */
function forbidImports(restrictions) {
  const selectors = restrictions.flatMap(({ pattern, message }) => {
    const literal = `/${pattern.replaceAll('/', '\\/')}/`;
    return [
      { selector: `ImportExpression[source.value=${literal}]`, message },
      { selector: `TSImportType[source.value=${literal}]`, message },
    ];
  });
  return {
    'no-restricted-imports': [
      'error',
      { patterns: restrictions.map(({ pattern, message }) => ({ regex: pattern, message })) },
    ],
    'no-restricted-syntax': ['error', ...selectors],
  };
}

const layerRules = LAYERS.flatMap((layers, depth) =>
  layers.map((layer) => {
    const above = LAYERS.slice(0, depth).flat();
    const beside = layers.filter((other) => other !== layer);
    const forbidden = [...above, ...beside];
    const restrictions = forbidden.length
      ? [
          {
            pattern: `^(#|([.][.]/)+)(${forbidden.join('|')})/`,
            message: `${layer}/ lies below these layers and must not import them.`,
          },
        ]
      : [];
    if (layer === 'features') restrictions.push(FEATURE_INTERNALS);
    return { files: [`src/${layer}/**/*.ts`], rules: forbidImports(restrictions) };
  }),
);

export default defineConfig(
  globalIgnores([
    'dist/',
    '.angular/',
    'src/i18n/generated/',
    'src/shared/sprite/generated/',
    'playwright-report/',
    'android/',
  ]),
  {
    files: ['**/*.ts'],
    extends: [js.configs.recommended, tseslint.configs.strict, tseslint.configs.stylistic],
    rules: {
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
    rules: {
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
  ...layerRules,
);
