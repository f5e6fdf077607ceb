import { build, type Plugin } from 'esbuild';
import { tmpdir } from 'node:os';
import path from 'node:path';

const phone: Plugin = {
  name: 'phone',
  setup: ({ onResolve }) =>
    onResolve({ filter: /^(react-native|expo|@react-na|lottie)/ }, () => ({
      path: path.join(__dirname, 'phone.ts'),
    })),
};

/** Bundles the app's session code for a plain process. Gives the program's file. */
export async function buildClient(): Promise<string> {
  const outfile = path.join(tmpdir(), `pedravox-client-${process.pid}.js`);
  await build({
    entryPoints: [path.join(__dirname, 'client.ts')],
    outfile,
    bundle: true,
    platform: 'node',
    define: { 'process.env.NODE_ENV': '"production"' },
    loader: { '.wav': 'empty', '.mp3': 'empty', '.png': 'empty' },
    plugins: [phone],
    logLevel: 'error',
  });
  return outfile;
}
