import { registerSettingsSection } from '../frame/settingsSections';
import { MusicSettingsSection } from '../updates/MusicSettingsSection';

/** Gives the settings dialog what other rooms have to set. */
export function registerSettingsSections(): void {
  registerSettingsSection('music', MusicSettingsSection);
}
