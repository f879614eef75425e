/*
 * Provides the shared client for the custom ticket fields, with the five usual record requests
 * typed for the changes a field accepts.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketField, TicketFieldOption } from "../help-desk.types";

/**
 * An interface can't loosen a property that it inherits, so `definition` is left out of the base
 * type and declared anew.
 */
export interface TicketFieldChanges extends Partial<Omit<TicketField, "ID" | "updatedAt" | "definition">> {
  /** An option without an `ID` is new. */
  definition?: { singleChoice?: { options: (Omit<TicketFieldOption, "ID"> & { ID?: string })[] } };
}

export const customFieldsClient = singleton(() =>
  createRecordRequests<TicketField, TicketFieldChanges>(createFernholtClient("customFields")),
);
