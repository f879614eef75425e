import { getConfig } from "@/foundation/config/config.instance";
import { isOnDomain } from "@/foundation/links/is-on-domain";

function decode(part: string): string {
  const text = part.replaceAll("+", " ");
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function parseQueryString(url: string): Map<string, string> {
  const query = /\?([^#]*)/.exec(url)?.[1] ?? url;
  return new Map(
    query.split("&").map((pair) => {
      const [name = "", value = ""] = pair.split("=");
      return [decode(name), decode(value)];
    }),
  );
}

/** The bot product links to a page through a URL of its own, which holds the page's in its `p` parameter. */
export function unwrapMomentUrl(url: string): string {
  const origin = /^\w+:\/\/[^/?|()\s]*/.exec(url)?.[0];
  const wrapped = origin?.endsWith(getConfig().productSites.mirrowe) && parseQueryString(url).get("p");
  if (!wrapped) return url;
  try {
    const target: unknown = JSON.parse(atob(wrapped)).url;
    return typeof target === "string" && target ? decodeURIComponent(target) : url;
  } catch {
    return url;
  }
}

export function momentTitle(url: string): string {
  const target = unwrapMomentUrl(url);
  return parseQueryString(target).get("moment-title") || (/^(?:\w+:\/\/)?([^/\s]*)/.exec(target)?.[1] ?? "");
}

/** Only our own products' pages may act as the customer. */
export function isAuthorizedMomentUrl(url: string): boolean {
  if (!URL.canParse(url)) return false;
  const { protocol, hostname } = new URL(url);
  const { ruxo, quintaro } = getConfig().productSites;
  return protocol === "https:" && [ruxo, quintaro].some((domain) => isOnDomain(hostname, domain));
}
