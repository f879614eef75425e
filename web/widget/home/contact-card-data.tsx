/*
 * Builds the data behind a contact card: a face and name, one line of text, a button label and a
 * count of unseen messages. getContactCardData asks getContactChannels which ways of contact exist
 * and takes the face and text from the "mirrowe" feature, the main chat or the forms feature, in
 * that order. For the main chat it merges getShownAgent and getChatTeaserMessage, which both rest
 * on findLastSaid. The data is read from the store at the time of the call, and nothing is kept
 * between calls.
 */
import type { ReactNode } from "react";
import { offlineInformationText, queueMessageText } from "../chat/chat-status";
import { getCurrentAgent, getFeature, isFeatureEnabled, isFormDisplayed } from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import type { EventProperties, WidgetEvent, WidgetUser } from "../store/records.types";
import type { WidgetStore } from "../store/widget-store";
import { TextLink } from "../text/links";
import { MarkdownTemplate } from "../text/MarkdownTemplate";
import { getContactChannels } from "./contact-options";

const asTemplate = (template: string) => (
  <MarkdownTemplate template={template} preserveLists linkComponent={TextLink} />
);

/**
 * Undefined means the event has nothing to show, and findLastSaid skips such events. A rich
 * message yields the first non-empty of subtitle, title and text; the closing "|| undefined" turns
 * a result of "" or false into undefined.
 */
function describeEvent({ serverType, text = "", formatting, card }: EventProperties): ReactNode {
  if (serverType === "message") return formatting === "commonmark" ? asTemplate(text) : text;
  if (serverType === "file") return "Sent attachment";
  return (serverType === "rich_message" && (card?.subtitle || card?.title || text)) || undefined;
}

/** What the main chat's agent has said last. A form in their name says nothing. */
function findLastSaid(store: WidgetStore, agent: WidgetUser | undefined): WidgetEvent | undefined {
  // The search runs from the end, so it finds the latest event as long as getEvents lists the
  // oldest first.
  return store
    .getEvents(quintaroChatId)
    .findLast(({ author, properties }) => author === agent?.id && describeEvent(properties) !== undefined);
}

/** One line about the conversation: the last thing the agent said, or what the customer can expect. */
export function getChatTeaserMessage(store: WidgetStore): ReactNode {
  if (!isFeatureEnabled(store, "quintaroIntegration")) return null;
  const chat = store.getChat(quintaroChatId);
  // Being queued outranks anything the agent has said.
  if (chat?.properties.queued) return asTemplate(queueMessageText(store));

  const agent = getCurrentAgent(store, quintaroChatId);
  const isOnline = store.getApplicationState("availability") === "online";
  const lastSaid = findLastSaid(store, agent);
  // Old words are shown while the chat is active or the team is online. In a closed chat out of
  // hours the code falls through, and a known agent gives the welcome line with their name
  // instead.
  if (lastSaid && (chat?.active || isOnline)) return describeEvent(lastSaid.properties);

  if (agent || isOnline) return store.localize("welcome_to_chat", { agent: agent?.name ?? "" });
  // Reached with no agent and an availability other than "online".
  return asTemplate(
    isFormDisplayed(store, "ticket", quintaroChatId)
      ? store.localize("agents_not_available_continuous")
      : offlineInformationText(store),
  );
}

/** The main chat's agent, and when they last wrote. */
export function getShownAgent(store: WidgetStore) {
  const agent = getCurrentAgent(store, quintaroChatId);
  // The empty object lets the destructuring work when nothing has been said; the timestamp is then
  // undefined.
  const { timestamp: lastMessageTimestamp } = findLastSaid(store, agent) ?? {};
  return { agentName: agent?.name ?? "", avatarUrl: agent?.avatar ?? null, lastMessageTimestamp };
}

export interface ContactCardData {
  avatarUrl: string | null;
  agentName: string;
  message: ReactNode;
  lastMessageTimestamp?: number;
  ctaText: string;
  unseenMessagesCount: number;
}

export function getContactCardData(store: WidgetStore): ContactCardData | null {
  const { chat, forms, socials } = getContactChannels(store);
  const unseenMessagesCount = store.getUnseenCount(quintaroChatId);
  const common = { unseenMessagesCount, ctaText: store.localize(forms.length > 0 ? "contact_us" : "chat_with_us") };

  if (chat?.integration === "mirrowe") {
    const bot = getFeature(store, "mirroweIntegration")?.properties;
    return { ...common, avatarUrl: bot?.avatarUrl ?? "", agentName: bot?.botName ?? "", message: bot?.botDescription };
  }
  if (chat) {
    const ctaText = unseenMessagesCount > 0 ? store.localize("see_new_messages") : common.ctaText;
    // ctaText stands after the spread of common and so replaces its value: with 2 unseen messages
    // and a form on offer, "see_new_messages" wins over "contact_us".
    return { ...common, ...getShownAgent(store), ctaText, message: getChatTeaserMessage(store) };
  }
  // Null tells the caller that there is no way of contact and so no card to fill.
  if (forms.length + socials.length === 0) return null;
  const welcome = store.localize("welcome_to_chat", { agent: "" });
  // The welcome text steps in for an undefined message; an empty string would be kept.
  const { agent, message = welcome } = getFeature(store, "forms")?.properties ?? {};
  return { ...common, avatarUrl: agent?.avatarUrl ?? null, agentName: agent?.name ?? "", message };
}
