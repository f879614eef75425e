import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { FernholtApiError } from "./fernholt-api.error";

/** Creates the client for one help-desk resource: the empty path is the collection, an id is one record. */
export const createFernholtClient = (resource: string) =>
  createServiceClient({
    baseURL: getConfig().api.fernholt,
    prefix: `/v1/${resource}`,
    ErrorClass: FernholtApiError,
  });
