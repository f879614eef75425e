/*
 * Talks to the messenger service about Facebook pages: listing them, connecting one or all,
 * renewing a page's token and disconnecting. Its methods share one service client, whose failures
 * are typed as `MessengerApiError`.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ServiceError } from "@/foundation/http/service-error";
import { createServiceClient } from "../auth/create-service-client";
import type { ConnectAllResponse, ConnectedFanpage, FanpageConnection } from "./messenger.types";

export const MESSENGER_API = "messenger-api";

export class MessengerApiError extends ServiceError {
  override name = "MessengerApiError";
}

const messengerService = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.messenger, ErrorClass: MessengerApiError }),
);

/**
 * Goes into the options of each request that changes something; the list request does without it.
 */
const once = { dontRetry: true };
/**
 * Encoding keeps an id within one path segment: "a/b" gives "fanpages/a%2Fb".
 */
const pagePath = (id: string) => `fanpages/${encodeURIComponent(id)}`;

export const messengerClient = singleton(() => {
  const api = messengerService();
  return {
    listFanpages: () => api.get<ConnectedFanpage[]>("fanpages"),
    connectAllFanpages: (json: FanpageConnection) => api.post<ConnectAllResponse>("fanpages", { json, ...once }),
    connectFanpage: (id: string, json: FanpageConnection) =>
      api.post<ConnectedFanpage>(pagePath(id), { json, ...once }),
    // Sends the token alone, so the page's group isn't part of this request.
    reconnectFanpage: (id: string, json: Pick<FanpageConnection, "fb_access_token">) =>
      api.put<ConnectedFanpage>(pagePath(id), { json, ...once }),
    disconnectFanpage: (id: string) => api.delete(pagePath(id), once),
  };
});
