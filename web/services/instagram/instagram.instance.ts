/*
 * Sets up access to the Instagram service: its error class, the shared HTTP client and the typed
 * calls on top of it. Both clients are created on first use through singleton, so the config is
 * not read on import.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import type { ApiErrorDetails } from "@/foundation/http/api-error";
import { ServiceError } from "@/foundation/http/service-error";
import { createServiceClient } from "../auth/create-service-client";
import type { InstagramAccount, InstagramConnectRequest, InstagramInfo } from "./instagram.types";

export const INSTAGRAM_API = "instagram-api";

export class InstagramApiError extends ServiceError {
  override name = "InstagramApiError";
  /**
   * Field initialisers run after super() has returned, so the status is already set when it is
   * copied.
   */
  readonly errorStatus = this.status;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details, "");
  }
}

const instagramService = singleton(() =>
  createServiceClient({ baseURL: getConfig().api.instagram, ErrorClass: InstagramApiError }),
);

/**
 * Encoding keeps an id within one path segment: "a/b" becomes "accounts/a%2Fb".
 */
const accountPath = (id: string) => `accounts/${encodeURIComponent(id)}`;

export const instagramClient = singleton(() => {
  const api = instagramService();
  return {
    getInfo: () => api.get<InstagramInfo>("info"),
    /** Responds with the URL of Instagram's consent page. */
    connect: (json: InstagramConnectRequest) => api.post<{ url: string }>("connect", { json, dontRetry: true }),
    listAccounts: () => api.get<InstagramAccount[]>("accounts"),
    getAccount: (id: string) => api.get<InstagramAccount>(accountPath(id)),
    // Sent with dontRetry, like connect, because both change something on the server; the reads
    // leave that option out.
    disconnectAccount: (id: string) => api.delete(accountPath(id), { dontRetry: true }),
  };
});
