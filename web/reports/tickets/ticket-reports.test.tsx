/*
 * Runs the ticket reports in a browser against a sandboxed service, from the filters down to
 * tooltips, access and table order. Most tests render a route module through `renderReport`, then
 * act on the page and read either the page or the sandbox's request log. Two render a single card
 * instead, because they need data they choose themselves. Where a workspace, a fault or a person
 * matters, it is set up before rendering, as the page sends its requests right away.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { checkPermission, Permission } from "@/services/permissions/permissions";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { ReportName } from "../report-names";
import * as newTickets from "./new-tickets/new-tickets.route";
import * as satisfaction from "./satisfaction/satisfaction.route";
import { RATING_METRICS } from "./satisfaction/satisfaction-figures";
import * as solvedAndClosed from "./solved-and-closed/solved-and-closed.route";
import { TicketChartCard } from "./TicketChartCard";
import { AssigneeCards } from "./tables/AssigneeCards";
import { TRANSFERS_TABLE } from "./transfers/transfer-figures";
import * as transfers from "./transfers/transfers.route";

/**
 * The second route gives a redirect to `/reports` somewhere to land, with a heading that a test
 * can look for.
 */
const renderReport = (module: Parameters<typeof routeOf>[1], search = "") =>
  renderScreen([routeOf("/reports/tickets", module), { path: "/reports", element: <h1>First report</h1> }], {
    at: `/reports/tickets${search}`,
  });

/**
 * The exact match matters, as "Per team" would otherwise find "Per teammate" too.
 */
const card = (name: string) => page.getByRole("region", { name, exact: true });
const choose = (name: string) => page.getByRole("option", { name, exact: true }).click();

async function addFilter(name: string) {
  await page.getByTestId("filters-picker").click();
  await page.getByRole("menuitemcheckbox", { name, exact: true }).click();
}

/**
 * Gives undefined if no such request was logged, which the test on missing access relies on.
 */
async function readLastFilters() {
  const requests = (await sandbox.getLog()).filter(({ name }) => name.endsWith("new_tickets"));
  return (requests.at(-1)?.payload as { filters: object } | undefined)?.filters;
}

test("the ticket filters reach the service, and a tag replaces Not tagged", async () => {
  await renderReport(newTickets);
  await addFilter("Priority");
  await choose("Urgent");
  await choose("Low");
  await userEvent.keyboard("{Escape}");
  await addFilter("Source");
  await choose("Email");
  await userEvent.keyboard("{Escape}");
  await addFilter("Language");
  await choose("Not detected");
  await userEvent.keyboard("{Escape}");
  await addFilter("Tag");
  await choose("Not tagged");
  // Polled, because the request follows the clicks with a delay.
  await expect.poll(readLastFilters).toMatchObject({
    priorities: [20, -10],
    detailed_sources: ["email"],
    languages: ["none"],
    tags: { exists: false },
  });
  // The tag filter is still open from the choice before, so it isn't opened again. Choosing a tag
  // has to replace `exists: false`, not add to it.
  await choose("refund");
  await expect.poll(readLastFilters).toMatchObject({ tags: { values: [expect.any(String)] } });
  await expect.element(card("New tickets")).toHaveTextContent("No data matches these filters");
  await expect.element(page.getByRole("button", { name: "Export CSV" })).not.toBeInTheDocument();
});

/**
 * The wait comes first because `element()` reads the page at once. The arrow key then moves the
 * focused chart to a bar or point, which opens its tooltip.
 */
async function focusFirstRating() {
  const chart = card("Tickets satisfaction").getByRole("slider");
  await expect.element(chart).toBeVisible();
  chart.element().focus();
  await userEvent.keyboard("{ArrowRight}");
}

test("the tooltip of a bar names only its own rating", async () => {
  await renderReport(satisfaction);
  await focusFirstRating();
  // The end anchor makes the test fail if another rating follows.
  await expect.element(page.getByRole("tooltip")).toHaveTextContent(/\d Rated good$/);
});

// The card still asks for the hovered bar's metric alone, but the forced line has to show them
// all.
test("the tooltip of a line names all three ratings", async () => {
  const request = { distribution: "day", timezone: "UTC", filters: { from: "2026-03-01", to: "2026-03-03" } } as const;
  // Three different counts show that each label stands beside its own number.
  const ratings = { good: 3, neutral: 2, bad: 1 };
  await renderScreen(
    <TicketChartCard
      title="Tickets satisfaction"
      reportName={ReportName.TicketsSatisfaction}
      results={[{ request, records: { "2026-03-01": ratings, "2026-03-02": ratings } }]}
      metrics={RATING_METRICS}
      tooltipMetrics="hovered-bar"
      chart={{ forceLine: true }}
    />,
  );
  await focusFirstRating();
  await expect.element(page.getByRole("tooltip")).toHaveTextContent(/3 Rated good.*2 Rated neutral.*1 Rated bad/);
});

test("one refused table fails the whole report", async () => {
  await openWorkspace();
  // Only the teammates' request is refused. The table per team could load, yet it must not appear,
  // since the report waits for its queries as a whole.
  await sandbox.setFaults({ fail: [{ match: "solved_and_closed_per_teammate", status: 403 }] });
  await renderReport(solvedAndClosed);
  await expect.element(page.getByRole("button", { name: /request access/i })).toBeVisible();
  await expect.element(card("Per team")).not.toBeInTheDocument();
});

test("somebody without tickets can ask for them, and no figures are requested", async () => {
  await openWorkspace({ as: "liam@birchandbloom.example" });
  // The first requests of a fresh page don't wait until the rights are known.
  await checkPermission(Permission.TicketingModuleAccess);
  await renderReport(newTickets);
  await expect.element(page.getByText("Need access to tickets?")).toBeVisible();
  // No request in the log at all means that the loader's prefetch was held back as well.
  expect(await readLastFilters()).toBeUndefined();
});

test("a plain agent is sent away from the transfers", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await renderReport(transfers);
  // The heading belongs to the `/reports` route, so seeing it proves the redirect.
  await expect.element(page.getByRole("heading", { name: "First report" })).toBeVisible();
});

test("a cut table shows the top of its current order", async () => {
  // Sent tickets rise from 1 to 6 while received ones fall from 9 to 4, so the two columns give
  // opposite orders.
  const stats = [1, 2, 3, 4, 5, 6].map((n) => ({ id: `agent-${n}`, sent_out: n, received: 10 - n, tickets: 1 }));
  await renderScreen(
    <AssigneeCards table={TRANSFERS_TABLE} perTeam={undefined} perTeammate={stats} isFetching={false} />,
  );
  // Reads the last digit of each visible agent from top to bottom, so "65432" means that agent-6
  // leads and agent-1 is hidden.
  const readOrder = () =>
    page
      .getByText(/^agent-\d$/)
      .elements()
      .map(({ textContent }) => textContent.at(-1))
      .join("");
  await expect.poll(readOrder).toBe("65432");
  await page.getByText("Received").click();
  // Agent-1 received the most and now leads, and agent-6 is the one cut. Sorting only the five
  // visible rows would have left agent-1 out.
  await expect.poll(readOrder).toBe("12345");
  await page.getByRole("button", { name: "Show more", expanded: false }).click();
  // Expanding adds the sixth row at the end and keeps the chosen order.
  await expect.poll(readOrder).toBe("123456");
  await expect.element(page.getByRole("button", { name: "Show less", expanded: true })).toBeVisible();
});
