import { expect, test } from "vitest";
import { useToastStore } from "@/design-system/toast/toasts";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { joinDrafts } from "./join-drafts";
import { handOverDraft } from "./use-draft-handover";

test("names the files that can't be sent along with those of the other draft", () => {
  const file = (name: string) => ({ name, url: `https://files.example/${name}` });
  const primary = { attachments: [file("offer.pdf")], transactionID: "1" };
  const merged = { attachments: [file("plan.pdf"), file("photo.png")], transactionID: "2" };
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
  expect(useInboxTicketsStore.getState().messageBoxMode).toEqual({ primary: "note" });
});

test("a draft joins that of the primary ticket only once no reply is on its way, with which it would be cleared", () => {
  const { setDraftMessage, setRunningSend, clearDraft, getDraftMessage } = useInboxTicketsStore.getState();
  setDraftMessage("merged", [{ text: "Sorry" }]);
  setDraftMessage("primary", [{ text: "Hello" }]);
  setRunningSend("primary", { text: "Hello", isPrivate: false, startedAt: 0 });
  handOverDraft("merged", "primary");
  clearDraft("primary");
  handOverDraft("merged", "primary");
  expect(getDraftMessage("primary")).toEqual([{ text: "Sorry" }]);
});
