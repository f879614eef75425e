/*
 * Checks the two texts of an archive row: who is named and which message is shown. The first table
 * passes a thread with an optional search excerpt and walks the fallbacks from ticket form to
 * excerpt, summary, first message and placeholder. The second keeps the thread the same and varies
 * the visibility of the chat's users.
 */
import { expect, test } from "vitest";
import type { ArchivedChat, ChatEvent, Thread } from "@/services/agent-chat/chat.types";
import { getArchivedChatDigest } from "./archived-chat-digest";

const base = { id: "1", created_at: "2026-01-01T10:00:00Z", visibility: "all" } as const;
const plain: ChatEvent = { ...base, type: "message", text: "Hello" };
/**
 * Built on `plain`, so the two differ in the formatting property alone, which decides whether an
 * excerpt is treated as markdown.
 */
const formatted: ChatEvent = { ...plain, properties: { chats: { formatting: "commonmark" } } };
const ticketForm: ChatEvent = { ...base, type: "filled_form", form_id: "f", form_type: "ticket", fields: [] };
const HIT = "**a** <highlight>pot</highlight>";

test.each<[Partial<Thread>, string | undefined, string, string]>([
  [{ events: [plain, ticketForm] }, HIT, "Ticket form message", ""],
  [{ events: [formatted] }, HIT, "Unassigned", "a <highlight>pot</highlight>"],
  [{ events: [formatted, plain] }, HIT, "Unassigned", HIT],
  [
    { events: [plain], summary: { status: "ok", text: "Asked about pots" } },
    undefined,
    "Unassigned",
    "Asked about pots",
  ],
  [{ events: [plain], summary: { status: "error", text: "Oops" } }, undefined, "Unassigned", "Hello"],
  [{ events: [{ ...plain, author_id: "fern", text: "Hi!" }, plain] }, undefined, "Unassigned", "Hi!"],
  [{}, undefined, "Unassigned", "No messages"],
])("the row's texts, case %#", (thread, highlight, agentsToDisplay, messageToDisplay) => {
  // The empty user lists leave no agent to name, hence "Unassigned" in the cases without a ticket
  // form.
  const chat = { users: [], thread: { user_ids: [], ...thread } } as unknown as ArchivedChat;
  expect(getArchivedChatDigest(chat, highlight)).toMatchObject({ agentsToDisplay, messageToDisplay });
});

test.each([
  [{ nora: "all", tom: "agents", ivy: "all" }, "nora"],
  // She supervises the customer's next chat by now.
  [{ nora: "agents", tom: "agents", ivy: "all" }, "nora"],
])("a thread names who answered it, case %#", (visibilities, agentsToDisplay) => {
  const users = Object.entries(visibilities).map(([id, visibility]) => ({ type: "agent", id, visibility }));
  // Tom's part in the thread is a note with agents' visibility, and Ivy is missing from
  // `user_ids`, so neither may be named beside Nora.
  const note: ChatEvent = { ...plain, author_id: "tom", visibility: "agents" };
  const thread = { user_ids: ["nora", "tom"], events: [{ ...plain, author_id: "nora" }, note] };
  expect(getArchivedChatDigest({ users, thread } as unknown as ArchivedChat)).toMatchObject({ agentsToDisplay });
});
