/*
 * Gathers the stored attribution, click ids, Awin click and linker value, and writes them to the
 * same set of links one after the other.
 */
import { configService } from "@/foundation/config/config.instance";
import { readAttribution, setOwnLinkParams } from "./attribution-store";
import { readAwinClickId, readClickIds } from "./click-ids";
import { crossDomainLinker, type LinkerOptions } from "./cross-domain-linker";
import { createDebugLog } from "./debug-log";
import { type Decorated, decorateLinks, findLinksTo } from "./decorate-links";
import { getOwnDomains } from "./own-domains";

const log = createDebugLog("decorateNow:");

/** Adds all attribution data to links and forms, by default to all that lead to our other sites. */
export function decorateNow(
  elements?: readonly Decorated[],
  { linker }: { linker?: Omit<LinkerOptions, "entity"> | false } = {},
): void {
  const domains = getOwnDomains();
  // Elements passed in are not checked against the domains by decorateLinks, so the caller must
  // pick suitable ones.
  const targets = elements ?? findLinksTo(domains);
  if (targets.length === 0) {
    log("no matching elements");
    return;
  }
  const data = readAttribution();
  decorateLinks(domains, data, targets);
  if (!elements) setOwnLinkParams(data);
  decorateLinks(domains, readClickIds(), targets);
  const advertiserId = configService().getAnalyticsProvider("awin")?.advertiserId;
  // When `awc` comes without `sn`, decorateLinks also removes an `sn` already on the target, so an
  // old mark can't stick to a different click.
  decorateLinks(domains, { ...readAwinClickId(advertiserId) }, targets);
  // `linker` is spread after the domains, so its own `allowedDomains` wins.
  if (linker !== false) crossDomainLinker.decorate({ allowedDomains: domains, ...linker, entity: targets });
}
