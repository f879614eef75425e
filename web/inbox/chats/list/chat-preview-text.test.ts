/*
 * Checks which event a chat's preview is taken from and whose words it counts as, by running
 * getChatPreview on sample summaries with a chosen last_event_per_type.
 */
import { expect, test, vi } from "vitest";
import { EventVisibility, type SystemEvent } from "@/services/agent-chat/chat.types";
import { ME, sampleMessage, sampleSummary } from "@/testing/sample-chats";
import { getChatPreview } from "./chat-preview-text";

// Any event that isn't a message has its author compared with the current agent, even if its text
// names nobody.
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

const summary = { status: "ok", version: 1, content: { summary_bullets: ["Asked about returns"] } };

// The second row's summary has failed and gives no text, so the search goes on to the older
// message m1.
test.each([
  ["messaging", "summary", { summary }, { text: "Asked about returns" }],
  ["messaging", "summary", { summary: { status: "error" } }, { text: "Text of m1" }],
  ["ticketing", "ticket_created", {}, { text: "Ticket created" }],
  ["ai_agents", "custom_skill_completed", { skillName: "Refunds" }, { text: "Skill Refunds - completed" }],
  ["omnichannel", "opted_out", {}, { text: "Customer opted out of text messages" }],
  ["cdp", "store_order_was_created", {}, { sale: { id: "e1" } }],
])("previews a newer event of %s, %s %o", (source, subtype, details, preview) => {
  const event = {
    id: "e1",
    type: "system",
    created_at: "2026-03-01T10:05:00Z",
    visibility: "agents",
    details: JSON.stringify(details),
    source,
    subtype,
  } as SystemEvent;
  // The thread id serves to look up a loaded copy of the event. The creation time isn't read, so
  // it can be empty.
  const thread = { thread_id: "c1-t1", thread_created_at: "" };
  const chat = sampleSummary("c1", {
    last_event_per_type: { message: { event: sampleMessage("m1"), ...thread }, system: { event, ...thread } },
  });
  // Matches the listed fields alone, so a row needn't mention authorId or isFormatted.
  expect(getChatPreview(chat)?.preview).toMatchObject(preview);
});

test("an internal note is nobody's answer to the customer", () => {
  const previewAuthor = (visibility: EventVisibility) => {
    const event = sampleMessage("m1", { author_id: ME, visibility });
    const message = { event, thread_id: "c1-t1", thread_created_at: "" };
    return getChatPreview(sampleSummary("c1", { last_event_per_type: { message } }))?.preview.authorId;
  };
  expect([EventVisibility.All, EventVisibility.Agents].map(previewAuthor)).toEqual([ME, undefined]);
});
