/*
 * Runs the report screens in a browser against a sandboxed backend. Tests open a path through
 * `open`, act through locators looked up by role or text, and then check what is visible, which
 * analytics were recorded or which payloads the sandbox received. Setup order matters: a teammate,
 * a role or a fault that the first load must meet is put in place before `open`, while faults for
 * a later save or deletion are set after it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { REPORT_FRESHNESS } from "@/services/reports/reports-api.constants";
import { storeQuery } from "@/services/user-configuration/store.get";
import { storeClient } from "@/services/user-configuration/store.instance";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as aiAgent from "../ai-agent/ai-agent.route";
import * as scheduled from "../exports/scheduled-exports.route";
import * as send from "../exports/send-export.route";
import * as breakdown from "../metrics-breakdown/metrics-breakdown.route";
import * as overview from "./overview.route";

/**
 * Keys are paths below `/reports`, so "exports/send" is mounted at `/reports/exports/send`. The
 * routes are mounted together because some tests end on another screen than the one they opened,
 * for example from an overview tile to the AI agent report.
 */
const ROUTES = Object.entries({
  overview,
  "ai-agent": aiAgent,
  "metrics-breakdown": breakdown,
  "exports/send": send,
  "exports/scheduled": scheduled,
}).map(([path, module]) => routeOf(`/reports/${path}`, module));

/**
 * `path` has no leading slash and may carry a query string.
 */
const open = (path: string, width?: number) => renderScreen(ROUTES, { at: `/reports/${path}`, width });
/**
 * `exact` matters because names otherwise match by substring, ignoring case.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const heading = (name: string) => page.getByRole("heading", { name, exact: true });
/**
 * `hasText` matches any part of the tile's text, so a title must be specific enough to leave one
 * tile.
 */
const tile = (title: string) => page.getByTestId("widget-box").filter({ hasText: title });
/**
 * A locator is resolved at each use, so it can be declared before a dialog exists.
 */
const dialog = page.getByRole("dialog");

/**
 * The option is looked up on the whole page, not inside the combobox. Both names match by
 * substring, so part of a label is enough.
 */
async function pick(field: string, option: string) {
  await page.getByRole("combobox", { name: field }).click();
  await page.getByRole("option", { name: option }).click();
}

/**
 * `row` is any distinctive part of the row's accessible name, such as its frequency.
 */
