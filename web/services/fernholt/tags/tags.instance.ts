/*
 * Provides the shared client for tag requests; call ticketTagsClient to get it.
 */
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketTag } from "../help-desk.types";

export const ticketTagsClient = singleton(() => createRecordRequests<TicketTag>(createFernholtClient("tags")));
