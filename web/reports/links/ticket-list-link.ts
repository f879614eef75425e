import { getTicketListPath } from "@/foundation/paths/ticket-paths";

interface TicketListLinkFilters {
  /** The first and the last instant, as ISO strings. */
  from?: string;
  to?: string;
  /** Help-desk agent ids. */
  agents?: { values?: readonly string[] };
}

/** The help desk reads a plain date as a day in UTC, so any other bound stays an exact time. */
const toBound = (time: string, edge: string) =>
  time.slice(10).replace("+00:00", "Z") === `T${edge}Z` ? time.slice(0, 10) : time;

/** A link to all tickets that were created in a period. */
export function buildTicketListLink({ filters: { from, to, agents } }: { filters: TicketListLinkFilters }): string {
  const params = new URLSearchParams();
  if (from) params.set("createdDateFrom", toBound(from, "00:00:00.000"));
  if (to) params.set("createdDateTo", toBound(to, "23:59:59.999"));
  if (agents?.values?.length) params.set("assignment", JSON.stringify({ agent: { ID: agents.values } }));
  return getTicketListPath("all", params);
}
