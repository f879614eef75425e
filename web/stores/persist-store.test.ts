/*
 * Tests persisted stores the way several tabs and page loads use them, inside one process.
 * `openPage` loads a fresh copy of the module with its own store, while the copies share the
 * browser's storage. One copy hears of another's write when `notifyTabs` calls the captured
 * listeners, so each test decides whether a tab learns of it early, late or not at all.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";

interface Notes {
  color: string;
  drafts: Record<string, string>;
  outbox: Record<string, { id: string }[]>;
  selection: string[];
  page: string;
  isOpen: boolean;
}

const KEY = StorageKeys.STORES.INBOX_CHATS;
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? "null");

/** Creates the stores as a page load would. */
async function openPage() {
  // Without this, the import would return the cached module, and the new page would share the
  // state of the old one.
  vi.resetModules();
  const { claimStores, createPersistedStore } = await import("./persist-store");
  const useNotes = createPersistedStore<Notes>({
    name: "InboxChats",
    // The fields differ in how they are kept: `drafts` is personal, `page` is both persisted and
    // per tab, `selection` is per tab alone, and `isOpen` is in no list, so it must never be
    // saved.
    create: () => ({ color: "blue", drafts: {}, outbox: {}, selection: [], page: "", isOpen: false }),
    persisted: ["color", "drafts", "outbox", "page"],
    entryDepth: { outbox: 2 },
    personal: ["drafts"],
    perTab: ["selection", "page"],
  });
  useNotes.getState();
  return { claimStores, useNotes };
}

let storageListeners: ((event: { key: string }) => void)[] = [];
/**
 * Calls the writing tab's own listener too, which a browser would not do for a storage event.
 */
function notifyTabs(): void {
  for (const listener of storageListeners) listener({ key: KEY });
}

/**
 * The two tabs share one session storage here, unlike tabs in a browser, so what sets them apart
 * is the state in memory.
 */
async function openTwoTabs() {
  return [(await openPage()).useNotes, (await openPage()).useNotes] as const;
}

beforeEach(() => {
  vi.restoreAllMocks();
  storageListeners = [];
  vi.stubGlobal("addEventListener", (_: string, listener: () => void) => storageListeners.push(listener));
});

test("brings back the persisted fields on the next page and leaves the others at their defaults", async () => {
  const { useNotes } = await openPage();
  useNotes.setState({ color: "red", isOpen: true });

  const { useNotes: reopened } = await openPage();
  expect(reopened.getState()).toEqual({ color: "red", drafts: {}, outbox: {}, selection: [], page: "", isOpen: false });
});

test("writes once for a change of persisted fields and never for others", async () => {
  const { useNotes } = await openPage();
  const setItem = vi.spyOn(localStorage, "setItem");
  useNotes.setState({ isOpen: true });
  expect(setItem).not.toHaveBeenCalled();
  useNotes.setState({ color: "red", drafts: { T1: "Hello" } });
  expect(setItem).toHaveBeenCalledOnce();
});

test("drops what another account wrote, whether the store was made before or after the sign-in", async () => {
  const first = await openPage();
  first.claimStores({ accountId: "ann" });
  first.useNotes.setState({ color: "red", drafts: { T1: "Dear customer" } });

  const same = await openPage();
  same.claimStores({ accountId: "ann" });
  expect(same.useNotes.getState().drafts).toEqual({ T1: "Dear customer" });
  // The colour isn't personal and passes on to the next account, while the drafts vanish from the
  // state and from the storage.
  same.claimStores({ accountId: "ben" });
  expect(same.useNotes.getState()).toMatchObject({ color: "red", drafts: {} });
  expect(stored()).toMatchObject({ color: "red", accountId: "ben" });
  expect(stored().drafts).toEqual({});

  same.useNotes.setState({ drafts: { T2: "Hi" } });
  const later = await openPage();
  // Before any sign-in, the store shows the drafts of the last account, ben. The claim by ann then
  // drops them.
  expect(later.useNotes.getState().drafts).toEqual({ T2: "Hi" });
  later.claimStores({ accountId: "ann" });
  expect(later.useNotes.getState().drafts).toEqual({});
});

test("keeps a tab's own fields through a reload, until another account uses the tab", async () => {
  const first = await openPage();
  first.claimStores({ accountId: "ann" });
  first.useNotes.setState({ selection: ["T1"] });
  expect(stored()).toMatchObject({ accountId: "ann" });
  expect(stored()).not.toHaveProperty("selection");

  const reloaded = await openPage();
  expect(reloaded.useNotes.getState().selection).toEqual(["T1"]);
  reloaded.claimStores({ accountId: "ann" });
  expect(reloaded.useNotes.getState().selection).toEqual(["T1"]);
  // Ben's claim alone has to clear the tab's saved selection, since the page opened after it makes
  // no claim and must already find it empty.
  (await openPage()).claimStores({ accountId: "ben" });
  expect((await openPage()).useNotes.getState().selection).toEqual([]);
});

