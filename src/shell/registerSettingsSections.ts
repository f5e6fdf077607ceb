/*
 * Puts four components into the settings registry, each under a fixed key; `loadFrameHosts` calls
 * this before it hands out `FrameHosts`, so the sections are registered by the time those hosts
 * first render.
 */
import { MusicSettingsSection } from '../frame/MusicSettingsSection';
import { registerSettingsSection } from '../frame/settingsSections';
import { LegalSettingsSection } from '../legal/LegalSettingsSection';
import { NotificationSettings } from '../notifications/NotificationSettings';
import { DepositDailyLimitSettings } from '../protection/DepositDailyLimitSettings';

/** Gives the settings dialog what other rooms have to set. */
export function registerSettingsSections(): void {
  registerSettingsSection('music', MusicSettingsSection);
  registerSettingsSection('notifications', NotificationSettings);
  registerSettingsSection('depositLimits', DepositDailyLimitSettings);
  registerSettingsSection('legal', LegalSettingsSection);
}
