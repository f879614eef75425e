import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import type { WebsitesPage } from "./websites.types";
import { WebsitesApiError } from "./websites-api.error";

export const websitesClient = singleton(() => {
  const client = createApiClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/websites/v1/",
    getCredentials: () => authService().getAccessToken(),
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass: WebsitesApiError,
  });
  return {
    get: (pageId?: string) =>
      client.get<WebsitesPage>(pageId ? `websites?${new URLSearchParams({ page_id: pageId })}` : "websites"),
  };
});
