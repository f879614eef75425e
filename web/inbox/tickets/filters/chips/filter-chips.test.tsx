/*
 * Drives the filter chips in a real browser and checks mainly what each choice leaves in the URL.
 * Some tests add an empty chip through addFilter, others start at a URL that already holds a
 * condition. The URL is read from the router's state at each call, so that polling sees later
 * changes. Where a test opens a workspace, sets a fault or picks the layout, it does so before
 * rendering, so that the first render already meets that state.
 */
import { addDays, startOfToday } from "date-fns";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { ticketTagsClient } from "@/services/fernholt/tags/tags.instance";
import { ticketingTeamsClient } from "@/services/fernholt/teams/teams.instance";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { ticketRoutes } from "../../testing/ticket-routes";
import { parseTicketFilters } from "../parse-ticket-filters";
import { writeFiltersToSearchParams } from "../write-ticket-filters";
// The application loads the calendar on first use. Compiling it must not count against a test's time.
import "./TicketDateFilterChip";

const option = (name: string) => page.getByRole("option", { name });

/**
 * Adds the chip with the given test id and returns a reader for URL parameters. param("status")
 * gives a function and not a value, because expect.poll has to call it again until it matches; an
 * absent parameter reads as null.
 */
async function addFilter(id: string) {
  await openWorkspace();
  // The table has the same chips, without a conversation and its editor loading beside them.
  useInboxTicketsStore.getState().setTicketLayout(TicketLayout.Table);
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all" });
  await page.getByRole("button", { name: "Open ticket filters menu" }).click();
  await page.getByTestId(id).click();
  return (name: string) => () => new URLSearchParams(screen.router.state.location.search).get(name);
}

test("the last choice of Assignment counts, and its chip stays open while it is empty", async () => {
  const param = await addFilter("assignment");
  await page.getByRole("option", { name: "Assigned", exact: true }).click();
  await expect.poll(param("hasAssignee")).toBe("true");
  // Both options are exclusive, so the second replaces the first and needs no unchoosing in
  // between.
  await option("Unassigned").click();
  await expect.poll(param("hasAssignee")).toBe("false");
  // A second click unchooses the option. The empty choice has to remove the parameter, which is
  // different from writing "false".
  await option("Unassigned").click();
  await expect.poll(param("hasAssignee")).toBeNull();
  await expect.element(option("Unassigned")).toBeVisible();
});

