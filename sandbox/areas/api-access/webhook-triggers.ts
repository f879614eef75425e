/*
 * Lists which events a webhook can be registered for, and which filters and extra data each one
 * accepts. The same table is sent to clients and used to check registrations, so an entry added
 * here takes effect in both.
 */
import type { WebhookTrigger } from "@/services/configuration/webhooks/webhooks.types";

/**
 * These names must equal the keys of the filter schema in the webhook endpoints. A trigger without
 * a list accepts no filters or no data at all.
 */
const CHAT_FILTERS = ["source_type", "only_my_chats", "chat_presence"];
const CHAT_DATA = ["customer", "tags"];

/** The events of the workspace that a webhook can wait for. */
export const WEBHOOK_TRIGGERS: WebhookTrigger[] = [
  { action: "incoming_chat", filters: CHAT_FILTERS, additional_data: CHAT_DATA },
  { action: "incoming_event", filters: ["author_type", ...CHAT_FILTERS], additional_data: CHAT_DATA },
  { action: "chat_deactivated", filters: CHAT_FILTERS, additional_data: CHAT_DATA },
  { action: "chat_access_updated", filters: CHAT_FILTERS },
  { action: "thread_tagged", filters: CHAT_FILTERS, additional_data: CHAT_DATA },
  { action: "thread_untagged", filters: CHAT_FILTERS, additional_data: CHAT_DATA },
  { action: "customer_updated" },
  { action: "routing_status_set" },
  { action: "agent_created" },
  { action: "agent_updated" },
  { action: "agent_deleted" },
  { action: "group_created" },
  { action: "group_updated" },
  { action: "group_deleted" },
  { action: "order_created" },
];
