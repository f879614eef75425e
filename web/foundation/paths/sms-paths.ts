/*
 * Builds the paths of the SMS settings screens, with a number's id as a path segment and the
 * registration ids in the query string.
 */
import { pathSegment } from "../http/join-url";

const BASE = "/settings/sms";

export const smsPaths = {
  base: BASE,
  newNumber: `${BASE}/new-number`,
  number: (id: string) => `${BASE}/${pathSegment(id)}`,
  keywordReplies: (id: string) => `${BASE}/${pathSegment(id)}/keyword`,
  brandRegistration: (phoneNumberId: string) => `${BASE}/brand/registration?${new URLSearchParams({ phoneNumberId })}`,
  // The property names become the parameter names, so renaming one changes the URL.
  campaignRegistration: (query: { brandId: string; phoneNumberId: string }) =>
    `${BASE}/campaign/registration?${new URLSearchParams(query)}`,
};
