interface CatalogueProduct {
  /** With the letter of its kind. */
  id: string;
  phrase: string;
  /** What its sheet says. */
  features?: [title: string, text: string][];
}

const calls: [string, string] = ['Llamadas', '<p>600 minutos a fijos y móviles nacionales.</p>'];
const roaming: [string, string] = [
  'En Europa, como en casa',
  '<p>Usa tu tarifa en toda la Unión Europea sin pagar más.</p>',
];

const products: CatalogueProduct[] = [
  { id: 'C_1001', phrase: 'Tarjeta SIM' },
  {
    id: 'C_1864',
    phrase: 'Bono 100 MB: no te quedes sin navegar',
    features: [['100 MB más', '<p>Cada bono cuesta 1 €.</p>']],
  },
  { id: 'C_3011', phrase: '10 GB extra, siempre conectado', features: [['10 GB más', '<p>Cada mes, por 5 €.</p>']] },
  {
    id: 'C_3020',
    phrase: 'Hucha de datos',
    features: [['Guarda lo que no gastas', '<p>Los gigas que te sobran te esperan el mes siguiente.</p>']],
  },
  { id: 'T_4101', phrase: 'Tarifa Vuela 20 GB', features: [['Datos', '<p>20 GB cada mes.</p>'], calls, roaming] },
  { id: 'T_4102', phrase: 'Tarifa Vuela 50 GB', features: [['Datos', '<p>50 GB cada mes.</p>'], calls, roaming] },
  {
    id: 'T_4103',
    phrase: 'Tarifa Vuela Sin Límite',
    features: [['Datos', '<p>Navega sin mirar el contador.</p>'], calls, roaming],
  },
  { id: 'T_4201', phrase: 'Fijo Brivona', features: [['Llamadas', '<p>A fijos nacionales, incluidas.</p>']] },
  { id: 'T_4301', phrase: 'Fibra 600 Mb', features: [['Velocidad', '<p>600 Mb de subida y de bajada.</p>']] },
  { id: 'T_4302', phrase: 'Fibra 1 Gb', features: [['Velocidad', '<p>1 Gb de subida y de bajada.</p>']] },
  { id: 'T_4401', phrase: 'Tamsel TV Familiar', features: [['Canales', '<p>Más de 80, para toda la familia.</p>']] },
  { id: 'T_4402', phrase: 'Brivona TV Esencial', features: [['Canales', '<p>Series, cine y lo esencial.</p>']] },
  { id: 'S_422', phrase: 'Línea móvil' },
  { id: 'S_1437', phrase: 'Línea fija' },
  { id: 'S_3348', phrase: 'Fibra' },
  { id: 'S_1922', phrase: 'Tamsel TV' },
  { id: 'S_3272', phrase: 'Brivona TV' },
];

/** The light catalogue: the commercial phrase of each product. */
export const productSpecifications = products.map(({ id, phrase }) => ({ id, wzqFraseComercial: phrase }));

/** The sheet of a product; its code may come with or without the letter of its kind. */
export function planSheet(code: string) {
  const product = products.find(({ id, features }) => features && (id === code || id.endsWith(`_${code}`)));
  return (
    product && {
      id: product.id,
      productId: code,
      cid: `2463099${product.id.slice(2).padStart(6, '0')}`,
      title: product.phrase,
      image: '',
      featuresData: product.features?.map(([title, richText]) => ({ title, richText, image: '' })),
      listLink: [],
    }
  );
}
