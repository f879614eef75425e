import { uniq } from "es-toolkit";
import { getConfig } from "@/foundation/config/config.instance";
import { PUBLIC_DOMAIN } from "@/foundation/config/deployment";
import { isOnDomain } from "@/foundation/links/is-on-domain";

/** The product family's domains, which share a visitor's attribution. */
export function getOwnDomains(): string[] {
  return uniq([...Object.values(getConfig().productSites), PUBLIC_DOMAIN]);
}

export function isOnDomains(host: string, domains: readonly string[] = getOwnDomains()): boolean {
  return domains.some((domain) => isOnDomain(host, domain));
}

/** The `domain` attribute for site-wide cookies; undefined on hosts that aren't ours. */
export function getCookieDomain(host = location.hostname): string | undefined {
  return getOwnDomains().find((domain) => isOnDomain(host, domain));
}

/** Whether the URL is on another of the product family's sites. */
export function isOwnCrossDomainUrl(url: string): boolean {
  if (!URL.canParse(url, location.href)) return false;
  const { origin, hostname } = new URL(url, location.href);
  return origin !== location.origin && isOnDomains(hostname);
}
