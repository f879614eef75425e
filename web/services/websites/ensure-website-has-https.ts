import { extractHostname } from "@/foundation/validation/links";

/** A website's address without its scheme, "www." and trailing slashes. */
export const normalizeWebsiteAddress = (address: string): string =>
  address
    .trim()
    .replace(/^https?:\/\//i, "")
    .replace(/^www\./i, "")
    .replace(/\/+$/, "");

export const isSameWebsite = (address: string, other: string): boolean =>
  normalizeWebsiteAddress(address).toLowerCase() === normalizeWebsiteAddress(other).toLowerCase();

export function ensureWebsiteHasHttps(address: string): string {
  const normalized = normalizeWebsiteAddress(address);
  return normalized && `https://${normalized}`;
}

/** The host of a typed address, in the form that browsers report and the websites service stores. */
export const toWebsiteHostname = (address: string): string => extractHostname(ensureWebsiteHasHttps(address)) ?? "";
