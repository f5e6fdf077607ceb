import { getLaunchLink } from '../platform/launchLinks';
import { getItem, setItem } from '../platform/storage';
import { hrefForAppLinkParsers } from './appLinks';
import { normalizeReferralCode, parseReferralCodeFromHref } from './referralCode';

const REFERRAL_CODE_KEY = '@pedravox_referral_code_v1';

let heldCode: string | null = null;

/** Keeps the link's code for the sign-up; a link without a valid one changes nothing. */
export async function captureReferralFromHref(href: string | null | undefined): Promise<string | null> {
  const code = parseReferralCodeFromHref(href);
  if (!code) return null;
  heldCode = code;
  await setItem(REFERRAL_CODE_KEY, code).catch(() => undefined);
  return code;
}

export async function getStoredReferralCode(): Promise<string | null> {
  if (heldCode) return heldCode;
  const stored = normalizeReferralCode(await getItem(REFERRAL_CODE_KEY).catch(() => null));
  // A link may have brought a newer code during the read.
  heldCode ??= stored;
  return heldCode;
}

export async function captureReferralFromNativeLaunch(): Promise<string | null> {
  try {
    const launchLink = await getLaunchLink();
    return await captureReferralFromHref(launchLink && hrefForAppLinkParsers(launchLink));
  } catch {
    return getStoredReferralCode();
  }
}
