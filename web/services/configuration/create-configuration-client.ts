import { getConfig } from "@/foundation/config/config.instance";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { CONFIGURATION_PREFIX } from "./configuration-api.constants";
import { ConfigurationApiError } from "./configuration-api.error";

export const createConfigurationClient = (prefix = CONFIGURATION_PREFIX) =>
  createApiClient({
    baseURL: getConfig().api.quintaro,
    prefix,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: ConfigurationApiError,
  });
