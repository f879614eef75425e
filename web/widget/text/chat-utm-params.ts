import { getConfig } from "@/foundation/config/config.instance";

/** These services refuse or mishandle query parameters that they don't know. */
const EXCLUDED_HOST_FRAGMENTS = ["amazonaws.com", "storage.googleapis.com", "paypal.", "stripe.com"];

const parseUrl = (url: string) => (URL.canParse(url) ? new URL(url) : null);

/** Marks a link as shared in a chat, so that the site's analytics credit the visit to it. */
export function addChatUtmParams(url: string, pageUrl: string | undefined, isRuxoApp: boolean): string {
  const target = parseUrl(url);
  if (!target?.protocol.startsWith("http") || target.search.includes("utm_")) return url;
  if (EXCLUDED_HOST_FRAGMENTS.some((fragment) => target.host.includes(fragment))) return url;

  const campaign = new URLSearchParams({
    utm_medium: "chat",
    utm_campaign: "link-shared-in-chat",
    utm_source: getConfig().productSites[isRuxoApp ? "ruxo" : "quintaro"],
    utm_content: parseUrl(pageUrl ?? "")?.host ?? "",
  });
  // Appended as text: `searchParams` would encode the link's own parameters anew.
  target.search = target.search ? `${target.search}&${campaign}` : `${campaign}`;
  return target.href;
}
