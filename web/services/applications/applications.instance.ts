/*
 * Wraps the applications service's endpoints in one client whose failures arrive as `DPSApiError`.
 * Callers branch on the error's status or on `errorType`, which is read from the response body.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError, type ApiErrorDetails, getErrorBody } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { MarketplaceApp } from "./applications.types";

export class DPSApiError extends ApiError {
  override name = "DPSApiError";
  /** `APPLICATION_NOT_FOUND` or `INTERNAL`. */
  readonly errorType: string;

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details);
    // The body is read from the error itself, so `super` has to run first. A body without a `code`
    // falls back to "INTERNAL".
    const body: { code?: string } = getErrorBody(this);
    this.errorType = body.code ?? "INTERNAL";
  }
}

export const applicationsApi = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.dps,
    prefix: "v2/applications/",
    ErrorClass: DPSApiError,
  });
  return {
    // Encoding keeps an id within one path segment: "a/b" is requested as "a%2Fb" instead of
    // addressing a deeper path.
    get: (id: string) => client.get<MarketplaceApp>(encodeURIComponent(id)),
    listInstalled: () => client.get<MarketplaceApp[]>("installed"),
    listPublished: () => client.get<MarketplaceApp[]>("published"),
    install: (id: string) => client.put(`${encodeURIComponent(id)}/install`),
    uninstall: (id: string, reason: string) => client.delete(`${encodeURIComponent(id)}/install`, { json: { reason } }),
    getInstance: (id: string) => client.get<unknown>(`${encodeURIComponent(id)}/instance`),
  };
});
