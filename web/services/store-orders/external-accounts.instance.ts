/*
 * Builds the shared client for the external account manager, whose methods read the connected
 * accounts, the OAuth state and whether e-commerce is enabled. Its failures have an error class of
 * their own.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { DescribedApiError } from "@/foundation/http/described-api-error";
import { createServiceClient } from "../auth/create-service-client";
import { tokenStorage } from "../auth/token-storage.instance";
import type { ExternalAccount } from "./external-accounts.types";

/**
 * Serves both as the path prefix of the service and as the root of its cache keys, so a change
 * affects both.
 */
export const EXTERNAL_ACCOUNT_MANAGER = "external-account-manager";

/** @public */
export const ExternalAccountManagerErrorType = { Internal: "internal", Validation: "validation" } as const;

export class ExternalAccountManagerApiError extends DescribedApiError {
  override name = "ExternalAccountManagerApiError";
}

export const externalAccountsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: `${EXTERNAL_ACCOUNT_MANAGER}/v1`,
    // Passed as a function, so the region is not fixed at the moment the client is built.
    getRegion: () => tokenStorage().getRegion(),
    ErrorClass: ExternalAccountManagerApiError,
  });
  return {
    get: () => client.get<{ accounts: ExternalAccount[] }>("accounts"),
    // Encoding keeps the id within one path segment: "a/b" becomes "a%2Fb".
    getAccount: (id: string) => client.get<ExternalAccount>(`accounts/${encodeURIComponent(id)}`),
    getOauthState: () => client.get<{ state: string }>("oauth/state"),
    getStatus: () => client.get<{ enabled: boolean }>("ecommerce"),
  };
});