async function chooseAction(row: string, action: string) {
  await page.getByRole("row", { name: row }).getByRole("button", { name: "More actions" }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

// Covers three ways to activate a tile: its information button, a click with Control held and the
// Enter key.
test("a tile opens its report with the overview's range, but its information button doesn't", async () => {
  await open("overview?range=custom&range_from=2026-03-01&range_to=2026-03-10&timezone=Asia/Tokyo");
  const analytics = recordAnalytics();
  // The stub records the URLs and keeps real windows from opening. It is restored when the test
  // ends, so later tests get the real function.
  const openWindow = vi.spyOn(window, "open").mockReturnValue(null);
  onTestFinished(() => openWindow.mockRestore());
  // A tile without a report has no role, so it isn't announced as something to activate.
  await expect.element(tile("Total chat duration")).not.toHaveAttribute("role");

  // Were this click to reach the tile, it would count as a tile click too, and the single
  // analytics entry expected below would fail.
  await button("About AI chats").click();
  await tile("AI chats").click({ modifiers: ["Control"] });
  // The overview's `range_from` and `range_to` arrive as `from` and `to`. Decoding makes the slash
  // in the time zone comparable.
  expect(openWindow.mock.calls.map(([url]) => decodeURIComponent(String(url)))).toEqual([
    `${location.origin}/app/reports/ai-agent?timezone=Asia/Tokyo&from=2026-03-01&to=2026-03-10`,
  ]);
  expect(analytics("reportsOverviewTileClicked")).toMatchObject([{ report_name: "total_chats" }]);

  // Without a modifier the report opens in the same window, so its heading appears on this page.
  (tile("AI resolution rate").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(heading("AI Agent performance")).toBeVisible();
  await expect.element(page.getByText("Automate customer support")).toBeVisible();
  await expect.element(page.getByText("See solved chats")).not.toBeInTheDocument();
});

test("every tile that has a report links to it", async () => {
  await openWorkspace({ history: true });
  await open("overview");
  // The links below are read from the DOM once, without retrying, so the tiles have to be there
  // first.
  await expect.element(tile("Top chat topics")).toHaveAttribute("data-link", "/reports/chat-topics");
  const links = [...document.querySelectorAll<HTMLElement>("[data-link]")].map(({ dataset }) => dataset.link ?? "");
  // Cutting from the first "=" turns a link such as `/reports/chat-topics?id=x` into
  // `chat-topics?id`, so links to single topics collapse into one entry of the set.
  expect(new Set(links.map((link) => link.replace("/reports/", "").replace(/=.*/, "")))).toEqual(
    new Set([
      ...["total-cases", "total-chats", "chat-topics", "chat-topics?id", "ecommerce/all-sales"],
      ...["ai-agent", "ecommerce/ai-agent-sales", "visitor-funnel", "customers/leads-conversion"],
      ...["chat-response-times", "missed-chats", "customers/queued-customers"],
      ...["new-tickets", "solved-and-closed", "satisfaction", "first-response-time", "resolution-time"].map(
        (slug) => `tickets/${slug}`,
      ),
    ]),
  );
});

// Each row holds the path, the second part of the query key and a text that shows the data has
// arrived.
test.each([
  ["overview", "dashboard-overview", "Total chat duration"],
  ["metrics-breakdown", "metrics-breakdown", "Manual chats"],
])("%s isn't fetched again under the reader when the window regains the focus", async (path, key, text) => {
  await open(path);
  await expect.element(page.getByText(text, { exact: true })).toBeVisible();
  const [query] = queryClient()
    .getQueryCache()
    .findAll({ predicate: ({ queryKey }) => queryKey[1] === key });
  // Dating the data back to twice its stale time makes it old enough to refetch on focus; fresh
  // data would stay idle anyway and prove nothing.
  query?.setState({ dataUpdatedAt: Date.now() - 2 * REPORT_FRESHNESS.staleTime });
  query?.onFocus();
  // A refetch would show as "fetching" at once. If no query was found, the value is undefined and
  // the test fails as well.
  expect(query?.state.fetchStatus).toBe("idle");
});

test("the overview and the AI agent report warn while no AI agent accepts chats", async () => {
  await open("overview");
  const analytics = recordAnalytics();
  const banner = page.getByText("AI Agent isn't accepting chats.");
  await expect.element(tile("AI chats")).toBeVisible();
  // The agents are loaded before the banner's absence is checked; otherwise it could be missing
  // only because nothing is known yet.
  const ids = await aiAgentsQuery.ensure();
  await expect.element(banner).not.toBeInTheDocument();

  // Each agent is switched off on the server and in the cached query, so the open screen sees the
  // change without a reload.
  for (const id of ids) {
    await unwrap(aiAgentsClient().updateStatus({ id, enabled: false }));
    aiAgentQuery.update(id, (agent) => ({ ...agent, enabled: false }));
  }
  await expect.element(banner).toBeVisible();
  await page.getByRole("region", { name: "AI Agent" }).getByRole("button", { name: /close/i }).click();
  await expect.element(banner).not.toBeInTheDocument();
  expect(analytics("reportsBannerAction")).toMatchObject([{ banner_action_name: "dismiss" }]);

  // Dismissing the banner on the overview doesn't silence the warning on the AI agent report.
  await tile("AI chats").click();
  await expect.element(heading("AI Agent performance")).toBeVisible();
  await expect.element(page.getByText(/AI Agent.* accepting chats\.$/)).toBeVisible();
});

test("a failed save of the layout keeps the change, and the next save follows it", async () => {
  await open("overview");
  // Takes the button inside the section's heading, whose `aria-expanded` tells whether the section
  // is open.
  const toggle = (name: string) => page.getByRole("heading", { name, exact: true }).getByRole("button");
  await expect.element(toggle("Leads")).toBeVisible();
  // A toggle does nothing until the store has loaded, so the test waits for it before clicking.
  await storeQuery.ensure();
  const { KEY_ID } = getStoreKeys().REPORTS.OVERVIEW.SECTIONS;
  // Only the first matching write fails: the one for "Leads". The one for "General" goes through.
  await sandbox.setFaults({ fail: [{ match: KEY_ID, status: 400, times: 1 }] });
  await toggle("Leads").click();
  await toggle("General").click();
  await expect.element(toggle("Leads")).toHaveAttribute("aria-expanded", "false");
  // The second save carries the change that failed. "General" is `top-features`, and it comes
  // first although it was clicked last, because collapsed ids are saved in the default section
  // order.
  await expect
    .poll(async () => JSON.stringify(await storeClient().get()))
    .toContain('"collapsed":["top-features","leads"]');
});

test("the custom range button opens and closes the calendar, and a narrow window lists the presets in it", async () => {
  await open("overview");
  const calendar = page.getByRole("dialog", { name: "Date range" });
  await button("Choose custom date range").click();
  await expect.element(calendar).toBeVisible();
  await button("Choose custom date range").click();
  await expect.element(calendar).not.toBeInTheDocument();

  // At this width the preset buttons give way to options inside the calendar.
  await page.viewport(800, 800);
  await expect.element(button("Last 7 days")).not.toBeInTheDocument();
  await button("Choose custom date range").click();
  await page.getByRole("option", { name: "Last 90 days" }).click();
  // The window is widened again because the pressed state can only be read from the preset button.
  await page.viewport(1280, 800);
  await expect.element(button("Last 90 days")).toHaveAttribute("aria-pressed", "true");
});

// The fault has to be set before `open`, as the route's loader already requests the data.
test("a refused overview asks for access", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "data/dashboard", status: 403 }] });
  await open("overview");
  await expect.element(page.getByRole("button", { name: /access/i })).toBeVisible();
});

