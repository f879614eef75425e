/*
 * Finds out which of three product websites a visitor came from, by matching the referrer's host
 * against the configured sites.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { isOnDomain } from "@/foundation/links/is-on-domain";

export type LegacyProductOrigin = "quintaro" | "mirrowe" | "fernholt";

const ORIGINS: LegacyProductOrigin[] = ["quintaro", "mirrowe", "fernholt"];

/** The legacy product whose website referred the visitor. Its sign-in pages don't count. */
export function resolveLegacyProductOrigin(referrer: string | null | undefined): LegacyProductOrigin | null {
  if (!referrer || !URL.canParse(referrer)) return null;
  const { hostname } = new URL(referrer);
  // Has to run before the domain match, since accounts.fernholt.example lies under
  // fernholt.example and would otherwise count as "fernholt".
  if (hostname.startsWith("accounts.")) return null;
  return ORIGINS.find((origin) => isOnDomain(hostname, getConfig().productSites[origin])) ?? null;
}
