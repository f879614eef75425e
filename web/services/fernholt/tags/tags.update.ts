/*
 * Creates and deletes tags, bringing the cached collection in line after the server has answered.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import type { TicketTag } from "../help-desk.types";
import { ticketTagsClient } from "./tags.instance";
import { ticketTags } from "./tags.list";

type NewTicketTag = Pick<TicketTag, "name" | "teamID">;

const createTag = createListedOnce(ticketTags.list, {
  create: (tag: NewTicketTag) => unwrap(ticketTagsClient().create(tag)),
  // A missing team may be undefined or null, and both count as the same; an equal name in another
  // team is a different tag.
  isRequested: (made, { name, teamID }) => made.name === name && (made.teamID ?? null) === (teamID ?? null),
  update: ({ ID }, tag) => unwrap(ticketTagsClient().update(ID, tag)),
});

export const useCreateTicketTag = createMutationHook({ mutationFn: createTag, onSuccess: ticketTags.add });

export async function deleteTicketTag(id: string): Promise<void> {
  await unwrapDeletion(ticketTagsClient().delete(id));
  // Comes after the awaited request, so a deletion that throws leaves the tag cached.
  ticketTags.remove(id);
}
