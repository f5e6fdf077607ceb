import { spawnSync } from 'node:child_process';
import { chromiumPath } from '../tests/helpers/chromium';
import { buildWebApp } from './buildWeb';

function runJest(...options: string[]): void {
  const { status } = spawnSync('npx', ['jest', ...options], { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
}

/** All tests: first those that need no browser, then the built web app in Chromium. */
const named = process.argv.slice(2);
if (named.length > 0) runJest(...named);
else {
  const browser = chromiumPath();
  runJest('--selectProjects', 'unit', 'backend', 'integration');
  buildWebApp();
  process.env.CHROMIUM = browser;
  runJest('--selectProjects', 'browser');
}
