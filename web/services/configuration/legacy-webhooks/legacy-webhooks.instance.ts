import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../../auth/create-service-client";
import { tokenStorage } from "../../auth/token-storage.instance";

export class LegacyWebhooksApiError extends ApiError {
  override name = "LegacyWebhooksApiError";
}

/** A webhook that was registered in the live-chat product. */
export interface LegacyWebhook {
  id: string;
  event_type: string;
  url: string;
}

/** Suppresses auth events, since a refused list only hides a tab. */
export const legacyWebhooksApi = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.quintaro,
    prefix: "/v2",
    ErrorClass: LegacyWebhooksApiError,
    getRegion: () => tokenStorage().getRegion(),
    suppressAuthEvents: true,
  });
  return {
    list: () => client.get<{ events: LegacyWebhook[] }>("webhooks"),
    delete: ({ id }: Pick<LegacyWebhook, "id">) => client.delete(`webhooks/${pathSegment(id)}`),
  };
});
