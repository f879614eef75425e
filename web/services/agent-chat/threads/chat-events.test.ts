/*
 * Checks the event predicates against a table of sample events. Each row lists every predicate
 * that should hold, so a predicate that wrongly accepts an event fails the test just as one that
 * wrongly rejects it does.
 */
import { expect, test } from "vitest";
import { sampleMessage } from "@/testing/sample-chats";
import type { ChatEvent } from "../chat.types";
import {
  hasAuthor,
  isCustomSkillEvent,
  isEcommerceRichMessage,
  isOmnichannelEvent,
  isStoreEvent,
  isTicketCreatedEvent,
  isVisibleToCustomer,
} from "./chat-events";

/**
 * Keyed by name so that a failing row shows which predicates differ. The expected names must
 * follow this order, since arrays are compared in order.
 */
const predicates = {
  hasAuthor,
  isCustomSkillEvent,
  isEcommerceRichMessage,
  isOmnichannelEvent,
  isStoreEvent,
  isTicketCreatedEvent,
  isVisibleToCustomer,
};

const base = { id: "e1", created_at: "", author_id: "a" };
const system = { ...base, type: "system" } as const;

// The last two rows share a subtype and differ in source, which shows that a custom skill event
// needs both to match.
test.each<[ChatEvent, (keyof typeof predicates)[]]>([
  [sampleMessage("e1"), ["hasAuthor", "isVisibleToCustomer"]],
  [sampleMessage("e1", { author_id: undefined, visibility: "agents" }), []],
  [
    { ...base, type: "rich_message", template_id: "ecommerce", elements: [] },
    ["hasAuthor", "isEcommerceRichMessage", "isVisibleToCustomer"],
  ],
  [{ ...base, type: "system_message", text: "", system_message_type: "rated" }, ["isVisibleToCustomer"]],
  [{ ...system, source: "omnichannel", subtype: "opted_in" }, ["isOmnichannelEvent", "isVisibleToCustomer"]],
  [{ ...system, source: "ticketing", subtype: "ticket_created" }, ["isTicketCreatedEvent", "isVisibleToCustomer"]],
  [{ ...system, source: "cdp", subtype: "store_order_was_created" }, ["isStoreEvent", "isVisibleToCustomer"]],
  [{ ...system, source: "ai_agents", subtype: "custom_skill_failed" }, ["isCustomSkillEvent", "isVisibleToCustomer"]],
  [{ ...system, source: "messaging", subtype: "custom_skill_failed" }, ["isVisibleToCustomer"]],
])("%o", (event, expected) => {
  // Returning an empty array drops the name, so only the predicates that hold remain.
  const names = Object.entries(predicates).flatMap(([name, holds]) => (holds(event) ? name : []));
  expect(names).toEqual(expected);
});
