/*
 * Checks which cached chats syncUnseenChats marks as stale. Each chat is put into the query cache
 * and returned as a summary, and the test then reads the invalidation flag of the chat's query.
 */
import { expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ME, sampleAgent, sampleMessage, sampleSummary } from "@/testing/sample-chats";
import { chatQuery } from "../agent-chat/chats/chat-records";
import { chatsKeys } from "../agent-chat/chats/chats.keys";
import { syncUnseenChats } from "./sync-unseen-chats";

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

/**
 * Leaving out writtenAt makes event undefined, so the summary gets a message entry without an
 * event.
 */
function cacheChat(id: string, writtenAt?: string) {
  const users = [sampleAgent(ME, { events_seen_up_to: "2026-03-01T10:00:00Z" })];
  const event = writtenAt && sampleMessage("e1", { created_at: writtenAt });
  chatQuery.set(id, { id, users });
  return sampleSummary(id, { users, last_event_per_type: { message: { event } } as never });
}

test("chats with unseen events go stale; an entry without an event is skipped", () => {
  useInboxChatsStore.setState({ currentlyDisplayedChat: { chatId: "displayed" } as never });
  // The agent has seen events up to 10:00:00. An event from that very second counts as seen, one
  // from 10:00:01 doesn't.
  const chats = [
    cacheChat("empty"),
    cacheChat("seen", "2026-03-01T10:00:00Z"),
    cacheChat("unseen", "2026-03-01T10:00:01Z"),
    cacheChat("displayed", "2026-03-01T10:00:01Z"),
  ];
  void syncUnseenChats(chats);
  const stale = chats.filter(({ id }) => queryClient().getQueryState(chatsKeys.getChat(id))?.isInvalidated);
  expect(stale.map(({ id }) => id)).toEqual(["unseen", "displayed"]);
});
