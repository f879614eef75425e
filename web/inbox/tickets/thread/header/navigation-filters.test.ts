/*
 * Checks which list previous and next walk after different last paths, from none at all to a
 * search and a custom view.
 */
import { expect, test } from "vitest";
import { getTicketNavigationFilters } from "./navigation-filters";

// In the second and third rows the ticket's silo differs from the list's, which shows that the
// list wins.
test.each([
  [null, "archive", { silo: "archive" }],
  ["/inbox/tickets/search/archive?query=fern", "tickets", { silo: "archive", query: "fern" }],
  [
    "/inbox/tickets/my-open?status=pending&page=3",
    "spam",
    { silo: "tickets", status: ["pending"], assignment: { agent: { ID: ["me"] } } },
  ],
  ["/inbox/tickets/custom-view?priority=20&order=asc", "tickets", { silo: "tickets", priority: [20], order: "asc" }],
] as const)("after %s, a ticket in %s walks the right list", (path, silo, filters) => {
  // The row's filters are spread last, so "asc" replaces the default "desc".
  expect(getTicketNavigationFilters(path, silo, "me")).toEqual({ sortBy: "lastMessageAt", order: "desc", ...filters });
});
