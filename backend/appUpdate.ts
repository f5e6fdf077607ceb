import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import app from '../app.json';
import { ANDROID_APP_PAGE, WEB_DOMAIN } from '../src/utils/buildSettings';

/** Where Gradle leaves the Android package. */
const BUILDS = path.join(__dirname, '../android/app/build/outputs/apk/release');

export const PACKAGE_PATH = '/downloads/pedravox.apk';

interface BuiltPackage {
  file: string;
  versionCode: number;
}

/** Tells installed apps of a newer package: of the one that was built last on this machine, when there is one. */
export class AppUpdate {
  notice: 'optional' | 'mandatory' | null = null;

  constructor(private readonly builds = BUILDS) {}

  builtPackage(): BuiltPackage | null {
    const listing = path.join(this.builds, 'output-metadata.json');
    if (!existsSync(listing)) return null;
    const { elements } = JSON.parse(readFileSync(listing, 'utf8')) as {
      elements: { outputFile: string; versionCode: number }[];
    };
    const [{ outputFile, versionCode }] = elements;
    return { file: path.join(this.builds, outputFile), versionCode };
  }

  reply(): object {
    if (!this.notice) return { enabled: false };
    const built = this.builtPackage();
    return {
      enabled: true,
      mandatory: this.notice === 'mandatory',
      // Without a package every phone is behind, so that the notice can be seen.
      minAndroidVersionCode: built?.versionCode ?? app.expo.android.versionCode + 1,
      downloadUrl: ANDROID_APP_PAGE,
      ...(built && this.describe(built)),
    };
  }

  private describe({ file, versionCode }: BuiltPackage): object {
    const content = readFileSync(file);
    return {
      apkUrl: `https://${WEB_DOMAIN}${PACKAGE_PATH}`,
      versionCode,
      size: content.length,
      sha256: createHash('sha256').update(content).digest('hex'),
    };
  }
}