test("a new tab begins with what the last one wrote of a tab's own field, and no other tab takes it in", async () => {
  const [first, second] = await openTwoTabs();
  first.setState({ page: "/chats" });
  // One write changes both kinds of field: the first tab takes in the colour but stays on its own
  // page.
  second.setState({ page: "/tickets", color: "red" });
  notifyTabs();
  expect(first.getState()).toMatchObject({ page: "/chats", color: "red" });

  // Emptying the session storage turns the next page into a new tab, which falls back to the last
  // page written, "/tickets".
  sessionStorage.clear();
  expect((await openPage()).useNotes.getState().page).toBe("/tickets");
});

test("keeps working when the storage is full", async () => {
  const { useNotes } = await openPage();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  // The failed write neither throws at the caller nor undoes the change in memory.
  useNotes.setState({ color: "green" });
  expect(useNotes.getState().color).toBe("green");
});

test("a tab writes only the entries that it changed, even before it is notified of the other tab's", async () => {
  const [first, second] = await openTwoTabs();
  first.setState({ drafts: { T1: "Sent soon" }, outbox: { T1: [{ id: "a" }] } });
  notifyTabs();
  first.setState({ color: "red", drafts: { T2: "Kept" }, outbox: { T1: [{ id: "a" }, { id: "b" }] } });
  // This tab still knows T1's draft and an outbox with just a. Compared with that, it has added T3
  // and removed a. So the draft that the first tab deleted doesn't come back, and b, which this
  // tab never saw, stays. The outbox is compared one level deeper because of its `entryDepth` of
  // 2.
  second.setState({ drafts: { T1: "Sent soon", T3: "New" }, outbox: {} });

  const expected = { color: "red", drafts: { T2: "Kept", T3: "New" }, outbox: { T1: [{ id: "b" }] } };
  expect((await openPage()).useNotes.getState()).toMatchObject(expected);
  notifyTabs();
  expect([first.getState(), second.getState()]).toMatchObject([expected, expected]);
});

test("takes in another tab's change without writing it back or touching other fields", async () => {
  const [first, second] = await openTwoTabs();
  second.setState({ outbox: { T1: [{ id: "a" }] } });
  const { outbox } = second.getState();
  first.setState({ drafts: { T1: "Hello" } });
  const setItem = vi.spyOn(localStorage, "setItem");
  notifyTabs();
  expect(second.getState().drafts).toEqual({ T1: "Hello" });
  // The very same object, so a component that selects the outbox has no reason to render again.
  expect(second.getState().outbox).toBe(outbox);
  expect(setItem).not.toHaveBeenCalled();
});

test("repeats a write that another tab overwrote in the same instant, however late it notices", async () => {
  const [first, second] = await openTwoTabs();
  first.setState({ drafts: { T1: "First" } });
  // The second tab's process hasn't received that write yet.
  localStorage.removeItem(KEY);
  second.setState({ drafts: { T2: "Second" } });
  // A minute passes before the first tab notices, so the repeat can't depend on the write being
  // recent.
  vi.spyOn(Date, "now").mockReturnValue(Date.now() + 60_000);
  notifyTabs();
  const both = { T1: "First", T2: "Second" };
  expect([stored().drafts, first.getState().drafts, second.getState().drafts]).toEqual([both, both, both]);
});

test("a guest neither sees nor changes what the device keeps for its owner", async () => {
  const owner = await openPage();
  owner.claimStores({ accountId: "ann" });
  owner.useNotes.setState({ color: "red", drafts: { T1: "Ann's" } });

  const guest = await openPage();
  guest.claimStores({ accountId: "ben", isGuest: true });
  expect(guest.useNotes.getState()).toMatchObject({ color: "red", drafts: {} });
  guest.useNotes.setState({ drafts: { T2: "Ben's" } });
  // The notification must neither bring in Ann's draft nor remove the guest's own, which exists
  // only in this page's memory.
  notifyTabs();
  expect(guest.useNotes.getState().drafts).toEqual({ T2: "Ben's" });
  expect(stored()).toMatchObject({ accountId: "ann", drafts: { T1: "Ann's" } });
});

test("a tab of the previous account neither sees nor changes the new account's entries", async () => {
  // Both pages are open before anyone signs in, so Ann's tab is still alive when Ben's claim takes
  // over the storage.
  const [ann, ben] = [await openPage(), await openPage()];
  ann.claimStores({ accountId: "ann" });
  ben.claimStores({ accountId: "ben" });
  ben.useNotes.setState({ drafts: { T1: "Ben's" } });
  ann.useNotes.setState({ drafts: { T2: "Ann's" } });
  notifyTabs();
  expect(ann.useNotes.getState().drafts).toEqual({ T2: "Ann's" });
  expect(stored().drafts).toEqual({ T1: "Ben's" });
});

test("a repeated write leaves an entry alone that the other tab has changed since", async () => {
  const [first, second] = await openTwoTabs();
  first.setState({ drafts: { T1: "Dear" } });
  localStorage.removeItem(KEY);
  second.setState({ drafts: { T1: "Dear Ann" } });
  // The first tab finds T1 with a text other than its own. That counts as a later change and not
  // as a lost write, so it adopts "Dear Ann" instead of repeating "Dear".
  notifyTabs();
  expect([stored().drafts, first.getState().drafts]).toEqual([{ T1: "Dear Ann" }, { T1: "Dear Ann" }]);
});
