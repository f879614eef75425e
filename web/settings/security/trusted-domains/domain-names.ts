import { parse } from "tldts";
import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { normalizeUrl } from "@/foundation/links/normalize-url";
import { isCoveredBy } from "@/services/configuration/trusted-domains/is-covered-by";
import type { TrustedDomain } from "@/services/configuration/trusted-domains/trusted-domains.types";

/** The host of a typed or pasted address, in lower case; empty if there is none. */
export function normalizeDomain(text: string): string {
  const url = normalizeUrl(text.trim().replace(/^\*\./, ""));
  return URL.canParse(url) ? new URL(url).hostname.replace(/\.$/, "") : "";
}

/** False for a bare public suffix such as "co.uk": trusting it would trust every site below it. */
export const isOwnDomain = (host: string): boolean => parse(host, { allowPrivateDomains: true }).domain !== null;

export const createDomainSchema = (trusted: readonly TrustedDomain[]) =>
  z.object({
    domain: requiredText("Enter a domain.")
      .transform(normalizeDomain)
      .refine(isOwnDomain, "Enter a domain of your own, such as example.com.")
      .refine((host) => !isCoveredBy(trusted, host), "This domain is already trusted."),
  });
