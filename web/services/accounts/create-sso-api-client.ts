import { getConfig } from "@/foundation/config/config.instance";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "../auth/auth.instance";
import { SsoApiError } from "./sso-api.error";

/** The client of one kind of record that the accounts service keeps. */
export const createSsoApiClient = (resource: string) =>
  createApiClient({
    baseURL: getConfig().api.accounts,
    prefix: resource,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: SsoApiError,
  });
