/**
 * The hosts behind every address of a build, each ending where the path begins. One that is only a path means the
 * origin that serves the app, where the sandbox plays all of them. A deployment replaces this file.
 */
export const hosts = {
  privateArea: '/area-privada/',
  apiLayer: '/capa-api/',
  publicSite: '/',
  testShop: '/',
  mockServer: '/simulador/',
  profilingDomain: 'perfil.brivona.example',
  profilingOrganisation: 'brvsndbx',
};

/** The address register behind the search of a new home, by the name that the search's `environment` gives. */
export const addressHosts: Readonly<Record<string, string>> = {
  PRO: '/callejero/',
  PRE: '/callejero/pre/',
  HOSTING: 'https://callejero.interno.example:12091/',
  LOCAL: 'http://localhost:9000/',
};
