import { build } from 'esbuild';

/** One script out of a file and all that it imports, to put under a page. */
export async function bundleForPage(file: string): Promise<string> {
  const { outputFiles } = await build({ entryPoints: [file], bundle: true, write: false, format: 'iife' });
  return outputFiles[0].text;
}

/** The script that puts the simulated phone under a page of the phone's build. It has to run before the app. */
export const bundleSimulatedPhone = () => bundleForPage('src/phone-simulator/start.ts');
