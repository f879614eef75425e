import { expect, test } from "vitest";
import { mockService } from "@/testing/mock-service";
import { sampleSummary } from "@/testing/sample-chats";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, readChatList } from "../agent-chat/chats/chat-lists";
import { catchUpAfterStart } from "./catch-up";

test("a page that starts without chats on screen fetches them all, so that their events are announced", async () => {
  mockService({
    list_chats: ({ page_id }) => ({
      chats_summary: [sampleSummary(page_id ? "c2" : "c1")],
      found_chats: 2,
      next_page_id: page_id ? undefined : "second",
    }),
  });
  await catchUpAfterStart();
  expect(getListedChatIds(readChatList(ACTIVE_CHATS_REQUEST))).toEqual(["c1", "c2"]);
});
