import { spawnSync } from 'node:child_process';
import path from 'node:path';

/** Exports the app's script for Android, compiled by Hermes, with its pictures and sounds. */
const { status } = spawnSync('npx', ['expo', 'export', '-p', 'android', '--output-dir', 'dist-android'], {
  cwd: path.join(__dirname, '..'),
  stdio: 'inherit',
  env: { ...process.env, EXPO_NO_TELEMETRY: '1', CI: '1' },
});
process.exitCode = status ?? 1;
