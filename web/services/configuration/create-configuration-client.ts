/*
 * Creates clients for the configuration service whose failures use `ConfigurationApiError`.
 * Without arguments they take the 3.5 prefix; resources on newer actions pass their own.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { CONFIGURATION_PREFIX } from "./configuration-api.constants";
import { ConfigurationApiError } from "./configuration-api.error";

export const createConfigurationClient = (prefix = CONFIGURATION_PREFIX, getRegion?: () => string | null) =>
  createServiceClient({
    baseURL: getConfig().api.quintaro,
    prefix,
    getRegion,
    ErrorClass: ConfigurationApiError,
  });
