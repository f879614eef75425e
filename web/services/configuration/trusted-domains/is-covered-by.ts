/*
 * Tells whether a host lies on at least one trusted domain; an empty list covers none.
 */
import { isOnDomain } from "@/foundation/links/is-on-domain";
import type { TrustedDomain } from "./trusted-domains.types";

export const isCoveredBy = (trusted: readonly TrustedDomain[], host: string): boolean =>
  trusted.some(({ domain }) => isOnDomain(host, domain));