test("My teams and named teams replace each other", async () => {
  const param = await addFilter("team");
  await option("Default team").click();
  // Named teams are written as a list, even a single one, while My teams is written as a bare
  // string.
  await expect.poll(param("assignment")).toMatch(/^{"team":{"ID":\["[^"]+"\]}}$/);
  await option("My teams").click();
  await expect.poll(param("assignment")).toBe('{"team":{"ID":"MY_TEAMS"}}');
  await option("Default team").click();
  await expect.poll(param("assignment")).not.toContain("MY_TEAMS");
});

test("another team or tag is added to those of teams that the agent isn't in", async () => {
  await openWorkspace({ as: "mateo@birchandbloom.example" });
  const team = (await unwrap(ticketingTeamsClient().list())).find(({ name }) => name === "Wholesale")?.ID ?? "";
  // The tag belongs to a team that the agent isn't in, so both the chosen team and the chosen tag
  // lie outside what the agent's own teams would offer.
  const tag = await unwrap(ticketTagsClient().create({ name: "bulk order", teamID: team }));
  useInboxTicketsStore.getState().setTicketLayout(TicketLayout.Table);
  const filters = writeFiltersToSearchParams({ tagIDs: [tag.ID], assignment: { team: { ID: [team] } } });
  const screen = await renderScreen(ticketRoutes, { at: `/inbox/tickets/all?${filters}` });
  const getFilters = () => parseTicketFilters(new URLSearchParams(screen.router.state.location.search));

  const chip = (name: string) => page.getByRole("button", { name }).first();
  await chip("Wholesale").click();
  await option("General").click();
  // The earlier ID has to survive and stay first, with the new one appended. Losing it would mean
  // that the chip had dropped a key it doesn't list for this agent.
  await expect.poll(() => getFilters().assignment?.team?.ID).toEqual([team, expect.any(String)]);
  // Closes the first list, so that the next options are looked up in the list of the tag chip.
  await userEvent.keyboard("{Escape}");
  await chip("bulk order").click();
  await option("complaint").click();
  await expect.poll(() => getFilters().tagIDs).toEqual([tag.ID, expect.any(String)]);
});

test("Not tagged replaces and disables the tags", async () => {
  const param = await addFilter("tag");
  // Index 0 is "Not tagged", which stands at the head of the list.
  const firstTag = page.getByRole("option").nth(1);
  await firstTag.click();
  await expect.poll(param("tagIDs")).not.toBeNull();
  await option("Not tagged").click();
  await expect.poll(param("hasTags")).toBe("false");
  // Needs no polling: hasTags and tagIDs must change in the same step, so once the first is seen
  // the second is already gone.
  expect(param("tagIDs")()).toBeNull();
  await expect.element(firstTag).toHaveAttribute("aria-disabled", "true");
});

test("a time period is written as a span, invalid amounts are not, and a preset by its name", async () => {
  const param = await addFilter("creation-date");
  await option("Custom time period").click();
  const amount = page.getByLabelText("Amount");
  await amount.fill("45");
  await expect.poll(param("createdDateFrom")).toBe("-45N");
  // Zero isn't a valid amount. Leaving the field with Tab puts back the last valid one, 45.
  await amount.fill("0");
  await userEvent.tab();
  await expect.element(amount).toHaveValue("45");

  await option("Yesterday").click();
  await expect.element(page.getByRole("button", { name: /Created: Yesterday/ }).first()).toBeVisible();
  // Just the start is written, since the name of a period brings its own end.
  expect([param("createdDateFrom")(), param("createdDateTo")()]).toEqual(["yesterday", null]);
});

test("Today moves on with the days while the list is open", async () => {
  await addFilter("creation-date");
  await option("Today").click();
  // Tells whether a query in use was keyed by the start of the current day. It reads the clock at
  // each call, so moving the clock changes the answer without any new request.
  const listsToday = () =>
    queryClient()
      .getQueryCache()
      .findAll({ type: "active" })
      .some(({ queryHash }) => queryHash.includes(startOfToday().toISOString()));
  await expect.poll(listsToday).toBe(true);
  // Fakes the date alone: real timers must go on running, or expect.poll would never try again.
  // The active query still holds the day before, so the next check is false.
  vi.useFakeTimers({ toFake: ["Date"], now: addDays(Date.now(), 1) });
  onTestFinished(() => void vi.useRealTimers());
  expect(listsToday()).toBe(false);
  // Makes the page look at the date again, as when a user comes back to the tab.
  document.dispatchEvent(new Event("visibilitychange"));
  await expect.poll(listsToday).toBe(true);
});

test("a condition can be changed while the teams can't be loaded", async () => {
  await openWorkspace();
  // Set before rendering, so that the very first request for teams fails. The status chip doesn't
  // depend on teams and has to work regardless.
  await sandbox.setFaults({ fail: [{ match: "/v1/teams", status: 400 }] });
  useInboxTicketsStore.getState().setTicketLayout(TicketLayout.Table);
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all?status=onhold" });
  await page
    .getByRole("button", { name: /On hold/ })
    .first()
    .click();
  await option("Solved").click();
  // %2C is the encoded comma between the values, so Solved was added to On hold and didn't replace
  // it.
  await expect.poll(screen.getUrl).toContain("status=onhold%2Csolved");
});

// No table layout is set here, unlike in the other tests that start from a URL.
test("an open chip above the column of tickets stays while its only value is changed", async () => {
  const screen = await renderScreen(ticketRoutes, { at: "/inbox/tickets/all?status=onhold" });
  await page
    .getByRole("button", { name: /On hold/ })
    .first()
    .click();
  await option("On hold").click();
  // The condition is now empty. If the chip vanished with its last value, the list would be gone
  // and the next click would find no option.
  await expect.poll(screen.getUrl).not.toContain("status");
  await option("Solved").click();
  await expect.poll(screen.getUrl).toContain("status=solved");
});
