import { MusicSettingsSection } from '../frame/MusicSettingsSection';
import { registerSettingsSection } from '../frame/settingsSections';

/** Gives the settings dialog what other rooms have to set. */
export function registerSettingsSections(): void {
  registerSettingsSection('music', MusicSettingsSection);
}
