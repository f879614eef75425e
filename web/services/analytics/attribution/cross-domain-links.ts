import { configService } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { initAttributionStore } from "./attribution-store";
import { initClickIdMetrics, initHubSpotMetrics } from "./click-ids";
import type { LinkerOptions } from "./cross-domain-linker";
import { decorateNow } from "./decorate-now";
import { getOwnDomains, isOwnCrossDomainUrl } from "./own-domains";

function getLinkerOptions(): Omit<LinkerOptions, "entity"> {
  return {
    allowedDomains: getOwnDomains(),
    gaCookiesPrefix: configService().isProduction() ? "" : configService().getEnvironment(),
    disableNativeGtmDecorators: true,
  };
}

/** Links rendered after start-up are decorated just before the browser follows them. */
function decorateOnClick({ target }: MouseEvent): void {
  const link = target instanceof Element ? target.closest("a") : null;
  if (link && isOwnCrossDomainUrl(link.href)) decorateNow([link], { linker: getLinkerOptions() });
}

/** Remembers how the visitor came and passes it on to our other sites, for as long as the page is open. */
export function initMarketingAttribution({ url }: { url?: string } = {}): void {
  if (typeof document === "undefined") return;
  window.dataLayer ??= [];
  initAttributionStore({ url });
  initClickIdMetrics({ url });
  initHubSpotMetrics({ url });
  document.addEventListener("click", decorateOnClick, true);
}

export function decorateExternalUrl(address: string): string {
  try {
    if (!isOwnCrossDomainUrl(address)) return address;
    const link = document.createElement("a");
    link.href = new URL(address, location.href).href;
    decorateNow([link], { linker: getLinkerOptions() });
    return link.href;
  } catch {
    return address;
  }
}

/** Opens an external URL, adding attribution parameters if it is one of our other sites. */
export function openExternalLink(address: string, options?: { target?: string; features?: string }): Window | null {
  return openExternalUrl(decorateExternalUrl(address), options);
}
