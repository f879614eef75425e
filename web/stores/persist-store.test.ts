import { beforeEach, expect, test, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";

interface Notes {
  color: string;
  drafts: Record<string, string>;
  isOpen: boolean;
}

const KEY = StorageKeys.STORES.INBOX_CHATS;
const stored = () => JSON.parse(localStorage.getItem(KEY) ?? "null");

/** The stores as a fresh page makes them. */
async function openPage() {
  vi.resetModules();
  const { claimStores, createPersistedStore } = await import("./persist-store");
  const useNotes = createPersistedStore<Notes>({
    name: "InboxChats",
    create: () => ({ color: "blue", drafts: {}, isOpen: false }),
    persisted: ["color", "drafts"],
    personal: ["drafts"],
  });
  return { claimStores, useNotes };
}

beforeEach(() => vi.restoreAllMocks());

test("brings back the persisted fields on the next page and leaves the others at their defaults", async () => {
  const { useNotes } = await openPage();
  useNotes.setState({ color: "red", isOpen: true });

  const { useNotes: reopened } = await openPage();
  expect(reopened.getState()).toEqual({ color: "red", drafts: {}, isOpen: false });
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
  first.claimStores("ann");
  first.useNotes.setState({ color: "red", drafts: { T1: "Dear customer" } });

  const same = await openPage();
  same.claimStores("ann");
  expect(same.useNotes.getState().drafts).toEqual({ T1: "Dear customer" });
  same.claimStores("ben");
  expect(same.useNotes.getState()).toMatchObject({ color: "red", drafts: {} });
  expect(stored()).toEqual({ color: "red", drafts: {}, accountId: "ben" });

  same.useNotes.setState({ drafts: { T2: "Hi" } });
  const later = await openPage();
  expect(later.useNotes.getState().drafts).toEqual({ T2: "Hi" });
  later.claimStores("ann");
  expect(later.useNotes.getState().drafts).toEqual({});
});

test("keeps working when the storage is full", async () => {
  const { useNotes } = await openPage();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  useNotes.setState({ color: "green" });
  expect(useNotes.getState().color).toBe("green");
});
