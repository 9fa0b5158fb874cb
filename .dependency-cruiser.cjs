/** The layers of src/app, lowest first. Folders that are not named here are features and stand on top. */
const layers = [['shell'], ['cms'], ['device'], ['signin', 'credentials', 'customer']];

const specs = '\\.spec\\.ts$';
/** A table's `import()` may reach anything: it is how pages and blocks are found. */
const notLazy = { dependencyTypesNot: ['dynamic-import'] };

const layerRules = layers.map((layer, index) => ({
  name: `${layer.join('-')}-knows-nothing-above`,
  comment: 'An import points down. What is needed from above comes over the event bus or a small abstract class.',
  severity: 'error',
  from: { path: `^src/app/(${layer.join('|')})/`, pathNot: specs },
  to: {
    path: '^src/app/',
    pathNot: `^src/app/(${layers
      .slice(0, index + 1)
      .flat()
      .join('|')})/`,
    ...notLazy,
  },
}));

module.exports = {
  forbidden: [
    ...layerRules,
    {
      name: 'no-circles',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import', 'type-only', 'pre-compilation-only'] } },
    },
    {
      name: 'no-screens-of-other-features',
      comment: 'Screens meet through links of the CMS, the event bus and the shared navigation parameters.',
      severity: 'error',
      from: { path: '^src/app/([^/]+)/', pathNot: specs },
      to: {
        path: '\\.(component|page)\\.ts$',
        pathNot: '^src/app/($1|shell|cms|device|customer)/',
        ...notLazy,
      },
    },
    {
      name: 'app-without-tools',
      comment: 'Nothing that serves development or tests gets into the app.',
      severity: 'error',
      from: { path: '^src/(app|environments|main)', pathNot: specs },
      to: { path: '^(sandbox|scripts|e2e|src/(testing|phone-simulator))/' },
    },
    {
      name: 'not-found',
      severity: 'error',
      from: {},
      to: { couldNotResolve: true },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: 'specify',
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { exportsFields: ['exports'], conditionNames: ['import', 'default', 'types'] },
  },
};