// The repeated `ai_agent` parameter must survive in full, next to the `automation_level` that the
// link adds itself.
test("the AI agent report's links keep the chosen agents", async () => {
  await open("ai-agent?ai_agent=a&ai_agent=b");
  await expect
    .element(page.getByRole("link", { name: "Open transferred chats report" }))
    .toHaveAttribute("href", "/app/reports/total-chats?ai_agent=a&ai_agent=b&automation_level=assisted");
});

// The redirect is recognised by the overview's heading.
test.each(["metrics-breakdown", "exports/scheduled"])("a plain agent is led from %s to the overview", async (path) => {
  await openWorkspace({ as: Teammate.Agent });
  await open(path);
  await expect.element(heading("Overview")).toBeVisible();
});

// Content and frequency together identify a schedule, so "Chats" with "Every Monday" collides with
// one that exists.
test("editing a schedule refuses a taken pair and no recipients, and a retry sends what is in the form", async () => {
  await open("exports/scheduled");
  await chooseAction("Every day", "Edit");
  await pick("Content", "Chats");
  await pick("Repeats", "Every Monday");
  await dialog.getByTestId("clear-picker-icon").click();
  // Emptying the recipients shows no error by itself; it appears on saving.
  await expect.element(page.getByText("Field can't be empty")).not.toBeInTheDocument();
  await button("Save changes").click();
  await expect.element(page.getByText("Field can't be empty")).toBeVisible();
  await expect.element(page.getByText("already exists")).toBeVisible();
  // Changing either half of the pair clears the conflict without another save.
  await pick("Content", "Teammates");
  await expect.element(page.getByText("already exists")).not.toBeInTheDocument();
  // The refused save must not have reached the server.
  expect(await sandbox.getPayloads("update_scheduled_export")).toEqual([]);

  await pick("Recipients", "Aisha");
  await userEvent.keyboard("{Escape}");
  await sandbox.setFaults({ fail: [{ match: "update_scheduled_export", status: 400, times: 1 }] });
  await button("Save changes").click();
  await expect.element(page.getByText("Encountered unexpected issue")).toBeVisible();
  // The format changes between the failure and the retry, so "Excel" in the row below shows that
  // the form's present values were sent, not the failed request again.
  await pick("File format", "Excel");
  await button("Try again").click();
  await expect.element(page.getByText("Report updated.")).toBeVisible();
  // `nth` counts from 0, so this is the third row on the page.
  await expect.element(page.getByRole("row").nth(2)).toHaveTextContent(/Teammates.*Monday.*aisha@.*Excel/);
  // The count shows that the edit replaced a schedule instead of adding one.
  await expect.element(heading("Recurring reports (3)")).toBeVisible();
});

test("an admin without tickets can't edit a report on tickets, and asks nothing of the help desk", async () => {
  await openWorkspace({ as: Teammate.Admin });
  const { account_id } = await accountQuery.ensure();
  await unwrap(accountsClient().setRoles(account_id, { roles: [{ product: "Fernholt", role: "norole" }] }));
  // The account was cached before its role changed. Without clearing the cache, the screen could
  // still work with the old role.
  queryClient().clear();
  await open("exports/scheduled");
  const row = page.getByRole("row", { name: "every month" });
  await expect.element(row).toHaveTextContent(Teammate.Admin);
  await row.getByRole("button", { name: "More actions" }).click();
  await expect.element(page.getByRole("menuitem", { name: "Edit" })).toHaveAttribute("aria-disabled", "true");
  // The teams endpoint isn't called at all, not merely refused.
  expect(await sandbox.getPayloads("fernholt/v1/teams")).toEqual([]);
});

test("a failed deletion can be retried, and the last one leaves the empty state", async () => {
  await open("exports/scheduled");
  await sandbox.setFaults({ fail: [{ match: "delete_scheduled_export", status: 400, times: 1 }] });
  // Only the first deletion meets the fault and needs a retry. The count falls from 2 to 1 to 0,
  // and waiting for it keeps the next round from starting before the row is gone.
  for (const [index, row] of ["Every day", "Every Monday", "every month"].entries()) {
    await chooseAction(row, "Delete");
    await button("Delete").click();
    if (index === 0) await button("Retry").click();
    await expect.element(heading(`Recurring reports (${2 - index})`)).toBeVisible();
  }
  await page.getByRole("link", { name: "Schedule recurring report" }).click();
  await expect.element(button("Schedule report")).toBeVisible();
});
