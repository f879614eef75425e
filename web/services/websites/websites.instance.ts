import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { createServiceClient } from "../auth/create-service-client";
import type { WebsitesPage } from "./websites.types";
import { WebsitesApiError } from "./websites-api.error";

export const websitesClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/websites/v1/",
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass: WebsitesApiError,
  });
  return {
    get: (pageId?: string) =>
      client.get<WebsitesPage>(pageId ? `websites?${new URLSearchParams({ page_id: pageId })}` : "websites"),
  };
});
