/*
 * Checks, case by case, when a bulk change counts as moving tickets out of a filtered list.
 */
import { expect, test } from "vitest";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketFilters } from "@/services/fernholt/tickets/ticket-filters.types";
import { type TicketBulkValues, ticketsLeaveListAfterBulkUpdate } from "./bulk-values";

/**
 * Pickers hold a priority as a string and filters hold the enum value, so rows with a priority
 * cover the conversion too.
 */
const high = String(TicketPriority.High);

// An empty filter list excludes nothing. A team filter counts as a possible exit even when the
// chosen team is the one filtered for.
test.each<[TicketBulkValues, TicketFilters, boolean]>([
  [{ status: TicketStatus.Solved }, { status: [TicketStatus.Open] }, true],
  [{ status: TicketStatus.Open }, { status: [TicketStatus.Open] }, false],
  [{ priority: high }, { status: [TicketStatus.Open], priority: [] }, false],
  [{ priority: high }, { priority: [TicketPriority.High] }, false],
  [{ priority: String(TicketPriority.Medium) }, { priority: [TicketPriority.High] }, true],
  [{ agent: "a" }, { hasAssignee: false }, true],
  [{ team: "t" }, { assignment: { team: { ID: ["t"] } } }, true],
  [{ agent: "a" }, {}, false],
  [{ tags: ["t"] }, { hasTags: false }, true],
  [{ tags: [] }, { hasTags: false }, false],
])("after %j, tickets leave a list of %j: %s", (values, filters, leave) => {
  expect(ticketsLeaveListAfterBulkUpdate(values, filters)).toBe(leave);
});
