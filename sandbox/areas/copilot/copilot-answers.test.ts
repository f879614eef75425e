/*
 * Runs answerQuestion on the sample workspace without a server, with Emma Wilson's chat as the
 * context. Each row pairs a question with a piece of the expected text, which pins down the kind
 * of answer that a wording leads to.
 */
import { expect, test } from "vitest";
import { createBackend } from "../../core/backend";
import { idFrom } from "../../core/ids";
import { AREA_STATES } from "../all-areas";
import { findCustomer } from "../chats/stored-chat";
import { answerQuestion } from "./copilot-answers";

const { workspace } = createBackend(AREA_STATES);
const chat = workspace.chats.get(idFrom("chat Emma Wilson"));
const customer_id = (chat && findCustomer(chat)?.id) ?? "";

// The row about the minimum order has the word "order" but neither a number nor a mention of the
// customer, so it must fall through to the knowledge.
test.each([
  ["Summarize this chat", "The customer began with"],
  ["How should I reply?", "You could reply"],
  ["Tell me about this customer", "about **Emma Wilson**"],
  ["What has this customer ordered?", "has placed 3 orders"],
  ["What has Emma ordered so far?", "has placed 3 orders"],
  ["Where is order 99999?", "no order with the number 99999"],
  ["What is the minimum order?", "I found nothing"],
  ["Where is order #48190?", "1 × Monstera deliciosa"],
  ["Does she have any open tickets?", "1 ticket: "],
  ["whats her email", "emma.wilson@example.com"],
  ["Can customers return a plant?", "within 30 days"],
  ["How do I cancel an order?", "I can also summarize"],
])('answers "%s"', (message, text) => {
  const context = { entity_mode: "chat", context_id: chat?.id ?? "", customer_id, page: "" } as const;
  expect(answerQuestion(workspace, { message, context }).text).toContain(text);
});
