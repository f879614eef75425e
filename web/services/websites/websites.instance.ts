/*
 * Describes the requests of the websites service in one shared client. The methods only build
 * paths and bodies and return the client's result; the queries and mutations that call them pass
 * it through `unwrap`. Ids and hostnames are encoded before they enter a path or a query string.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../auth/create-service-client";
import { tokenStorage } from "../auth/token-storage.instance";
import type {
  InactiveWebsitesAnswer,
  Website,
  WebsiteScript,
  WebsitesFilter,
  WebsitesPage,
  WebsiteTechnologies,
} from "./websites.types";
import { WebsitesApiError } from "./websites-api.error";

export const websitesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/websites/v1/",
    // A function instead of a value, so that the region can be looked up after the client has been
    // built.
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass: WebsitesApiError,
  });
  return {
    get(pageId?: string, { external_account_id }: WebsitesFilter = {}) {
      // Spreading an empty string or undefined adds nothing, so only the values given get in. Page
      // "p2" alone leads to `websites?page_id=p2`, and a call without arguments to plain
      // `websites`, with no dangling question mark.
      const query = String(
        new URLSearchParams({
          ...(pageId && { page_id: pageId }),
          ...(external_account_id && { external_account_id }),
        }),
      );
      return client.get<WebsitesPage>(query ? `websites?${query}` : "websites");
    },
    getInactive: (pageId?: string) =>
      client.get<InactiveWebsitesAnswer>(
        pageId ? `inactive-websites?page_id=${encodeURIComponent(pageId)}` : "inactive-websites",
      ),
    sendSetupLink: (json: { emails: string[] }) => client.post("setup-link", { json }),
    getByUuid: (uuid: string, options?: { dontRetry?: boolean }) =>
      client.get<Website>(`websites/${encodeURIComponent(uuid)}`, options),
    /** Responds with the known website if there is one. */
    create: (json: { hostname: string }) => client.post<Website>("websites", { json, kind: "change" }),
    // Installing and switching share this request; the `settings` in the body tell them apart.
    createScript: (uuid: string, json: WebsiteScript) =>
      client.post(`websites/${encodeURIComponent(uuid)}/script`, { json, kind: "change" }),
    getTechnology: (hostname: string) =>
      client.get<WebsiteTechnologies>(`technology?hostname=${encodeURIComponent(hostname)}`),
  };
});
