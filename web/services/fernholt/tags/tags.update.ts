import { unwrap } from "@/foundation/http/api-client";
import type { TicketTag } from "../help-desk.types";
import { ticketTagsClient } from "./tags.instance";
import { ticketTags } from "./tags.list";

export async function createTicketTag(tag: Pick<TicketTag, "name" | "teamID">): Promise<void> {
  await ticketTags.add(await unwrap(ticketTagsClient().create(tag)));
}

export async function deleteTicketTag(id: string): Promise<void> {
  await unwrap(ticketTagsClient().delete(id));
  ticketTags.remove(id);
}
