import { type ApiClient, type ApiClientOptions, createApiClient } from "@/foundation/http/api-client";
import type { ApiError } from "@/foundation/http/api-error";
import { authService } from "./auth.instance";

/** Creates a client whose requests are made as the signed-in agent. */
export function createServiceClient<Failure extends ApiError = ApiError>(
  options: Omit<ApiClientOptions<Failure>, "getCredentials">,
): ApiClient<Failure> {
  return createApiClient({ ...options, getCredentials: () => authService().getAccessToken() });
}
