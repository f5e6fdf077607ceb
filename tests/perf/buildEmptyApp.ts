import { cpSync, mkdirSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { exportWebApp } from '../../scripts/buildWeb';

const ROOT = path.join(__dirname, '../..');
const SHARED = [
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'package.json',
  'tsconfig.json',
  'public',
  'scripts',
  'assets/icons',
];

/** Builds an app with one text exactly as the real one is built. Gives the folder with the result. */
export function buildEmptyApp(): string {
  const project = path.join(tmpdir(), 'pedravox-empty-app');
  rmSync(project, { recursive: true, force: true });
  mkdirSync(project);
  for (const entry of SHARED) cpSync(path.join(ROOT, entry), path.join(project, entry), { recursive: true });
  cpSync(path.join(__dirname, 'emptyApp'), project, { recursive: true });
  symlinkSync(path.join(ROOT, 'node_modules'), path.join(project, 'node_modules'));
  const folder = path.join(project, 'dist');
  exportWebApp(project, folder);
  return folder;
}
