/*
 * Checks which filters are built from the form's state. Each row gives a name, the kinds that the
 * trigger allows, the changes to the default state and the expected result.
 */
import { expect, test } from "vitest";
import { buildWebhookFilters, NO_FILTERS, type WebhookFilterState } from "./webhook-filters";

/**
 * With every kind allowed, the outcome depends on the state alone.
 */
const ALL = ["chat_presence", "author_type", "source_type", "only_my_chats"];
/**
 * One id with spaces around it and one that is blank: the first is expected as "nora", the second
 * is dropped.
 */
const PRESENCE = { chatPresenceEnabled: true, chatPresenceUserIds: [" nora ", " "] };

test.each<[string, string[], Partial<WebhookFilterState>, object | undefined]>([
  ["nothing", ALL, { authorType: "agent", sourceTypes: { sms: true } }, undefined],
  [
    "kinds that the trigger lacks",
    ["author_type"],
    { onlyMyChats: true, authorTypeEnabled: true },
    { author_type: "customer" },
  ],
  [
    "sources in their own order",
    ALL,
    { sourceTypeEnabled: true, sourceTypes: { sms: true, whatsapp: true, telegram: false } },
    { source_type: ["whatsapp", "sms"] },
  ],
  ["no source at all", ALL, { sourceTypeEnabled: true, sourceTypes: { sms: false } }, undefined],
  ["blank people only", ALL, { chatPresenceEnabled: true, chatPresenceUserIds: [" "] }, undefined],
  ["people", ALL, PRESENCE, { chat_presence: { user_ids: { values: ["nora"] } } }],
  [
    "people to leave out, and bots",
    ALL,
    { ...PRESENCE, chatPresenceUseExclude: true, chatPresenceMyBots: true, onlyMyChats: true },
    { only_my_chats: true, chat_presence: { my_bots: true, user_ids: { exclude_values: ["nora"] } } },
  ],
])("filters by %s", (_, allowed, changes, expected) => {
  // Rows name only what differs from NO_FILTERS, so filters they don't mention are switched off.
  expect(buildWebhookFilters(allowed, { ...NO_FILTERS, ...changes })).toEqual(expected);
});
