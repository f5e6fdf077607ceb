import { APP_LINK_HOST } from '../utils/buildSettings';
import { parseReferralCodeFromHref } from './referralCode';
import { resolveAppLink } from './resolveAppLink';

export type AppLinkClass =
  | { type: 'invite'; href: string; token: string; referralCode: string | null }
  | { type: 'referral'; href: string; code: string }
  | { type: 'ignore' };

/** Writes a link of the app's own scheme as a link of the web app, so that one grammar reads both. */
export function hrefForAppLinkParsers(url: string): string {
  const link = resolveAppLink(url);
  if (link?.protocol !== 'pedravox:') return url;
  const { host, pathname, search, hash } = link;
  // In "pedravox://convite/abc" the URL parser takes the first piece of the path for the host.
  const startsInHost = host !== '' && host !== APP_LINK_HOST;
  const path = startsInHost
    ? `/${host}${pathname === '/' ? '' : pathname}`
    : `/${pathname.replace(/^\//, '')}`;
  return `https://${APP_LINK_HOST}${path}${search}${hash}`;
}

export function parseInviteTokenFromHref(href: string | null | undefined): string | null {
  const link = href ? resolveAppLink(href) : null;
  if (!link) return null;
  const queryToken = link.searchParams.get('convite')?.trim();
  if (queryToken) return queryToken;
  const segment =
    /\/convite\/([^/]+)/i.exec(link.pathname)?.[1] ?? /\/convite\/([^/?]+)/i.exec(link.hash)?.[1] ?? '';
  try {
    return decodeURIComponent(segment).trim() || null;
  } catch {
    return null;
  }
}

export function classifyNativeAppLink(url: string | null | undefined): AppLinkClass {
  if (!url) return { type: 'ignore' };
  const href = hrefForAppLinkParsers(url);
  const token = parseInviteTokenFromHref(href);
  const code = parseReferralCodeFromHref(href);
  if (token) return { type: 'invite', href, token, referralCode: code };
  return code ? { type: 'referral', href, code } : { type: 'ignore' };
}
