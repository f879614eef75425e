/*
 * Browser tests of saved archive views, from creating one to updating, sharing and deleting it.
 * Many of them play a colleague by writing to the store through its client while a dialog or menu
 * is open, and then check how both sets of changes are merged. Results are read back from the
 * store as well as from the screen, and injected faults show that a failed request loses nothing.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createArchiveView, listArchiveViews } from "@/services/user-configuration/archive-views";
import { storeClient } from "@/services/user-configuration/store.instance";
import { getStoreKeys } from "@/services/user-configuration/store-utils";
import { renderDataHook } from "@/testing/render-data-hook";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { archiveRoutes } from "../testing/archive-routes";
import { useArchiveViews } from "./use-archive-views";

/**
 * Exact, because "Save" would otherwise also match "Save view".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Fetches the store anew, so the assertions see what was really saved and not what the cache
 * holds.
 */
const listStored = async (isShared: boolean) => listArchiveViews(await unwrap(storeClient().get()), isShared);

async function choose(menu: string, name: string) {
  await button(menu).click();
  await page.getByRole("menuitem", { name }).click();
}

/**
 * Starts from a private view with two filters. Waiting for a chat in the list makes sure that the
 * view has loaded before a test goes on.
 */
async function openView() {
  await openWorkspace();
  await createArchiveView({
    id: "v1",
    label: "Unhappy",
    isShared: false,
    filters: "rate=rated_bad&date_range=last_7_days",
  });
  const screen = await renderScreen(archiveRoutes, { at: "/inbox/chats/views/v1" });
  await expect.element(button("Chat with Paul Richter")).toBeVisible();
  return screen;
}

test("saves the filters without the search, keeps a view made elsewhere, and survives a failure", async () => {
  // The address carries a search and a date range, while the resolved status comes from the
  // section alone.
  await renderScreen(archiveRoutes, { at: "/inbox/ai-agents/solved?date_range=last_7_days&query=a" });
  await button("Save").click();
  await page.getByLabelText("Name").fill("   ");
  await expect.element(button("Save view")).toBeDisabled();
  await page.getByLabelText("Name").fill("Wins");
  // Written behind the open dialog's back. The save has to add its view next to this one and not
  // replace the entry with what the form knew.
  const value = { limiter: "10", views: { other: { label: "Elsewhere", filters: "replied=0" } } };
  await unwrap(storeClient().update({ keyId: getStoreKeys().INBOX.VIEWS.ARCHIVES.KEY_ID, value }));
  // Makes the first save fail. The dialog must stay open with its input, so that the same button
  // works once the fault is lifted.
  await sandbox.setFaults({ fail: [{ match: "/v1/store", status: 400 }] });
  await button("Save view").click();
  await expect.element(page.getByText("Couldn't create the view.")).toBeVisible();
  await sandbox.setFaults({});
  await button("Save view").click();

  await expect.element(page.getByRole("heading", { name: "Wins" })).toBeVisible();
  // No Save button means that the opened view holds the very filters the list is showing.
  await expect.element(button("Save")).not.toBeInTheDocument();
  // The search is gone, the section's resolved status has been written out, and the view made
  // elsewhere is still first.
  expect(await listStored(false)).toMatchObject([
    { label: "Elsewhere" },
    { label: "Wins", filters: "date_range=last_7_days&ai_resolution_status=resolved" },
  ]);
});

test("offers to update a view once its filters change", async () => {
  await openView();
  await expect.element(button("Save")).not.toBeInTheDocument();
  await button("Show filters").click();
  // Rating is already applied, so this click removes it.
  await page.getByRole("menuitemcheckbox", { name: "Rating" }).click();
  await choose("Save", "Update current view");
  await expect.element(page.getByText("View updated")).toBeVisible();
  await expect.element(button("Save")).not.toBeInTheDocument();
  // Only the date range is left of the two filters that the view began with.
  expect(await listStored(false)).toMatchObject([{ filters: "date_range=last_7_days" }]);
});

test("an update keeps the filters that a colleague has given the view meanwhile", async () => {
  await openView();
  await button("Show filters").click();
  await page.getByRole("menuitemcheckbox", { name: "Rating" }).click();
  const [view] = await listStored(false);
  if (!view) throw new Error("The view is missing.");
  const key = getStoreKeys().INBOX.VIEWS.ARCHIVES.KEY_ID;
  // The colleague keeps the rating and adds a country, after the agent has already taken the
  // rating off the list. Merging drops the rate, keeps the date range and adds the country.
  const theirs = { ...view, filters: "rate=rated_bad&date_range=last_7_days&country[]=PL" };
  await unwrap(storeClient().update({ keyId: key, value: { limiter: "10", revision: 2, views: { v1: theirs } } }));
  await choose("Save", "Update current view");
  await expect.element(page.getByText("View updated")).toBeVisible();
  // The country was never picked on this screen, so it can only appear if the list goes on to show
  // the merged view.
  await expect.element(page.getByRole("group", { name: "Country" })).toBeVisible();
  await expect.element(button("Save")).not.toBeInTheDocument();
  // Decoded because the brackets of country[] may be stored percent-encoded.
  expect((await listStored(false)).map(({ filters }) => decodeURIComponent(filters))).toEqual([
    "date_range=last_7_days&country[]=PL",
  ]);
});

