/*
 * Checks what becomes of two reply drafts when one ticket's draft is handed over to another: which
 * files and transaction are kept, whether the result is a note, and when the draft has to wait.
 * The first test passes plain objects to the joining function; the others fill the shared store,
 * hand the draft over and read the store again.
 */
import { beforeEach, expect, test } from "vitest";
import { useToastStore } from "@/design-system/toast/toasts";
import { isNote } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { joinDrafts } from "./join-drafts";
import { useReplyActivity } from "./reply-activity";
import { handOverDraft } from "./use-draft-handover";

// Resets this one store. The uploads live in another, so the cases that depend on them set them
// themselves.
beforeEach(() => useInboxTicketsStore.setState(useInboxTicketsStore.getInitialState()));

test("names the files that can't be sent along with those of the other draft", () => {
  const file = (name: string) => ({ name, url: `https://files.example/${name}` });
  const primary = { attachments: [file("offer.pdf")], transactionID: "1" };
  const merged = { attachments: [file("plan.pdf"), file("photo.png")], transactionID: "2" };
  // The first draft has a transaction, so its file and ID are kept, and the second's two files can
  // only be named.
  expect(joinDrafts(primary, merged)).toMatchObject(primary);
  expect(useToastStore.getState().toasts).toMatchObject([
    { content: "Add these files to your reply again: plan.pdf, photo.png" },
  ]);
});

test("a note that is only a file stays one when its ticket is merged", () => {
  const { setMessageBoxMode, setDraftAttachments } = useInboxTicketsStore.getState();
  setMessageBoxMode("merged", "note");
  setDraftAttachments("merged", [{ name: "claim.pdf", url: "https://files.example/claim.pdf" }]);
  handOverDraft("merged", "primary");
  // The whole record is compared, so the merged ticket must have no mode left either.
  expect(useInboxTicketsStore.getState().messageBoxMode).toEqual({ primary: "note" });
});

test.each([
  ["a note while a file is on its way to it", { primary: 1 }, true],
  ["a reply, also after it is sent", {}, false],
])("the empty box of a note that takes in a merged ticket's reply is %s", (_, uploads, isPrivate) => {
  const { setMessageBoxMode, setDraftMessage, clearDraft } = useInboxTicketsStore.getState();
  setMessageBoxMode("primary", "note");
  // An upload makes the empty box count as a note in use; without one, its note mode is a leftover
  // that must not turn the reply into a note.
  useReplyActivity.setState({ uploads });
  setDraftMessage("merged", [{ text: "Sorry" }]);
  handOverDraft("merged", "primary");
  expect(isNote(useInboxTicketsStore.getState(), "primary")).toBe(isPrivate);
  clearDraft("primary");
  expect(isNote(useInboxTicketsStore.getState(), "primary")).toBe(isPrivate);
});

test("a draft joins that of the primary ticket only once no reply is on its way, with which it would be cleared", () => {
  const { setDraftMessage, setRunningSend, clearDraft, getDraftMessage } = useInboxTicketsStore.getState();
  setDraftMessage("merged", [{ text: "Sorry" }]);
  setDraftMessage("primary", [{ text: "Hello" }]);
  setRunningSend("primary", { text: "Hello", isPrivate: false, startedAt: 0 });
  // Must leave the merged draft where it is, since the next line empties the primary one. The
  // second call then moves it, and "Sorry" arrives alone.
  handOverDraft("merged", "primary");
  clearDraft("primary");
  handOverDraft("merged", "primary");
  expect(getDraftMessage("primary")).toEqual([{ text: "Sorry" }]);
});
