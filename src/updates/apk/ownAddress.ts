import { FORMER_WEB_DOMAIN, WEB_DOMAIN } from '../../utils/buildSettings';

/** The https address in the text, if it leads to one of the domains and carries no name or password. */
function addressOn(text: string, domains: readonly string[]): URL | null {
  let address: URL;
  try {
    address = new URL(text);
  } catch {
    return null;
  }
  const host = address.hostname.toLowerCase().replace(/\.$/, '');
  const isOwn = domains.some((domain) => host === domain || host.endsWith(`.${domain}`));
  return isOwn && address.protocol === 'https:' && !address.username && !address.password ? address : null;
}

/** Where the app itself may load a package from. */
export const packageAddress = (text: string): string | null =>
  addressOn(text.trim(), [WEB_DOMAIN])?.href ?? null;

/** Which page the app may send the player to for one. */
export const isAllowedApkDownloadUrl = (text: string): boolean =>
  addressOn(text, [WEB_DOMAIN, FORMER_WEB_DOMAIN]) !== null;
