import { withAppBuildGradle, type ConfigPlugin } from 'expo/config-plugins';
import path from 'node:path';

const START = '\n// Releases are signed with the key from the settings.\n';

/** What the Android project adds to its template. Gradle asks for the password itself: it is written nowhere. */
const signWith = (keystore: string): string => `${START}android {
    signingConfigs {
        release {
            storeFile file(${JSON.stringify(path.resolve(keystore)).replaceAll('$', '\\$')})
            storePassword System.getenv('PEDRAVOX_KEYSTORE_PASSWORD')
            keyAlias System.getenv('PEDRAVOX_KEY_ALIAS')
            keyPassword System.getenv('PEDRAVOX_KEYSTORE_PASSWORD')
        }
    }
    buildTypes {
        release {
            signingConfig signingConfigs.release
        }
    }
}
`;

/** Without a keystore the template's public key signs them: good for trying out, not for players. */
const signReleases: ConfigPlugin = (config) =>
  withAppBuildGradle(config, (gradle) => {
    const keystore = process.env.PEDRAVOX_KEYSTORE;
    // A project that was there before may hold an earlier key.
    const [template] = gradle.modResults.contents.split(START);
    gradle.modResults.contents = template + (keystore ? signWith(keystore) : '');
    return gradle;
  });

export default signReleases;
