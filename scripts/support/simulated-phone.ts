import { build } from 'esbuild';

/** The script that puts the simulated phone under a page of the phone's build. It has to run before the app. */
export async function bundleSimulatedPhone(): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: ['src/phone-simulator/start.ts'],
    bundle: true,
    write: false,
    format: 'iife',
  });
  return outputFiles[0].text;
}