test("sharing a view keeps the name and the filters that it has got elsewhere meanwhile", async () => {
  await openView();
  await choose("Manage view actions", "Edit view");
  // Only the switch is moved. The name stays untouched, so the colleague's name must win over the
  // one in the form.
  await page.getByRole("switch").click();
  const [view] = await listStored(false);
  const theirs = { ...view, label: "Theirs", filters: "replied=0" };
  const keyId = getStoreKeys().INBOX.VIEWS.ARCHIVES.KEY_ID;
  await unwrap(storeClient().update({ keyId, value: { limiter: "10", revision: 2, views: { v1: theirs } } }));
  await button("Update view").click();
  await expect.element(page.getByRole("heading", { name: "Theirs" })).toBeVisible();
  // The view has moved: the shared entry has it with the colleague's changes, and the private one
  // is empty.
  expect(await listStored(true)).toMatchObject([{ label: "Theirs", filters: "replied=0" }]);
  expect(await listStored(false)).toEqual([]);
});

test("a view that a colleague deletes while it is being renamed says so, and keeps the typed name", async () => {
  await openView();
  await choose("Manage view actions", "Edit view");
  const name = page.getByLabelText("Name");
  await name.fill("Mine");
  const keyId = getStoreKeys().INBOX.VIEWS.ARCHIVES.KEY_ID;
  // Stands for the deletion: the entry is now empty while the form still holds the typed name.
  await unwrap(storeClient().update({ keyId, value: { limiter: "10", revision: 2, views: {} } }));
  // As on coming back from another window.
  await queryClient().refetchQueries({ type: "active" });
  // The refetch has already taken the view out of the cache, yet the dialog has to stay open and
  // report the failure.
  await button("Update view").click();
  await expect.element(page.getByText("View not found")).toBeVisible();
  await expect.element(name).toHaveValue("Mine");
});

test("a view that a colleague shares shows when the list opens again", async () => {
  await openWorkspace();
  const first = await renderDataHook(useArchiveViews);
  await expect.poll(() => first.result.current.isLoading).toBe(false);
  // The list is closed before the colleague's change, so nothing on screen can pick it up until
  // the second render.
  await first.unmount();
  const views = { v2: { label: "Theirs", filters: "replied=0" } };
  const { KEY_ID: keyId } = getStoreKeys().INBOX.VIEWS.SHARED_ARCHIVES;
  await unwrap(storeClient().update({ keyId, value: { limiter: "10", views }, shared: true }));
  // Fakes only the date, so timers and polling go on as usual. Two minutes later the cached store
  // is old enough to be fetched again when the list opens.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 2 * MS_PER_MINUTE });
  onTestFinished(() => void vi.useRealTimers());
  const { result } = await renderDataHook(useArchiveViews);
  await expect.poll(() => result.current.views.map(({ label }) => label)).toContain("Theirs");
});

test("a view without chats only asks for other words after a search", async () => {
  // This workspace has no chats, so the view is empty whatever its filters are.
  await openWorkspace({ workspace: "new" });
  await createArchiveView({ id: "v1", label: "Unhappy", isShared: false, filters: "rate=rated_bad" });
  await renderScreen(archiveRoutes, { at: "/inbox/chats/views/v1" });
  await expect.element(page.getByText("No chats in this view")).toBeVisible();
  // Only now has the reader typed words that could be changed, so the hint about other words makes
  // sense.
  await page.getByRole("searchbox", { name: "Search chats" }).fill("refund");
  await expect.element(page.getByText("Try other words or fewer filters.")).toBeVisible();
});

test("sharing a view can't lose it, and deleting it leads back to the archive", async () => {
  const screen = await openView();
  await choose("Manage view actions", "Edit view");
  await page.getByRole("switch").click();
  // Fails just the requests that mention the shared entry, so the private one could still be
  // changed. If the private view were removed before the shared copy was written, it would be lost
  // here.
  await sandbox.setFaults({ fail: [{ match: getStoreKeys().INBOX.VIEWS.SHARED_ARCHIVES.KEY_ID, status: 400 }] });
  await button("Update view").click();
  await expect.element(page.getByText("Couldn't update the view.")).toBeVisible();
  // The private view has survived the failed move.
  expect(await listStored(false)).toHaveLength(1);
  await sandbox.setFaults({});
  await button("Update view").click();
  // The shared copy has an id of its own, so the address has to change. Waiting for that ensures
  // that the move is over before the store is read.
  await expect.poll(screen.getUrl).not.toContain("views/v1");
  const [shared] = await listStored(true);
  expect(screen.getUrl()).toContain(`views/${shared?.id}`);
  expect(await listStored(false)).toEqual([]);

  await choose("Manage view actions", "Delete view");
  await button("Delete view").click();
  // Deleting leads to the plain archive, since the address of the view has nothing left to show.
  await expect.poll(screen.getUrl).toContain("/inbox/chats/archive");
  expect(await listStored(true)).toEqual([]);
});

test("a view saved in Sold keeps its order timing", async () => {
  // The timing is set within the section, but the saved view opens outside it. The filter must
  // still be there, and an absent Save button shows that nothing was lost on the way.
  await renderScreen(archiveRoutes, { at: "/inbox/ai-agents/sold?order_timing=after_chat" });
  await button("Save").click();
  await page.getByLabelText("Name").fill("Late orders");
  await button("Save view").click();
  await expect.element(page.getByRole("heading", { name: "Late orders" })).toBeVisible();
  await expect.element(page.getByRole("group", { name: "Order timing" })).toBeVisible();
  await expect.element(button("Save")).not.toBeInTheDocument();
});
