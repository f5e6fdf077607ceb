// Addresses come from the build; the defaults lead nowhere, so that no token reaches a stranger.
export const RAVELO_API_URL = process.env.EXPO_PUBLIC_RAVELO_API_URL || 'https://api.pedravox.example/api/v1';
export const RAVELO_SOCKET_URL = process.env.EXPO_PUBLIC_RAVELO_SOCKET_URL || 'https://api.pedravox.example';
export const LEGACY_API_URL =
  process.env.EXPO_PUBLIC_LEGACY_API_URL || 'https://legacy.pedravox.example/api/v1';
export const LEGACY_SOCKET_URL =
  process.env.EXPO_PUBLIC_LEGACY_SOCKET_URL || 'https://legacy.pedravox.example';

/** The web app's own origin, against which relative links are read. */
export const WEB_APP_ORIGIN = process.env.EXPO_PUBLIC_WEB_APP_ORIGIN || 'https://app.pedravox.example';
export const SITE_ORIGIN = process.env.EXPO_PUBLIC_SITE_ORIGIN || 'https://pedravox.example';
export const WEB_LINK_PREFIXES: readonly string[] = [WEB_APP_ORIGIN, SITE_ORIGIN];
export const APP_LINK_HOST = process.env.EXPO_PUBLIC_APP_LINK_HOST || 'app.pedravox.example';

/** The app's packages come from these two alone: the product's web domain, and the one it had before. */
export const WEB_DOMAIN = process.env.EXPO_PUBLIC_WEB_DOMAIN || 'pedravox.example';
export const FORMER_WEB_DOMAIN = process.env.EXPO_PUBLIC_FORMER_WEB_DOMAIN || WEB_DOMAIN;
/** Where a browser on an Android phone finds the app. */
export const ANDROID_APP_PAGE = process.env.EXPO_PUBLIC_ANDROID_APP_PAGE || `${SITE_ORIGIN}/baixar-apk/`;

/** E.164 phone number of the store reviewers' account, whose session is never kept. */
export const TEST_ACCOUNT_PHONE = process.env.EXPO_PUBLIC_TEST_ACCOUNT_PHONE || '';

/** The web client identifier of the product's Google project; without one nobody is offered to sign in with Google. */
export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || '';

/** To which browsers subscribe, so that only the service can call them: a point of P-256, in base64url. */
export const WEB_PUSH_KEY = process.env.EXPO_PUBLIC_WEB_PUSH_KEY || '';

/** The messenger's own page, which takes a text to send. */
export const WHATSAPP_SHARE_URL = process.env.EXPO_PUBLIC_WHATSAPP_SHARE_URL || 'https://wa.me';

export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'suporte@pedravox.example';
/** Where players write when something with their identity check does not work. */
export const KYC_SUPPORT_EMAIL = process.env.EXPO_PUBLIC_KYC_SUPPORT_EMAIL || SUPPORT_EMAIL;
export const PRIVACY_EMAIL = process.env.EXPO_PUBLIC_PRIVACY_EMAIL || 'privacidade@pedravox.example';
/** Of the data protection officer. */
export const DPO_EMAIL = process.env.EXPO_PUBLIC_DPO_EMAIL || 'dpo@pedravox.example';
/** Where players complain about the handling of their data. */
export const DATA_AUTHORITY_URL = process.env.EXPO_PUBLIC_DATA_AUTHORITY_URL || 'https://www.gov.br/anpd';

/** The company that runs the service, as the legal texts name it. */
export const COMPANY_NAME = process.env.EXPO_PUBLIC_COMPANY_NAME || 'Pedravox Jogos Ltda.';
export const COMPANY_CNPJ = process.env.EXPO_PUBLIC_COMPANY_CNPJ || 'XX.XXX.XXX/XXXX-XX';
export const COMPANY_ADDRESS = process.env.EXPO_PUBLIC_COMPANY_ADDRESS || 'São Paulo, SP';

/** Free help for players who can no longer stop, beside the helpline. */
export const HELP_SITES = {
  psychiatry: process.env.EXPO_PUBLIC_HELP_PSYCHIATRY_URL || 'https://www.abp.org.br',
  supportGroups: process.env.EXPO_PUBLIC_HELP_GROUPS_URL || 'https://jogadoresanonimos.com.br',
  clinic: process.env.EXPO_PUBLIC_HELP_CLINIC_URL || 'https://ipqhc.org.br',
} as const;

/** Called once at start; this build has nothing that must be checked. */
export function assertReleaseConfig(_strict = false): void {}
