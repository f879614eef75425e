export const MESSAGING_ROUTING_CHANNELS = ["messenger", "whatsapp", "twilio", "sms", "instagram", "telegram"] as const;
export type MessagingRoutingChannel = (typeof MESSAGING_ROUTING_CHANNELS)[number];

/** The pages, numbers, accounts or bots of a rule. Each channel's service has its own field for them. */
export interface RoutingRuleAssets {
  phone_number_ids?: string[];
  assigned_fanpages?: { page_id: string }[];
  assigned_phone_numbers?: { id?: string; sid?: string }[];
  assigned_accounts?: { id: string }[];
  assigned_bots?: { bot_id: string | number }[];
}

export interface NewRoutingRule extends RoutingRuleAssets {
  name: string;
  group_id: number;
}

export interface RoutingRule extends NewRoutingRule {
  id: number;
}

export interface RoutingSettings {
  /** The team that gets the chats which no rule matches. */
  default_group_id: number;
}
