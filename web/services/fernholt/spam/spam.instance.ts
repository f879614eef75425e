/*
 * Provides one shared client for both sender lists, each side bound to its own resource.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { SpamAddress } from "../help-desk.types";

export type SpamListType = "trusted" | "blocked";

/**
 * Passes on only list, create and delete; an entry is created from its e-mail address alone.
 */
function createListClient(resource: string) {
  const requests = createRecordRequests<SpamAddress, { email: string }>(createFernholtClient(resource));
  return { list: requests.list, create: requests.create, delete: requests.delete };
}

export const spamClient = singleton(() => ({
  trusted: createListClient("trustedEmails"),
  blocked: createListClient("blockedEmails"),
}));
