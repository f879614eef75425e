import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { SsoApiError } from "./sso-api.error";

/** The client of one kind of record that the accounts service keeps. */
export const createSsoApiClient = (resource: string) =>
  createServiceClient({
    baseURL: getConfig().api.accounts,
    prefix: resource,
    ErrorClass: SsoApiError,
  });
