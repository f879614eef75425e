import { getConfig } from "@/foundation/config/config.instance";
import { PUBLIC_DOMAIN } from "@/foundation/config/deployment";
import { isOnDomain } from "@/foundation/links/is-on-domain";

/** The domains of the product family, among which a visitor's attribution travels along. */
export function getOwnDomains(): string[] {
  return [PUBLIC_DOMAIN, ...Object.values(getConfig().legacyProductDomains)];
}

export function isOnDomains(host: string, domains: readonly string[] = getOwnDomains()): boolean {
  return domains.some((domain) => isOnDomain(host, domain));
}

/** Where cookies are valid for all pages of a domain; nothing on hosts that aren't ours. */
export function getCookieDomain(host = location.hostname): string | undefined {
  return getOwnDomains().find((domain) => isOnDomain(host, domain));
}

/** An address on another of the family's own sites. */
export function isOwnCrossDomainUrl(url: string): boolean {
  if (!URL.canParse(url, location.href)) return false;
  const { origin, hostname } = new URL(url, location.href);
  return origin !== location.origin && isOnDomains(hostname);
}
