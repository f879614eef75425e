import { expect, test } from "vitest";
import { useToastStore } from "@/design-system/toast/toasts";
import { joinDrafts } from "./join-drafts";

test("names the files that can't be sent along with those of the other draft", () => {
  const file = (name: string) => ({ name, url: `https://files.example/${name}` });
  const primary = { attachments: [file("offer.pdf")], transactionID: "1" };
  const merged = { attachments: [file("plan.pdf"), file("photo.png")], transactionID: "2" };
  expect(joinDrafts(primary, merged)).toMatchObject(primary);
  expect(useToastStore.getState().toasts).toMatchObject([
    { content: "Add these files to your reply again: plan.pdf, photo.png" },
  ]);
});
