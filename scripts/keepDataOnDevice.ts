import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { AndroidConfig, withAndroidManifest, withDangerousMod, type ConfigPlugin } from 'expo/config-plugins';

const PLACES = ['root', 'file', 'database', 'sharedpref', 'external'];
const ON_LOCKED_DEVICE = ['device_root', 'device_file', 'device_database', 'device_sharedpref'];

const exclusions = [...PLACES, ...ON_LOCKED_DEVICE]
  .map((domain) => `    <exclude domain="${domain}" path="." />\n`)
  .join('');

const RULES = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${exclusions}  </cloud-backup>
  <device-transfer>
${exclusions}  </device-transfer>
</data-extraction-rules>
`;

/** Since Android 12 `allowBackup` says nothing of a move to another phone, which must get an id of its own. */
const keepDataOnDevice: ConfigPlugin = (config) => {
  const withRules = withDangerousMod(config, [
    'android',
    (project) => {
      const folder = path.join(project.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(path.join(folder, 'data_extraction_rules.xml'), RULES);
      return project;
    },
  ]);
  return withAndroidManifest(withRules, (manifest) => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    application['android:dataExtractionRules'] = '@xml/data_extraction_rules';
    return manifest;
  });
};

export default keepDataOnDevice;
