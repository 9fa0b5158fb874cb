/**
 * The hosts behind every address of a build, each ending where the path begins. Empty means the
 * origin that serves the app, where the sandbox plays all of them. A deployment replaces this file.
 */
export const hosts = {
  privateArea: '/area-privada/',
  apiLayer: '/capa-api/',
  mockServer: '/simulador/',
  profilingDomain: 'perfil.brivona.example',
  profilingOrganisation: 'brvsndbx',
};
