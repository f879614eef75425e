import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { SsoApiError } from "./sso-api.error";

/** Creates the client for one resource of the accounts service. */
export const createSsoApiClient = (resource: string) =>
  createServiceClient({
    baseURL: getConfig().api.accounts,
    prefix: resource,
    ErrorClass: SsoApiError,
  });
