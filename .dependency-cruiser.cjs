/** The folders of src/app, lowest first. Start-up and the files of the root component stand above them all. */
const layers = [['shell'], ['cms'], ['device'], ['signin', 'credentials', 'customer'], ['domain'], ['features']];

/** The only places where one feature shows another's component: `from` shows what `shows` matches. */
const embeddings = [
  { from: 'invoices/my-lines-by-billing/', shows: 'plans/.*line' },
  { from: 'tariff-change/', shows: 'tv-contracting/.*show-contract-summary-tv-services/' },
  { from: 'address-transfer/', shows: 'tariff-change/.*change-rate-refactor/' },
];

const features = '^src/app/features/';
const screens = '\\.(component|page)\\.ts$';
const specs = '\\.spec\\.ts$';
/** Blocks are found through tables of `import()`, which may reach upward. The pages' table is in app.config.ts. */
const tables = '\\.blocks\\.ts$';

const layerRules = layers.map((layer, index) => ({
  name: `${layer.join('-')}-knows-nothing-above`,
  comment: 'An import points down. What is needed from above comes over the event bus or a small abstract class.',
  severity: 'error',
  from: { path: `^src/app/(${layer.join('|')})/`, pathNot: [specs, tables] },
  to: {
    path: '^src/app/',
    pathNot: `^src/app/(${layers
      .slice(0, index + 1)
      .flat()
      .join('|')})/`,
  },
}));

const screenRule = (from, allowed) => ({
  name: 'no-screens-of-other-features',
  comment: 'Screens meet through links of the CMS, the event bus and the shared navigation parameters.',
  severity: 'error',
  from,
  to: { path: `${features}.*${screens}`, pathNot: allowed },
});

const screenRules = [
  screenRule({ path: `${features}([^/]+)/`, pathNot: [specs, ...embeddings.map(({ from }) => features + from)] }, [
    `${features}$1/`,
  ]),
  ...embeddings.map(({ from, shows }) =>
    screenRule({ path: features + from, pathNot: specs }, [`${features}${from.split('/')[0]}/`, features + shows]),
  ),
];

// That no two features use each other is checked in scripts/lint-dependencies.ts, which runs these rules too.
module.exports = {
  forbidden: [
    ...layerRules,
    ...screenRules,
    {
      name: 'no-circles',
      comment: 'Loading late unties no circle: one that runs through an `import()` counts, unless that is in a table.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { pathNot: tables, dependencyTypesNot: ['type-only', 'pre-compilation-only'] } },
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
