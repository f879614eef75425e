/*
 * Holds the state behind the form's filter controls and turns it into the filters sent with a new
 * webhook. A filter is sent only if the trigger allows its kind, it is switched on and it has
 * something to say. Values of filters that are off may therefore stay in the state without being
 * sent.
 */
import {
  ChatPresenceFilterKey,
  type WebhookAuthorType,
  WebhookFilterKind,
  type WebhookFilters,
} from "@/services/configuration/webhooks/webhooks.types";

/** Where a chat came from, in the form's order. */
export const SOURCE_TYPES = [
  { key: "website", name: "Website widget" },
  { key: "whatsapp", name: "WhatsApp" },
  { key: "messenger", name: "Messenger" },
  { key: "instagram", name: "Instagram" },
  { key: "telegram", name: "Telegram" },
  { key: "twilio", name: "Twilio" },
  { key: "sms", name: "SMS" },
] as const;
/**
 * Derived from the list, so a source added there becomes a valid key of sourceTypes as well.
 */
type SourceType = (typeof SOURCE_TYPES)[number]["key"];

/** The form's filter controls, which keep their values while they are switched off. */
export interface WebhookFilterState {
  authorTypeEnabled: boolean;
  authorType: WebhookAuthorType;
  sourceTypeEnabled: boolean;
  /**
   * A missing key means the same as false.
   */
  sourceTypes: Partial<Record<SourceType, boolean>>;
  onlyMyChats: boolean;
  chatPresenceEnabled: boolean;
  chatPresenceMyBots: boolean;
  /**
   * May contain blanks or surrounding spaces; they are removed when the filters are built.
   */
  chatPresenceUserIds: string[];
  /** Leaves the chats of these people out, instead of the others. */
  chatPresenceUseExclude: boolean;
}

/**
 * One shared object, used as the first state and for each reset, so it must not be changed in
 * place.
 */
export const NO_FILTERS: WebhookFilterState = {
  authorTypeEnabled: false,
  authorType: "customer",
  sourceTypeEnabled: false,
  sourceTypes: {},
  onlyMyChats: false,
  chatPresenceEnabled: false,
  chatPresenceMyBots: false,
  chatPresenceUserIds: [],
  chatPresenceUseExclude: false,
};

/**
 * Gives an empty object, not undefined, when neither bots nor people are chosen; the caller checks
 * for that.
 */
function getChatPresence(state: WebhookFilterState): WebhookFilters["chat_presence"] {
  // Trimming has to come first, as " " would otherwise pass the Boolean check.
  const ids = state.chatPresenceUserIds.map((id) => id.trim()).filter(Boolean);
  const { MyBots, UserIds, Values, ExcludeValues } = ChatPresenceFilterKey;
  // The ids go under one of two keys, never both. With bots on and "nora" excluded, the result is
  // { my_bots: true, user_ids: { exclude_values: ["nora"] } }.
  return {
    ...(state.chatPresenceMyBots && { [MyBots]: true }),
    ...(ids.length > 0 && { [UserIds]: state.chatPresenceUseExclude ? { [ExcludeValues]: ids } : { [Values]: ids } }),
  };
}

/** The filters to register, of the kinds that the trigger allows; undefined for none. */
export function buildWebhookFilters(
  allowedKinds: readonly string[],
  state: WebhookFilterState,
): WebhookFilters | undefined {
  const allows = (kind: WebhookFilterKind) => allowedKinds.includes(kind);
  const filters: WebhookFilters = {};
  if (allows(WebhookFilterKind.AuthorType) && state.authorTypeEnabled) filters.author_type = state.authorType;
  if (allows(WebhookFilterKind.SourceType) && state.sourceTypeEnabled) {
    // Starts from SOURCE_TYPES to get a fixed order: ticking sms before whatsapp still gives
    // ["whatsapp", "sms"].
    const chosen = SOURCE_TYPES.map(({ key }) => key).filter((key) => state.sourceTypes[key]);
    // A source filter that is on with nothing ticked is left out, just as if it were off.
    if (chosen.length > 0) filters.source_type = chosen;
  }
  if (allows(WebhookFilterKind.OnlyMyChats) && state.onlyMyChats) filters.only_my_chats = true;
  if (allows(WebhookFilterKind.ChatPresence) && state.chatPresenceEnabled) {
    const presence = getChatPresence(state);
    if (presence && Object.keys(presence).length > 0) filters.chat_presence = presence;
  }
  // Undefined lets the caller leave the whole field out of the request.
  return Object.keys(filters).length > 0 ? filters : undefined;
}
