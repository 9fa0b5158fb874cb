interface Province {
  /** The INE code. */
  readonly id: string;
  readonly name: string;
  /** As the selected address names it. */
  readonly formattedName: string;
}

/** Code, the names with ";" between them, and after "=" the formatted name where it isn't the first of those. */
const rows = `
  01 Álava;*Araba=Araba/Alava | 02 Albacete | 03 Alicante;*Alacant=Alicante/Alacant | 04 Almería=Almeria |
  05 Ávila=Avila | 06 Badajoz | 07 Baleares (Islas);*Balears (Illes)=Illes Balears | 08 Barcelona | 09 Burgos |
  10 Cáceres=Caceres | 11 Cádiz=Cadiz | 12 Castellón;*Castelló=Castellon/Castello | 13 Ciudad Real |
  14 Córdoba=Cordoba | 15 A Coruña | 16 Cuenca | 17 Girona | 18 Granada | 19 Guadalajara |
  20 Guipúzcoa;*Gipuzkoa=Gipuzkoa | 21 Huelva | 22 Huesca | 23 Jaén=Jaen | 24 León=Leon | 25 Lleida |
  26 Rioja, La=La Rioja | 27 Lugo | 28 Madrid | 29 Málaga=Malaga | 30 Murcia | 31 Navarra |
  32 Orense;*Ourense=Ourense | 33 Asturias;Asturies | 34 Palencia | 35 Las Palmas | 36 Pontevedra | 37 Salamanca |
  38 Santa Cruz de Tenerife | 39 Cantabria | 40 Segovia | 41 Sevilla | 42 Soria | 43 Tarragona | 44 Teruel |
  45 Toledo | 46 Valencia/València=Valencia | 47 Valladolid | 48 Vizcaya;*Bizkaia=Bizkaia | 49 Zamora |
  50 Zaragoza | 51 Ceuta | 52 Melilla`;

/** A province with two names has two rows. */
export const ProvinceTable: readonly Province[] = rows.split('|').flatMap((text) => {
  const row = text.trim();
  const [allNames, formattedName] = row.slice(3).split('=');
  const names = allNames.split(';');
  return names.map((name) => ({ id: row.slice(0, 2), name, formattedName: formattedName ?? names[0] }));
});

/** For comparing what people type: no capitals and no accents. */
export const plainText = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** By its code, or by any of its names however it is accented. */
export function findProvince(codeOrName: string): Province | undefined {
  const wanted = plainText(codeOrName);
  return ProvinceTable.find(({ id, name, formattedName }) =>
    [id, name.replace('*', ''), formattedName, ...formattedName.split('/')].map(plainText).includes(wanted),
  );
}

/** By their codes: how many people call provinces that the table has under another name. */
const everydayNames: Readonly<Record<string, string>> = {
  '07': 'Islas Baleares',
  '15': 'La Coruña',
  '17': 'Gerona',
  '25': 'Lérida',
};

/** Those of which a name has a word that begins so: "malaga", "coruña", "alicante" for Alacant. */
export function provincesFrom(start: string): Province[] {
  const wanted = ` ${plainText(start.trim())}`;
  return ProvinceTable.filter(({ id, name }) =>
    ` ${plainText(`${name.replace('*', '')} ${everydayNames[id] ?? ''}`)}`.includes(wanted),
  );
}

/** An address of the guided search holds its province's code, which means nothing to a reader. */
export const provinceNameOf = (provincia: string): string =>
  ProvinceTable.find(({ id }) => id === provincia)?.name ?? provincia;
