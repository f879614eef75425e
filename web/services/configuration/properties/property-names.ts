/** The names of settings, by the namespace that holds them. */

/** Each is "1" when on. */
export const CorePropertyName = {
  CONTINUOUS_CHAT_WIDGET_ENABLED: "continuous_chat_widget_enabled",
  CUSTOMER_HISTORY_ENABLED: "customer_history_enabled",
  LEFT_MSG_MAILS: "left_msg_mails",
  OFFLINE_FORM_EXTERNAL_EMAIL_ENABLED: "offline_form_external_email_enabled",
} as const;

export const ChatsPropertyName = {
  /** True when on. */
  MANUAL_ROUTING: "manual_routing",
  TRANSFER_CHAT_AFTER_MIN: "transfer_chat_after_min",
  CHAT_INACTIVE_AFTER_MIN: "chat_inactive_after_min",
  ARCHIVE_CHAT_AFTER_MIN: "archive_chat_after_min",
  /** The team that gets the website chats which no routing rule matches. */
  DEFAULT_GROUP_ID: "default_group_id",
} as const;
export type ChatsPropertyName = (typeof ChatsPropertyName)[keyof typeof ChatsPropertyName];

export const GroupChatsPropertyName = {
  /** 1 when on. Without a value, and with -1, the setting of the whole workspace counts. */
  MANUAL_ROUTING: "manual_routing",
  FORWARD_TICKET_FORM_TO_FERNHOLT: "forward_ticket_form_to_fernholt",
  /** False lets a customer who responds to a campaign skip the pre-chat form. */
  PRECHAT_FORM_AFTER_CAMPAIGN: "prechat_form_after_campaign",
  NO_RESPONSE_FORM_ENABLED: "no_response_form_enabled",
  /** In minutes. */
  NO_RESPONSE_FORM_TIMEOUT: "no_response_form_timeout",
  OFFLINE_FORM_HIDDEN: "offline_form_hidden",
} as const;

export const DEFAULT_NO_RESPONSE_MINUTES = 2;

/** Team properties in the namespace of the agent application's client id. */
export const PrivacyNoticePropertyName = {
  ENABLED: "privacy_policy.enabled",
  TEXT: "privacy_policy.text",
} as const;

export const SmartActionsPropertyName = {
  /** More than 1 lets several campaigns run for one visitor. */
  GREETING_MAX_INVITES: "greeting_max_invites",
} as const;

/** In the namespace of the agent application's client id. */
export const AgentAppPropertyName = {
  CAMPAIGN_MIGRATION_DECIDED: "campaign_migration_decided",
  CURRENT_MIGRATION_BATCH: "current_migration_batch",
  MIGRATION_BATCH_NAME: "migration_batch_name",
} as const;

/** A workspace property in the namespace of this application's client id. */
export const IS_AUTO_ENRICHMENT_ENABLED = "IS_AUTO_ENRICHMENT_ENABLED";
