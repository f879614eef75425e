/*
 * Checks with fake timers that a named conversation isn't restarted and that a new one replaces
 * what was shown or still pending.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createConversationPlayer, type PreviewMessage } from "./conversation-player";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function createControls() {
  const chat: string[] = [];
  const add = (text: string) => void chat.push(text);
  return {
    chat,
    // Empties the array in place, so `controls.chat` stays the list that the assertions read.
    flushChat: () => void chat.splice(0),
    sendCustomerMessage: add,
    sendHumanAgentMessage: (text: string, name: string) => add(`${name}: ${text}`),
    sendAgentMessage: add,
    sendImage: add,
    sendSystemMessage: add,
  };
}

const SALES: PreviewMessage[] = [
  { type: "text", author: "customer", text: "Is it in stock?" },
  { type: "text", author: "ai-agent", text: "Yes!" },
  { type: "text", author: "human-agent", text: "I'll pack it", authorName: "Ben" },
];
const SUPPORT: PreviewMessage[] = [{ type: "system", text: "Chat started" }];

test("a conversation plays on when a later step plays it too, and makes room for another one", () => {
  const player = createConversationPlayer();
  const controls = createControls();
  player.play(controls, SALES, { messagesId: "sales" });
  // The messages are due at 400, 1800 and 3200 ms, so two of the three have appeared by now.
  vi.advanceTimersByTime(2000);
  // The copied array shows that the name decides, not the identity of the list.
  player.play(controls, [...SALES], { messagesId: "sales" });
  expect(controls.chat).toEqual(["Is it in stock?", "Yes!"]);
  vi.runAllTimers();
  expect(controls.chat.at(-1)).toBe("Ben: I'll pack it");

  // Another name starts the same messages afresh, but the next call cancels them before any timer
  // fires.
  player.play(controls, SALES, { messagesId: "sales again" });
  player.play(controls, SUPPORT, { messagesId: "support" });
  vi.runAllTimers();
  expect(controls.chat).toEqual(["Chat started"]);
});
