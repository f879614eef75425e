import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import type { TicketTag } from "../help-desk.types";
import { ticketTagsClient } from "./tags.instance";
import { ticketTags } from "./tags.list";

type NewTicketTag = Pick<TicketTag, "name" | "teamID">;

const createTag = createListedOnce(
  ticketTags.list,
  (tag: NewTicketTag) => unwrap(ticketTagsClient().create(tag)),
  (made, { name, teamID }) => made.name === name && (made.teamID ?? null) === (teamID ?? null),
);

export async function createTicketTag(tag: NewTicketTag): Promise<void> {
  await ticketTags.add(await createTag(tag));
}

export async function deleteTicketTag(id: string): Promise<void> {
  await unwrap(ticketTagsClient().delete(id));
  ticketTags.remove(id);
}
