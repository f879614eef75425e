import { getConfig } from "@/foundation/config/config.instance";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import { FernholtApiError } from "./fernholt-api.error";

/** Creates the client for one help-desk resource: the empty path is the collection, an id is one record. */
export const createFernholtClient = (resource: string) =>
  createServiceClient({
    baseURL: getConfig().api.fernholt,
    prefix: `/v1/${resource}`,
    ErrorClass: FernholtApiError,
  });

/** The five requests that most kinds of record have. */
export function createRecordRequests<Entity, Changes = Partial<Omit<Entity, "ID" | "updatedAt">>>(
  client: ReturnType<typeof createFernholtClient>,
) {
  return {
    list: () => client.get<Entity[]>(""),
    get: (id: string) => client.get<Entity>(pathSegment(id)),
    create: (json: Changes) => client.post<Entity>("", { json }),
    update: (id: string, json: Partial<Changes>) => client.patch<Entity>(pathSegment(id), { json }),
    delete: (id: string) => client.delete<string>(pathSegment(id), { responseType: "text" }),
  };
}
