import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketField } from "../help-desk.types";

export type TicketFieldChanges = Partial<Omit<TicketField, "ID" | "updatedAt">>;

export const customFieldsClient = singleton(() =>
  createRecordRequests<TicketField, TicketFieldChanges>(createFernholtClient("customFields")),
);
