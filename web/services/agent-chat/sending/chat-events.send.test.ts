/*
 * Checks what the senders hand to the real-time client: the action's name, its payload and the
 * options. The client is mocked, so no socket is involved.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { partOf } from "@/testing/part-of";
import { sendChatMessageEvent, sendSneakPeekMulticast, sendSystemMessageEvent } from "./chat-events.send";

const send = vi.fn(async () => ({ event_id: "e1" }));
// This mock is hoisted above the imports, so it touches send only when agentChatRtm is called, by
// which time send exists.
vi.mock(import("../../realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));

// Clearing forgets the calls but keeps the answer e1. It returns the mock, which Vitest would run
// as a clean-up function if void didn't drop it.
beforeEach(() => void send.mockClear());

test("sends a message as typed, under the caller's request id", async () => {
  expect(await sendChatMessageEvent({ chatId: "c1", text: " hello ", requestId: "r1" })).toEqual({
    requestId: "r1",
    eventId: "e1",
  });
  // The request id travels twice, as the event's custom_id and in the options.
  expect(send).toHaveBeenCalledWith(
    "send_event",
    { chat_id: "c1", event: { type: "message", text: " hello ", visibility: "all", custom_id: "r1" } },
    { requestId: "r1" },
  );
});

test("marks formatted text", async () => {
  // No request id is passed, so one is generated and the test can only expect some string.
  await sendChatMessageEvent({ chatId: "c1", text: "**hello**", visibility: "agents", formatting: "commonmark" });
  const event = {
    type: "message",
    text: "**hello**",
    visibility: "agents",
    custom_id: expect.any(String),
    properties: { chats: { formatting: "commonmark" } },
  };
  expect(send).toHaveBeenCalledWith("send_event", { chat_id: "c1", event }, expect.anything());
});

test("sends no blank text, but a system line without any", async () => {
  expect(await sendChatMessageEvent({ chatId: "c1", text: "   " })).toBeUndefined();
  // Blank text is refused, whereas the omitted text further down defaults to an empty one and is
  // sent.
  await sendSystemMessageEvent({ chatId: "c1", text: "  ", systemMessageType: "transferred" });
  expect(send).not.toHaveBeenCalled();
  await sendSystemMessageEvent({ chatId: "c1", systemMessageType: "transferred" });
  const event = { type: "system_message", text: "", visibility: "agents", system_message_type: "transferred" };
  // A system message has no request id, so send gets just two arguments.
  expect(send).toHaveBeenCalledWith("send_event", { chat_id: "c1", event });
});

test("sends a typing preview to the given agents only", async () => {
  // The recipients are passed on as agent ids, and the thread, not the chat, is named in the
  // content.
  await sendSneakPeekMulticast({ threadId: "t1", isTyping: true, message: "Hel", recipients: ["mia@shop.test"] });
  expect(send).toHaveBeenCalledWith("multicast", {
    recipients: { agents: { ids: ["mia@shop.test"] } },
    content: { agent_message_sneak_peek: true, is_typing: true, thread_id: "t1", message: "Hel" },
  });
});
