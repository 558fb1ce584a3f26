import { dirname, relative, resolve, sep } from 'node:path';

/** The layers of `src/`, highest first. Layers in the same row may not import each other. */
const LAYERS = [
  ['app'],
  ['features/dashboards'],
  ['features/timeline', 'features/practice-links', 'features/knowledge'],
  ['features/appointments'],
  ['features/plans', 'features/account-access'],
  ['features/account'],
  ['features/pets'],
  ['shared'],
  ['design-system'],
  ['core'],
  ['i18n', 'api'],
  ['base'],
];
const SOURCES = resolve(import.meta.dirname, '../../src');

const inSources = (file) => relative(SOURCES, file).replaceAll(sep, '/');
const layerOf = (path) => LAYERS.flat().find((layer) => path.startsWith(`${layer}/`));
const depthOf = (layer) => LAYERS.findIndex((row) => row.includes(layer));
const isFeature = (layer) => layer.startsWith('features/');
const holdsLoaders = (file) => /-dialogs(\.ts)?$/.test(file);

/**
 * Imports go downwards only. A feature may load a dialog of any other feature with `import()`, or by a loader from a
 * file `*-dialogs.ts`. That is safe because such a file imports nothing but other loaders.
 */
export const importOrder = {
  meta: {
    type: 'problem',
    messages: {
      upwards: '{{from}} does not stand above {{to}}, and must not import it.',
      loaders: 'This file holds the loaders of dialogs: load {{path}} with import().',
    },
  },
  create(context) {
    const file = inSources(context.filename);
    const from = layerOf(file);

    function check({ type, source }) {
      const name = source?.value;
      if (!from || typeof name !== 'string' || !/^[#.]/.test(name)) return;
      const path = name.startsWith('#')
        ? name.slice(1)
        : inSources(resolve(dirname(context.filename), name));
      const loadsOnDemand = type === 'ImportExpression' || holdsLoaders(path);
      if (holdsLoaders(file) && !loadsOnDemand) {
        context.report({ node: source, messageId: 'loaders', data: { path } });
      }
      const to = layerOf(path);
      if (!to || to === from || depthOf(to) > depthOf(from)) return;
      if (loadsOnDemand && isFeature(from) && isFeature(to)) return;
      if (path.startsWith('app/testing/') && /\.spec\.ts$|\/testing\//.test(file)) return;
      context.report({ node: source, messageId: 'upwards', data: { from, to } });
    }

    return {
      ImportDeclaration: check,
      ImportExpression: check,
      TSImportType: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};
