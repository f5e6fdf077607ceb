/** What the app keeps on the device, by names that installed apps know: they never change. */
const NAMES = [
  'access_token',
  'active_tournament',
  'announcements_hidden_forever',
  'auth_user_cache',
  'lobby_modes',
  'music_enabled',
  'music_volume',
  'notifications_enabled',
  'profile_avatar_uri',
  'pv_client_device_id',
  'refresh_token',
  'sound_enabled',
  'tile_placement_fx_enabled',
  'unseen_match',
] as const;

/** With anything behind them. A new key begins with the first. */
const BEGINNINGS = [
  '@pedravox',
  'achievement_celebrations_seen',
  'kyc_document_draft',
  'native_expo_push',
  'torneios_tab_seen_v1:',
  'web_push_',
] as const;

export type StorageKey = (typeof NAMES)[number] | `${(typeof BEGINNINGS)[number]}${string}`;

export const isStorageKey = (text: string): text is StorageKey =>
  NAMES.some((name) => text === name) || BEGINNINGS.some((beginning) => text.startsWith(beginning));
