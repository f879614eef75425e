export const WebhookFilterKind = {
  AuthorType: "author_type",
  SourceType: "source_type",
  ChatPresence: "chat_presence",
  OnlyMyChats: "only_my_chats",
} as const;
export type WebhookFilterKind = (typeof WebhookFilterKind)[keyof typeof WebhookFilterKind];

export const ChatPresenceFilterKey = {
  MyBots: "my_bots",
  UserIds: "user_ids",
  Values: "values",
  ExcludeValues: "exclude_values",
} as const;

export type WebhookAuthorType = "customer" | "agent";

/** The event then only counts if all filters match. */
export interface WebhookFilters {
  author_type?: WebhookAuthorType;
  source_type?: string[];
  only_my_chats?: true;
  chat_presence?: { my_bots?: true; user_ids?: { values: string[] } | { exclude_values: string[] } };
}

export interface Webhook {
  id: string;
  /** The trigger's name. */
  action: string;
  url: string;
  description?: string;
  filters?: WebhookFilters;
  additional_data?: string[];
}

export interface NewWebhook extends Omit<Webhook, "id"> {
  description: string;
  /** Sent with every request, so that the receiver can tell it from a forged one. */
  secret_key: string;
  owner_client_id: string;
  type: "license";
}

/** What a webhook can wait for. */
export interface WebhookTrigger {
  action: string;
  filters?: string[];
  additional_data?: string[];
}

export const MAX_WEBHOOKS_PER_TRIGGER = 3;
