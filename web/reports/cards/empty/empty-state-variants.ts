/*
 * Maps each situation in which a report has nothing to show to its texts and an optional next
 * step. Fragments and two small builders are reused across the entries, so variants that give the
 * same advice stay in step. The type of variant names is derived from the table's keys, and the
 * exported record gives each entry one common shape for lookups by name. Apart from one getter,
 * the paths are read once, while the module loads.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";

export interface EmptyStateAction {
  label: string;
  /** The `empty_state_action` of the analytics event. */
  name: string;
  to: string;
}

/**
 * Only the description is required. An entry without an action, such as `chatBased`, gives advice
 * and no next step.
 */
interface EmptyStateTexts {
  /** "Nothing to report in this period" by default. */
  title?: string;
  description: string;
  action?: EmptyStateAction;
}

/**
 * The destination is fixed, so the label and the event name are what tell these actions apart:
 * `get_more_chats_with_campaigns` and `set_up_campaign` both lead to the campaigns path.
 */
const toCampaigns = (label: string, name: string) => ({ label, name, to: AppPaths.customers.campaigns });
const GET_MORE_CHATS = toCampaigns("Get more chats with campaigns", "get_more_chats_with_campaigns");

const CHANGE_RANGE = { description: "Chat with customers or change the date range to see past data." };
export const CONNECT_CHANNELS_ACTION = {
  label: "Connect chat channels",
  name: "connect_chat_channels",
  to: SettingsPaths.CHANNELS,
};
/**
 * Used as it is for a conversion without visits, and spread under another title for the visitor
 * funnel. An edit here changes both.
 */
const CONNECT_CHANNELS = {
  description: "Connect chat channels to reach out to your customers.",
  action: CONNECT_CHANNELS_ACTION,
};
/**
 * Has no title of its own. Each queue variant adds one after the spread, because the default title
 * would not say that an empty queue is good news.
 */
const KEEP_IT_UP = { description: "Make sure to keep it up with the help of your AI Agent." };
const CREATE_FORMS = {
  description: "Create chat forms to gain data from your customers, or change the date range to see past data.",
};
/**
 * Takes the path as well, since the general, pre-chat and post-chat form settings are separate
 * destinations.
 */
const toForms = (label: string, name: string, to: string) => ({ label, name, to });
const ENGAGE_VISITORS = {
  description: "Set up a campaign to create more chances for conversations.",
  action: toCampaigns("Engage visitors with campaigns", "engage_visitors_with_campaigns"),
};

/**
 * `satisfies` checks each entry against the shape but keeps the literal keys, which the variant
 * type below needs. Annotating the constant as a record of strings would lose them, and a
 * misspelled variant would then compile.
 */
const VARIANTS = {
  chatBased: { description: "Chat with customers or change period to see data here." },
  totalCases: {
    description: "Chat with customers or forward emails as tickets to see data here.",
    action: { label: "See who's browsing", name: "see_who_is_browsing", to: AppPaths.customers.traffic },
  },
  leadsConversion: { ...CHANGE_RANGE, action: GET_MORE_CHATS },
  leadsConversionCampaigns: CHANGE_RANGE,
  leadsConversionNoVisits: CONNECT_CHANNELS,
  leadsConversionNoEngagedVisitors: ENGAGE_VISITORS,
  leadsConversionNoLeads: {
    description: "Gather customer contact information through chat forms.",
    action: toForms("Set up chat forms", "create_chat_forms", SettingsPaths.FORMS),
  },
  leadsConversionNoQualification: {
    title: "No qualified leads yet",
    description: "Identify your best leads and their conversion by adding customer fields.",
    action: { label: "Add customer fields", name: "set_up_qualification", to: AppPaths.settings.customerFields },
  },
  ticketBased: { description: "Forward emails as tickets or change the date range to see past data." },
  campaignConversion: {
    description: "Set up a campaign to start tracking conversions, or change the date range to see past data.",
    action: toCampaigns("Set up campaign", "set_up_campaign"),
  },
  aiAgent: {
    description: "Automate customer support and track how your AI Agent performs.",
    action: {
      label: "Set up AI Agent",
      name: "set_up_ai_agent",
      // The path depends on a flag, which can't be read while modules load.
      get to() {
        // Runs at each read of `to`. Spreading or copying this action reads it once and freezes
        // the path at that moment, so pass the object on by reference.
        return getAiAgentPaths().section;
      },
    },
  },
  queuedCustomers: { ...KEEP_IT_UP, title: "No customers waiting in this period" },
  leftTheQueue: { ...KEEP_IT_UP, title: "No customers left the queue in this period" },
  salesPlatform: {
    description: "Connect a sales platform to start tracking conversion from customer conversations.",
    action: { label: "Connect sales platform", name: "connect_sales_platform", to: SettingsPaths.WEBSITES },
  },
  campaignSelling: {
    description: "Start selling through conversations or change the date range to see past data.",
    action: GET_MORE_CHATS,
  },
  chatFormsPreChat: {
    ...CREATE_FORMS,
    action: toForms("Create pre-chat form", "create_pre_chat_form", SettingsPaths.FORMS_PRE_CHAT),
  },
  chatFormsPostChat: {
    ...CREATE_FORMS,
    action: toForms("Create post-chat form", "create_post_chat_form", SettingsPaths.FORMS_POST_CHAT),
  },
  visitorFunnel: { ...CONNECT_CHANNELS, title: "No chat channels connected" },
  visitorFunnelNoChats: { ...ENGAGE_VISITORS, title: "No chats yet" },
} satisfies Record<string, EmptyStateTexts>;

export type NoDataEmptyStateVariant = keyof typeof VARIANTS;

/**
 * The same object under a wider type, so the getter above stays live. Without the annotation,
 * `title` and `action` could not be read for an arbitrary variant, as some entries lack them.
 */
export const EMPTY_STATE_VARIANTS: Record<NoDataEmptyStateVariant, EmptyStateTexts> = VARIANTS;
