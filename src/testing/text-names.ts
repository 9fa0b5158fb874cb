/** Fills a model of CMS texts with the names of its fields, so that a test sees which text was taken. */
export function nameTexts<M extends object>(model: M): M {
  for (const [name, value] of Object.entries(model))
    if (typeof value === 'string') Object.assign(model, { [name]: name });
  return model;
}
