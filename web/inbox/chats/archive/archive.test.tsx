/*
 * Runs the archive's routes in a browser page against a sandbox that records request payloads and
 * can make chosen requests fail. Tests open a path, act through roles and labels as a user would,
 * then check the screen, the URL or the payloads. What follows an action is mostly polled, since
 * navigation and requests finish later. Faults stay set until they are replaced, so a test clears
 * them before it tries again.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import type { ListArchivesRequest } from "@/services/agent-chat/chat.types";
import { refreshArchives } from "@/services/agent-chat/chats/archives";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { openWorkspace, renderScreen, sandbox, waitForConnection } from "@/testing/render-screen";
import { SoldSectionEmptyState } from "./list/SoldSectionEmptyState";
import { archiveRoutes } from "./testing/archive-routes";

/**
 * An exact name keeps a button from being mistaken for one whose name merely contains it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const row = (name: string) => button(`Chat with ${name}`);
const open = (path: string, width?: number) => renderScreen(archiveRoutes, { at: `/inbox/${path}`, width });

// The overnight test replaces Date, and the tests after it need the real one.
afterEach(() => void vi.useRealTimers());

async function addFilter(name: string) {
  await button("Show filters").click();
  await page.getByRole("menuitemcheckbox", { name, exact: true }).click();
}

// Covers the whole life of a search: focus on arrival, the request, the marked match, and the way
// out of an empty result.
test("a search is sent once, trimmed, and marks its match; clearing it drops the filters too", async () => {
  const screen = await open("chats/archive?date_range=last_7_days&focus");
  await waitForConnection();
  await expect.element(row("Grace Bennett")).toBeVisible();
  await expect.element(page.getByPlaceholder("Search chats")).toHaveFocus();
  // A chat has opened by itself, which adds its id to the path. The pattern ends right after the
  // range, so "focus" must be gone from the URL by then.
  await expect.poll(screen.getUrl).toMatch(/archive\/\w+\?date_range=last_7_days$/);
  await page.getByPlaceholder("Search chats").fill(" sticky traps ");
  await expect.element(page.getByText("Chat 1")).toBeVisible();
  await expect.element(page.getByTestId("highlighted-text-part-archive-list")).toHaveTextContent("sticky traps");
  // Requests are picked by their text, which leaves out the list's first load without a query.
  const searches = (await sandbox.getPayloads("list_archives")).filter((body) =>
    JSON.stringify(body).includes("query"),
  );
  // An array has to match in length as well, so a second request with a query would fail here, as
  // would the untrimmed text.
  expect(searches).toMatchObject([{ filters: { query: "sticky traps" } }]);

  await page.getByPlaceholder("Search chats").fill("no such words");
  await expect.element(page.getByText("No chats found")).toBeVisible();
  // The first button of that name only empties the search box.
  await button("Clear search").last().click();
  await expect.element(page.getByPlaceholder("Search chats")).toHaveFocus();
  // No question mark at all means that the date range went together with the query.
  await expect.poll(screen.getUrl).not.toContain("?");
  await expect.element(page.getByRole("region", { name: "Applied filters" })).not.toBeInTheDocument();
});

test("chips write their filters to the URL, and one that gets no value goes away", async () => {
  // Starts from exact times, which must not survive the choice of a named period: the URL checked
  // below begins its query with date_range.
  const screen = await open("chats/archive?datetime_from=2020-01-01T00:00Z&datetime_to=2020-01-02T00:00Z");
  await addFilter("Date");
  await expect.element(page.getByRole("option", { name: "This month" })).toBeVisible();
  await page.getByRole("option", { name: "Last 7 days" }).click();
  await addFilter("Tag");
  await page.getByRole("option", { name: "Not tagged" }).click();
  // "Not tagged" excludes other tags, so picking "complaint" replaces it, and the URL ends up with
  // that one tag.
  await page.getByRole("option", { name: "complaint" }).click();
  // The tag list stays open for further choices and has to be closed by hand. Picking a date or a
  // rating closes its chip.
  await userEvent.keyboard("{Escape}");
  await addFilter("Rating");
  await page.getByRole("menuitemcheckbox", { name: "Rated bad", exact: true }).click();
  await addFilter("Country");
  await expect.element(page.getByRole("option", { name: "Albania" })).toBeVisible();
  // Closing the chip without a choice is what should remove it.
  await userEvent.keyboard("{Escape}");

  await expect.element(page.getByText("Chat 1")).toBeVisible();
  await expect.element(row("Paul Richter")).toBeVisible();
  // Decoding turns the escaped brackets of the tag parameter back into readable ones. The pattern
  // runs to the end, so a leftover country parameter would fail it.
  expect(decodeURIComponent(screen.getUrl())).toMatch(/\?date_range=last_7_days&tag\[\]=complaint&rate=rated_bad$/);
  await expect.element(page.getByRole("region", { name: "Applied filters" })).not.toHaveTextContent("Country");
});

test("the navigation leads back to the open chat, or else to the whole list", async () => {
  // Reads the path that the store remembers for the archive, so the test needs no navigation bar.
  const remembered = () => useInboxNavigationStore.getState().lastInboxSearchPath.chatsArchive;
  const screen = await open("chats/archive?date_range=last_7_days&focus");
  await expect.poll(remembered).toMatch(/archive\/\w+\?date_range=last_7_days$/);
  await screen.router.navigate("/inbox/chats/archive");
  // The bare path opens a chat again, and the remembered path has its id with an empty query.
  await expect.poll(remembered).toMatch(/archive\/\w+\?$/);
  await screen.router.navigate("/inbox/chats/archive?query=no such words");
  // Nothing matches this search, so there is no chat to return to. The path falls back to the
  // list, without the query that found nothing.
  await expect.poll(remembered).toBe("/inbox/chats/archive");
});

test("a typed span is applied only when it is valid, and takes the place of a named one", async () => {
  // A span of -1h equals the named "1 hour", so that option is selected at first.
  const screen = await open("chats/archive?date_from=-1h");
  await page.getByText("In the last 1 hour").click();
  const named = page.getByRole("option", { name: "1 hour" });
  await expect.element(named).toHaveAttribute("aria-selected", "true");
  // Zero is a number but not a valid span, so the field is marked.
  await page.getByLabelText("Amount").fill("0");
  await expect.element(page.getByLabelText("Amount")).toBeInvalid();
  await page.getByLabelText("Amount").fill("10");
  await expect.element(row("Grace Bennett")).toBeInTheDocument();
  // The unit is kept while the amount changes: -1h becomes -10h. No named span has ten hours, so
  // the option loses its selection.
  expect(screen.getUrl()).toContain("date_from=-10h");
  await expect.element(named).toHaveAttribute("aria-selected", "false");
});

test("a span can be typed as soon as the filter is added", async () => {
  const screen = await open("chats/archive?query=");
  await addFilter("Date");
  await page.getByRole("option", { name: "In the last" }).click();
  // Opening the panel already writes a span, before anything is typed.
  await expect.poll(screen.getUrl).toContain("date_from=-");
  await page.getByLabelText("Amount").fill("10");
  await expect.poll(screen.getUrl).toContain("date_from=-10");
});

test.each(["date_range=today", "date_from=-1h"])("a list of %s that stays open overnight moves on", async (period) => {
  const yesterday = Date.now() - MS_PER_DAY;
  // Only Date is replaced. Real timers keep running, or the polling and the requests would hang.
  vi.useFakeTimers({ now: yesterday, toFake: ["Date"] });
  // A narrow window opens no chat, whose details would search the archive, too.
  await open(`chats/archive?${period}`, 390);
  await expect.element(page.getByText(/^Chats? \d/)).toBeVisible();
  // Moves the clock on by a full day, back to about the real present.
  vi.setSystemTime(yesterday + MS_PER_DAY);
  // The page sees this event as a return to the tab, without the tab having been hidden.
  document.dispatchEvent(new Event("visibilitychange"));
  refreshArchives();
  // Takes the last request, since the ones before it still carry yesterday's range.
  const getFilters = async () =>
    ((await sandbox.getPayloads("list_archives")) as ListArchivesRequest[]).at(-1)?.filters;
  // Either period now has to start later than a day ago: at 15:00, today began 15 hours ago and
  // the span one hour ago. A missing start parses to NaN, which is not greater, so the poll goes
  // on.
  await expect.poll(async () => Date.parse((await getFilters())?.from ?? "")).toBeGreaterThan(yesterday);
  // A request without an end is open to the future. The year 9999 stands for that and passes.
  expect(Date.parse((await getFilters())?.to ?? "9999")).toBeGreaterThan(Date.now());
});

test("a failed search and a failed next page can be tried again", async () => {
  await open("chats/archive?query=Paul", 390);
  await expect.element(row("Paul Richter")).toBeVisible();
  await waitForConnection();
  // The fault has to be in place before the search is cleared, because clearing it sends the
  // request that should fail.
  await sandbox.setFaults({ fail: [{ match: "list_archives", status: 400 }] });
  await page.getByPlaceholder("Search chats").fill("");
  await expect.element(page.getByText("Couldn't load chats")).toBeVisible();
  await sandbox.setFaults({});
  await button("Try again").click();
  await expect.element(row("Grace Bennett")).toBeVisible();

  await sandbox.setFaults({ fail: [{ match: "list_archives", status: 400 }] });
  // The End key moves from the focused row to the end of the list, which asks for the next page.
  // The rows already loaded stay, so only the part for more chats reports the failure.
  row("Grace Bennett").element().focus();
  await userEvent.keyboard("{End}");
  await expect.element(page.getByText("Couldn't load more chats")).toBeInTheDocument();
  await sandbox.setFaults({});
  await button("Try again").click();
  await expect.element(page.getByText("Couldn't load more chats")).not.toBeInTheDocument();
  // A narrow window opens no chat by itself.
  await expect.element(button("Back to list")).not.toBeInTheDocument();
});

test("an archive without chats drops the default range and says that it is empty", async () => {
  await openWorkspace({ chats: 1 });
  // The range has to be the default one, as the loader checks for archived chats only then.
  const screen = await open("chats/archive?date_range=last_30_days#top");
  await expect.element(page.getByText("No archived chats")).toBeVisible();
  expect(screen.getUrl()).not.toContain("?");
});

test("Solved lists only what AI agents solved, and doesn't offer that filter", async () => {
  await open("ai-agents/solved?date_range=last_7_days");
  await expect.element(row("Noah Becker")).toBeVisible();
  await expect.element(page.getByText("Chats 2")).toBeVisible();
  await button("Show filters").click();
  await expect.element(page.getByRole("menuitemcheckbox", { name: "Rating" })).toBeVisible();
  // The section itself forces this filter, so offering it would let the agent contradict the list.
  await expect.element(page.getByRole("menuitemcheckbox", { name: "AI resolution" })).not.toBeInTheDocument();
});

test("a reopened chat turns the footer into the way to it", async () => {
  await open("chats/archive?query=Harry Collins");
  await expect.element(page.getByRole("heading", { name: "Harry Collins and Nora Lindqvist" })).toBeVisible();
  await button("Reopen").click();
  await expect.element(button("Go to chat")).toBeVisible();
});

test("an offline message has no footer", async () => {
  // The name finds one customer's chat, which opens by itself at this width.
  await open("chats/archive?query=Ingrid Solberg");
  await expect.element(page.getByTestId("chat-feed")).toHaveTextContent("gift card");
  await expect.element(page.getByLabelText("Ticket form")).toBeVisible();
  await expect.element(page.getByTestId("chat-footer")).not.toBeInTheDocument();
});

test("steps between a customer's threads, but not while searching", async () => {
  const screen = await open("chats/archive?query=Yusuf Demir");
  await expect.element(page.getByTestId("chat-feed")).toHaveTextContent("first new leaf");
  await expect.element(button("Previous thread")).not.toBeInTheDocument();
  await page.getByPlaceholder("Search chats").fill("");
  // Remembers the newest thread's path without its query, to compare with after going back one
  // thread and forward again.
  const newest = screen.getUrl().replace(/\?.*/, "");
  await button("Previous thread").click();
  await expect.element(page.getByTestId("chat-feed")).toHaveTextContent("north-facing");
  await button("Next thread").click();
  await expect.poll(screen.getUrl).toBe(newest);
});

test("Sold leads to connecting a store while sales aren't tracked", async () => {
  await openWorkspace();
  // With both requests failing, nothing can show that sales are tracked. The empty state is
  // rendered alone, without the archive's routes.
  await sandbox.setFaults({ fail: ["v1/ecommerce", "get_has_sales_events"].map((match) => ({ match, status: 500 })) });
  await renderScreen(<SoldSectionEmptyState headerComponent={null} />);
  await expect
    .element(page.getByRole("link", { name: "Connect your store" }))
    .toHaveAttribute("href", expect.stringContaining("/settings/websites"));
});
