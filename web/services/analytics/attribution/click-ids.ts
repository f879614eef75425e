/*
 * Moves advertising and HubSpot identifiers from the page URL into cookies, and from the cookies
 * onto links to our own domains. Each init function stores what the URL holds before it reads the
 * cookies back, so links get new ids as well as those kept from earlier visits. The read functions
 * look at cookies alone and can be called later, when more links need the ids. Awin clicks are
 * only read here, and the caller decides where they go.
 */
import { MS_PER_DAY, MS_PER_SECOND } from "@/foundation/format/milliseconds";
import { readCookies, writeCookie } from "@/foundation/storage/cookies";
import { createDebugLog } from "./debug-log";
import { type DecorationParams, decorateLinks } from "./decorate-links";
import { getCookieDomain, getOwnDomains } from "./own-domains";

const SECONDS_PER_DAY = MS_PER_DAY / MS_PER_SECOND;

/** Click ids of advertising platforms, and for how many days each is valid. */
const CLICK_ID_DAYS: Record<string, number> = {
  gclid: 90,
  gbraid: 90,
  wbraid: 90,
  fbclid: 90,
  msclkid: 90,
  li_fat_id: 30,
  rdt_cid: 90,
  qclid: 90,
};

/** These are passed between sites under their cookie names. */
const HUBSPOT_NAMES = ["hubspotutk", "__hstc", "__hssc", "__hsfp"];
const HUBSPOT_DAYS = 180;

const AWIN_SITE_COOKIE = "awin_sn_awc";
/**
 * Accepts `_aw_sn_` followed by digits alone, or exactly `awin_awc`: `_aw_sn_123` matches and
 * `_aw_sn_12a` does not.
 */
const AWIN_COOKIE = /^_aw_sn_\d+$|^awin_awc$/;

export interface MetricsOptions {
  cookieDomain?: string;
  url?: string;
}

/**
 * Names whose cookie is missing or empty are left out, so the result has an entry only where there
 * is a value to pass on.
 */
const pickCookies = (names: readonly string[]): DecorationParams => {
  const cookies = readCookies();
  return Object.fromEntries(names.filter((name) => cookies[name]).map((name) => [name, cookies[name]]));
};

const logClickIds = createDebugLog("Click ID Metrics:");
const logHubSpot = createDebugLog("HubSpot Metrics:");

/** Stores URL parameters as cookies, so that a later sign-up can be attributed. Returns the stored ones. */
function keepParams(
  names: Record<string, number>,
  { cookieDomain, url = location.href }: MetricsOptions,
): Record<string, string> {
  const { searchParams } = new URL(url);
  const domain = cookieDomain ?? getCookieDomain();
  const kept: Record<string, string> = {};
  for (const [name, days] of Object.entries(names)) {
    const value = searchParams.get(name);
    // A missing or empty parameter leaves a cookie from an earlier visit as it is.
    if (!value) continue;
    // The lifetime is in seconds: 90 days become 90 * 86,400 = 7,776,000.
    writeCookie(name, value, { maxAge: days * SECONDS_PER_DAY, domain });
    kept[name] = value;
  }
  return kept;
}

export const readClickIds = () => pickCookies(Object.keys(CLICK_ID_DAYS));

export function initClickIdMetrics(options: MetricsOptions = {}): void {
  logClickIds("Data from parameters:", keepParams(CLICK_ID_DAYS, options));
  const clickIds = readClickIds();
  logClickIds("Data from cookies:", clickIds);
  decorateLinks(getOwnDomains(), clickIds);
  logClickIds("URLs decorated with params:", clickIds);
}

export function initHubSpotMetrics(options: MetricsOptions = {}): void {
  const kept = keepParams(Object.fromEntries(HUBSPOT_NAMES.map((name) => [name, HUBSPOT_DAYS])), options);
  logHubSpot("Data from URL parameters:", kept);
  if (Object.keys(kept).length > 0) logHubSpot("Cookies set from URL parameters");
  const cookies = pickCookies(HUBSPOT_NAMES);
  logHubSpot("Data from cookies:", cookies);
  logHubSpot("Decoration params:", cookies);
  decorateLinks(getOwnDomains(), cookies);
  logHubSpot("URLs decorated");
}

/** The newest click that the affiliate network has counted; `sn` marks one that our own site stored. */
export function readAwinClickId(advertiserId?: string): { awc?: string; sn?: string } {
  const entries = Object.entries(readCookies()).filter(([name]) => name === AWIN_SITE_COOKIE || AWIN_COOKIE.test(name));
  const clicks = entries.map(([name, awc]) => {
    const time = awc.split("_")[1] ?? "";
    // The time is the second part between underscores: `123_1700000000_ab` gives 1700000000.
    // Anything but digits there becomes NaN.
    return { name, awc, time: /^\d+$/.test(time) ? Number(time) : Number.NaN };
  });
  const [first] = clicks;
  if (!first) return {};
  // One undated click makes the times impossible to compare, and then the first matching cookie is
  // taken.
  const isDated = clicks.every(({ time }) => !Number.isNaN(time));
  const { name, awc } = isDated ? clicks.reduce((a, b) => (b.time > a.time ? b : a)) : first;
  // Without an advertiser id the second name is `_aw_sn_undefined`, which AWIN_COOKIE never lets
  // through, so only the site cookie counts as our own.
  const isOwn = name === AWIN_SITE_COOKIE || name === `_aw_sn_${advertiserId}`;
  return isOwn ? { awc, sn: "1" } : { awc };
}
