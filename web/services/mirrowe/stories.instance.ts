/*
 * Provides the clients for bots, their channels and their knowledge. They share a base URL and an
 * error class and differ in their path prefix. The methods return the service client's result as
 * it is, and callers unwrap it.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import type { MirroweChannel, MirroweKnowledge, MirroweStory } from "./mirrowe.types";
import { MirroweApiError } from "./mirrowe-api.error";

/**
 * Each client calls this within its own factory, which is also where the base URL is read.
 */
const createClient = (prefix: string) =>
  createServiceClient({ baseURL: getConfig().api.mirroweIntegrations, prefix, ErrorClass: MirroweApiError });

export const mirroweStoriesClient = singleton(() => {
  const client = createClient("zidevaz/stories");
  return {
    list: () => client.get<MirroweStory[]>(""),
    // The type admits no field but the name, so channels can't be changed this way.
    update: (id: string, json: Partial<Pick<MirroweStory, "name">>) =>
      client.put<MirroweStory>(pathSegment(id), { json }),
    delete: (id: string) => client.delete(pathSegment(id)),
  };
});

export const mirroweChannelsClient = singleton(() => {
  const client = createClient("zidevaz/channels");
  return {
    // Takes the channel's id, not that of the story it belongs to.
    updateStatus: (id: string, json: Pick<MirroweChannel, "enabled">) =>
      client.patch<MirroweChannel>(pathSegment(id), { json }),
  };
});

/** @public */
export const mirroweKnowledgeClient = singleton(() => {
  const client = createClient("zidevaz/knowledge");
  return { list: () => client.get<MirroweKnowledge[]>("") };
});
