import { ICruiseResult, cruise, format } from 'dependency-cruiser';
import extractOptions from 'dependency-cruiser/config-utl/extract-depcruise-options';
import extractTsConfig from 'dependency-cruiser/config-utl/extract-ts-config';

/** For each feature the features that it uses, each with one import that shows it. */
type Uses = Map<string, Map<string, string>>;

const featureOf = (file: string) => /^src\/app\/features\/([^/]+)\//.exec(file)?.[1];

function readUses({ modules }: ICruiseResult): Uses {
  const uses: Uses = new Map();
  for (const { source, dependencies } of modules) {
    const user = featureOf(source);
    if (!user || source.endsWith('.spec.ts')) continue;
    for (const { resolved } of dependencies) {
      const used = featureOf(resolved);
      if (!used || used === user) continue;
      uses.set(user, (uses.get(user) ?? new Map<string, string>()).set(used, `${source} → ${resolved}`));
    }
  }
  return uses;
}

/** The rules see circles of files. Two features may use each other through files that form none. */
function findCircles(uses: Uses): string[][] {
  const circles: string[][] = [];
  const visited = new Set<string>();
  const visit = (way: string[], imports: string[]) => {
    const feature = way[way.length - 1];
    if (visited.has(feature)) return;
    visited.add(feature);
    for (const [used, example] of uses.get(feature) ?? []) {
      if (way.includes(used)) circles.push([...imports.slice(way.indexOf(used)), example]);
      else visit([...way, used], [...imports, example]);
    }
  };
  for (const feature of uses.keys()) visit([feature], []);
  return circles;
}

const options = await extractOptions('./.dependency-cruiser.cjs');
const { output } = await cruise(['src', 'sandbox'], options, undefined, { tsConfig: extractTsConfig('tsconfig.json') });
const result = output as ICruiseResult;
const report = await format(result, { outputType: 'err' });
console.log(report.output);

const circles = findCircles(readUses(result));
for (const imports of circles) {
  console.log(`  error features-use-each-other (what both need moves to domain/):\n      ${imports.join('\n      ')}`);
}
process.exitCode = report.exitCode || circles.length ? 1 : 0;
