/*
 * Checks which transaction IDs survive the limit of 50 for tickets without a draft.
 */
import { range } from "es-toolkit";
import { expect, test } from "vitest";
import { useInboxTicketsStore } from "./use-inbox-tickets-store";

test("keeps the transactions of drafts, and of other tickets only the newest", () => {
  const { setDraftMessage, setDraftTransactionID } = useInboxTicketsStore.getState();
  setDraftMessage("written", [{ text: "Hello" }]);
  for (const id of ["written", "seen", "seen again"]) setDraftTransactionID(id, "1");
  for (const number of range(48)) setDraftTransactionID(`ticket ${number}`, "1");
  // Setting "seen again" anew moves it to the end. "last" is then the 51st without a draft, so
  // "seen", now the oldest, drops out.
  for (const id of ["seen again", "last"]) setDraftTransactionID(id, "2");
  const ids = Object.keys(useInboxTicketsStore.getState().draftTransactionIDs);
  // The 50 without a draft, plus "written".
  expect(ids).toHaveLength(51);
  expect(ids).toEqual(expect.arrayContaining(["written", "seen again", "last"]));
  expect(ids).not.toContain("seen");
});
