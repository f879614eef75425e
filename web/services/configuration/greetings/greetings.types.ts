/** Greetings: the messages that website visitors get when they match a campaign's rules. */

export type GreetingRuleType =
  | "custom_variable"
  | "url_funnel"
  | "visit_time_site"
  | "visit_time_page"
  | "url_current"
  | "url_visited"
  | "pages_view_number"
  | "url_referrer"
  | "geolocation"
  | "visits_number"
  | "search_keyword"
  | "ads_traffic"
  | "url_match_page_view_number"
  | "is_mobile";

/** The only operators that URL rules support. */
export type GreetingUrlOperator = "equals" | "doesnt_equal" | "contains" | "doesnt_contain";

export type GreetingRuleOperator =
  GreetingUrlOperator | "lower_than" | "lower_or_equal" | "greater_than" | "greater_or_equal";

export interface GreetingRule {
  id?: number;
  type: GreetingRuleType;
  /** How the rule joins the others. */
  condition: "and" | "or";
  operator: GreetingRuleOperator;
  /** Numbers too are written as text. */
  value: string;
  /** For the rules that name several URLs. */
  urls?: { url: string; operator: GreetingUrlOperator }[];
  /** For custom variables: the variable's name and the wanted value. */
  session_field?: Record<string, string>;
  /** The advertising platform, or "__intent" for a rule about the visitor's intent. */
  variable_name?: string;
  variable_value?: string;
}

export const CampaignUseCase = {
  WelcomeNewCustomers: "USE_CASE_WELCOME_NEW_CUSTOMERS",
  WelcomeReturningCustomers: "USE_CASE_WELCOME_RETURNING_CUSTOMERS",
  ConvertReturningCarts: "USE_CASE_CONVERT_RETURNING_CARTS",
  AnswerPurchaseQuestions: "USE_CASE_ANSWER_PURCHASE_QUESTIONS",
  HelpFindProducts: "USE_CASE_HELP_FIND_PRODUCTS",
  HelpCompareProducts: "USE_CASE_HELP_COMPARE_PRODUCTS",
  AnswerProductQuestions: "USE_CASE_ANSWER_PRODUCT_QUESTIONS",
  HelpChooseRightOption: "USE_CASE_HELP_CHOOSE_RIGHT_OPTION",
  ReinforceTrust: "USE_CASE_REINFORCE_TRUST",
  HelpCompleteAction: "USE_CASE_HELP_COMPLETE_ACTION",
  PreventCartAbandonment: "USE_CASE_PREVENT_CART_ABANDONMENT",
  PreventDropOff: "USE_CASE_PREVENT_DROP_OFF",
} as const;
export type CampaignUseCase = (typeof CampaignUseCase)[keyof typeof CampaignUseCase];

/** Flags are "1" or "0". */
export interface GreetingProperties {
  "greeting-message_text"?: string;
  /** `message_input` puts a field for a reply under the message. On update, null removes it. */
  addon?: "message_input" | "" | null;
  trigger_when_offline?: string;
  is_for_shopify_only?: string;
  is_ai_campaign?: string;
  use_case?: CampaignUseCase | "";
  /** Read where `use_case` is absent. */
  ai_campaign_use_case?: CampaignUseCase | "";
  /** The flow that created the greeting, when it wasn't the campaign editor. */
  created_via?: string;
  /** "1" is on, empty is off, and "false" means that there is no such rule. */
  is_exit_intent?: "1" | "" | "false";
}

export interface GreetingButton {
  postback_id: string;
  text: string;
  type: "message" | "phone" | "url" | "webview" | "postback" | "cancel" | "copy";
  value: string;
  role: "default" | "primary" | "danger";
  momentSize?: string;
}

export interface GreetingRichMessage {
  template_id: "cards" | "quick_replies";
  /** Only the first one is used. */
  elements: {
    title?: string;
    subtitle?: string;
    image?: { url: string; alternative_text?: string };
    buttons?: GreetingButton[];
  }[];
}

export type GreetingType = "normal" | "announcement";

export interface Greeting {
  id: number;
  name: string;
  group: number;
  active: boolean;
  /** Without a type it recurs, as `normal` ones do; an `announcement` is shown once. */
  type?: GreetingType;
  /** With six digits for the fraction of a second. On update an empty text clears the date. */
  active_from?: string;
  active_until?: string;
  rules: GreetingRule[];
  rich_message?: GreetingRichMessage;
  properties: GreetingProperties;
}

export type NewGreeting = Omit<Greeting, "id">;
