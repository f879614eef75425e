import { getConfig } from "@/foundation/config/config.instance";
import { createServiceClient } from "../auth/create-service-client";
import { FernholtApiError } from "./fernholt-api.error";

/** The client of one kind of help-desk record: the empty path is the collection, an id one record of it. */
export const createFernholtClient = (resource: string) =>
  createServiceClient({
    baseURL: getConfig().api.fernholt,
    prefix: `/v1/${resource}`,
    ErrorClass: FernholtApiError,
  });
