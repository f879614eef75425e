import { pick } from "es-toolkit";
import { singleton } from "@/foundation/config/singleton";
import { createFernholtClient, createRecordRequests } from "../create-fernholt-client";
import type { TicketRule } from "../help-desk.types";

/** Rules are edited in the hosted rules page. */
export const ticketRulesClient = singleton(() =>
  pick(createRecordRequests<TicketRule>(createFernholtClient("rules")), ["list", "get"]),
);
