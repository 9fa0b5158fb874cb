/**
 * The headers of a template of `resource-paths`, with each of the names that it holds replaced by its value. Filled in
 * after the template was read, so that no value can add a header.
 */
export function fillHeaders(template: string, values: Record<string, string>): Record<string, string> {
  const names = new RegExp(Object.keys(values).join('|'), 'g');
  return JSON.parse(template, (_name, value) =>
    typeof value === 'string' ? value.replace(names, (name) => values[name]) : value,
  );
}
