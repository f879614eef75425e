import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import { DPSApiError } from "./applications.instance";

/** An entry of the directory. */
export interface IntegrationListing {
  slug: string;
  name: string;
  description?: string;
  logoUrl: string;
  /** Empty when the dark theme has no logo of its own. */
  darkLogoUrl: string;
  /** It can be connected now; otherwise only requested. */
  available: boolean;
  /** The organization has requested it. */
  waitlisted: boolean;
}

export const integrationsApi = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.dps,
    prefix: "v2/products/zidevaz/integrations",
    ErrorClass: DPSApiError,
  });
  const asText = { responseType: "text" } as const;
  return {
    list: () => client.get<IntegrationListing[]>(""),
    joinWaitlist: (slug: string) => client.post<string>(`${pathSegment(slug)}/waitlist`, { ...asText, kind: "change" }),
    contactSales: (slug: string) => client.post<string>(`${pathSegment(slug)}/contact-sales`, asText),
  };
});
