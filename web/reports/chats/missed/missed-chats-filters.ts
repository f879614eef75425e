import type { ReportConditions } from "@/services/reports/reports.types";

/** The chats in which a customer wrote to a teammate and got no reply. */
export const MISSED_CHATS_FILTERS: ReportConditions = {
  agents: { exists: true },
  event_types: { values: ["message"] },
  properties: { routing: { unreplied: { values: [true] } } },
};
