import { getConfig } from "@/foundation/config/config.instance";
import { createApiClient } from "@/foundation/http/api-client";
import { authService } from "@/services/auth/auth.instance";
import { FernholtApiError } from "./fernholt-api.error";

/** The client of one kind of help-desk record: the empty path is the collection, an id one record of it. */
export const createFernholtClient = (resource: string) =>
  createApiClient({
    baseURL: getConfig().api.fernholt,
    prefix: `/v1/${resource}`,
    getCredentials: () => authService().getAccessToken(),
    ErrorClass: FernholtApiError,
  });
