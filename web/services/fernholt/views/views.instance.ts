import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketView } from "../help-desk.types";

/** `shared` is left out by agents who may not share views. */
export type TicketViewChanges = Pick<TicketView, "name" | "filters"> & { shared?: boolean };

export const viewsClient = singleton(() =>
  createRecordRequests<TicketView, TicketViewChanges>(createFernholtClient("views")),
);
