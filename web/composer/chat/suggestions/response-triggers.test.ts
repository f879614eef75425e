/*
 * Checks which triggers a sequence of named events produces, and in which order.
 */
import { expect, test } from "vitest";
import type { ChatEvent } from "@/services/agent-chat/chat.types";
import { findTriggers } from "./response-triggers";

const EVENTS = {
  question: { type: "message", text: "Hi", author_id: "customer" },
  answer: { type: "message", text: "Hi", author_id: "agent" },
  note: { type: "message", text: "Hi", author_id: "agent", visibility: "agents" },
  bad: { type: "system_message", text: "", system_message_type: "rating.chat_rated", text_vars: { score: "bad" } },
} as const;

test.each<[(keyof typeof EVENTS)[], string[]]>([
  [
    ["question", "note"],
    ["customer-waiting", "chat-started"],
  ],
  [["question", "bad", "answer"], ["customer-idle"]],
  [
    ["question", "answer", "question", "bad"],
    ["customer-waiting", "rated-bad"],
  ],
])("%j triggers %j", (names, kinds) => {
  // An event's position is its time in seconds. In the last case the second question, at 2 s, is
  // due at 62 s, so it precedes the rating that came at 3 s.
  const events = names.map(
    (name, at): ChatEvent => ({ id: `${at}`, created_at: new Date(at * 1000).toISOString(), ...EVENTS[name] }),
  );
  expect(findTriggers(events, "customer").map(({ kind }) => kind)).toEqual(kinds.map((kind) => `event:${kind}`));
});
