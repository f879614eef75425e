export const AiAgentSkillSlug = {
  TicketManagement: "ticket-management",
  TransferToHumanExpert: "transfer-to-human-expert",
  WelcomeMessage: "welcome-message",
  CustomerDataPrechat: "customer-data-prechat",
  DiscountCode: "discount-code",
  ShopifySalesAdvisor: "shopify-sales-advisor",
  SalesAdvisor: "sales-advisor",
  GetOrderStatus: "get-order-status",
} as const;
export type AiAgentSkillSlug = (typeof AiAgentSkillSlug)[keyof typeof AiAgentSkillSlug];

/** The store platforms that skills work with. */
export const AiAgentPlatform = { Shopify: "shopify" } as const;

/** Where an agent finds the products that it recommends. */
export const CatalogueSource = { ProductDirectory: "product-directory" } as const;

export interface AiAgentSkill {
  slug: AiAgentSkillSlug;
  enabled: boolean;
  settings?: Record<string, unknown>;
}

/** An automated agent that answers customers from the knowledge of the business. */
export interface AiAgentRecord {
  id: string;
  name: string;
  avatar: string | null;
  /** Takes chats. */
  enabled: boolean;
  created_at: string;
  tone_of_voice?: string;
  answer_length?: string;
  /** Empty for all languages. */
  language_codes: string[];
  teams: number[];
  custom_instructions?: string | null;
  custom_instructions_raw?: string | null;
  skills: Partial<Record<AiAgentSkillSlug, AiAgentSkill>>;
  /** Ids of the knowledge sources. */
  sources: string[];
  website_uuid: string | null;
  /** The bot that represents the agent in chats. */
  platform_bot_id: string;
  type: "User";
}

/** The agent as cached: it lists its skills, which are cached separately. */
export type AiAgent = Omit<AiAgentRecord, "skills"> & { skills: AiAgentSkillSlug[] };

export type AiAgentChanges = Pick<AiAgentRecord, "id"> &
  Partial<Omit<AiAgentRecord, "enabled" | "created_at" | "platform_bot_id">>;

export interface KnowledgeQuestionsRequest {
  agent_id: string;
}

/** Likely customer questions, for testing an agent. */
export interface SuggestedQuestions {
  questions: { question: string }[];
  /** The agent has at least one knowledge source. */
  has_sources: boolean;
  /** A source is still being learned, and may bring more questions. */
  is_syncing?: boolean;
}

/** A system agent of the product, such as the copilot. */
export interface InternalAgent {
  id: string;
  /** `one` is the copilot, `reply-suggestions` suggests replies. */
  agent_template: { name: string };
  /** Ids of the knowledge sources. */
  sources?: string[];
}

export interface AiAgentChatRequest {
  agent_id: string;
  chat_id: string;
  message: string;
  welcome?: boolean;
  attributes?: { name?: string; email?: string; timezone?: string };
  preview_context?: { app_section: string; is_preview: true };
}

/** A card as the AI service sends it. */
export interface AiAgentRichElement {
  title?: string;
  subtitle?: string;
  image?: { url?: string; alternative_text?: string; width?: number; height?: number };
  buttons?: {
    type: "message" | "webview" | "url" | "phone" | "copy" | "cancel" | "add_to_cart";
    text: string;
    value?: string;
    postback_id?: string;
    user_ids?: string[];
    role?: "primary" | "default" | "danger";
  }[];
  ecommerce?: {
    product_id: string;
    view_type: string;
    label?: string;
    options?: { option_id: string; label: string; price?: number | string; regular_price?: number | string }[];
    addons?: { addon_type: string; range_from?: number | string; range_to?: number | string; currency?: string }[];
  };
}

/** An event of the test chat's reply stream. */
export type AiAgentChatEvent =
  | { action: "response_started"; response_id: string }
  /** The next chunk of the reply. */
  | { action: "response_chunk"; response_id: string; text: string }
  | { action: "response_completed"; response_id: string; text: string }
  /** Cards and products that belong to the reply. */
  | { action: "rich_message"; response_id: string; elements: AiAgentRichElement[] }
  /** The agent can't reply; the stream ends. */
  | { action: "error"; response_id?: undefined; message: string };
