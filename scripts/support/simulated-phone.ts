import { build } from 'esbuild';

/** One script out of a file and all that it imports, to put under a page. */
export async function bundleForPage(file: string): Promise<string> {
  const { outputFiles } = await build({ entryPoints: [file], bundle: true, write: false, format: 'iife' });
  return outputFiles[0].text;
}

const bundleSimulatedPhone = () => bundleForPage('src/phone-simulator/start.ts');

/**
 * Puts the simulated phone under a page of the phone's build, by `addInitScript`. It starts in the moment before the
 * app's own scripts run: what other scripts prepare for it is there by then.
 */
export const createPhoneScript = async () =>
  `document.addEventListener('readystatechange', () => { ${await bundleSimulatedPhone()} }, { once: true })`;
