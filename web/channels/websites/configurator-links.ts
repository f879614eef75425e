import { getConfig } from "@/foundation/config/config.instance";

const ORIGIN = "ruxa";

export const normalizeWebsiteUrl = (address: string): string =>
  /^https?:\/\//i.test(address) ? address.replace(/^https?/i, (scheme) => scheme.toLowerCase()) : `https://${address}`;

export const isKnownWebsite = (entered: string, known: readonly string[]): boolean =>
  entered.trim() !== "" && (known.includes(normalizeWebsiteUrl(entered)) || known.includes(entered));

/** The configurator's own preview page, for the chat service's account number. */
export function buildConfiguratorPreviewUrl(license: number, website?: string): string {
  const url = new URL(getConfig().cdn.configuratorPreviewUrl);
  url.searchParams.set("license", String(license));
  if (website) url.searchParams.set("url", normalizeWebsiteUrl(website));
  url.searchParams.set("origin", ORIGIN);
  return url.href;
}

/** Opens the configurator on the website itself if that is one of the known ones, and otherwise on the preview page. */
export function buildWidgetPreviewLink(
  entered: string,
  known: readonly string[],
  license?: number,
): string | undefined {
  if (!entered.trim()) return undefined;
  if (!isKnownWebsite(entered, known)) return license ? buildConfiguratorPreviewUrl(license, entered) : undefined;
  const url = new URL(normalizeWebsiteUrl(entered));
  url.searchParams.set("cw_configurator", "true");
  url.searchParams.set("origin", ORIGIN);
  return url.href;
}
