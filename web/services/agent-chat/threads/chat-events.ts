/*
 * Type guards and small rules that sort chat events by type, source and subtype, so that callers
 * can narrow an event before reading fields that only some types have. The narrower guards build
 * on the broader ones: a system event is recognised first, and only then are its source and
 * subtype read. The last function finds the time at which a thread ended.
 */
import {
  type ChatEvent,
  ChatEventType,
  EventVisibility,
  type FileEvent,
  type FormEvent,
  type MessageEvent,
  type RichMessageEvent,
  RichMessageTemplate,
  type SystemEvent,
  SystemEventSource,
  SystemEventSubtype,
  type SystemMessageEvent,
} from "../chat.types";

/**
 * Typed as plain strings so that `includes` accepts any subtype, not just these.
 */
const STORE_SUBTYPES: string[] = [
  SystemEventSubtype.StoreOrderWasCreated,
  SystemEventSubtype.StoreProductAddedToCart,
  SystemEventSubtype.StoreProductRemovedFromCart,
];

const CUSTOM_SKILL_SUBTYPES: string[] = [
  SystemEventSubtype.CustomSkillStarted,
  SystemEventSubtype.CustomSkillCompleted,
  SystemEventSubtype.CustomSkillFailed,
  SystemEventSubtype.CustomSkillAwaitingFeedback,
];

export const isMessage = (event: ChatEvent): event is MessageEvent => event.type === ChatEventType.Message;

export const isFile = (event: ChatEvent): event is FileEvent => event.type === ChatEventType.File;

export const isMessageOrFile = (event: ChatEvent): event is MessageEvent | FileEvent =>
  isMessage(event) || isFile(event);

export const isFilledForm = (event: ChatEvent): event is FormEvent & { type: "filled_form" } =>
  event.type === ChatEventType.FilledForm;

const isRichMessage = (event: ChatEvent): event is RichMessageEvent => event.type === ChatEventType.RichMessage;

/**
 * The type check comes first because `template_id` belongs to rich messages.
 */
export const isEcommerceRichMessage = (event: ChatEvent): event is RichMessageEvent =>
  isRichMessage(event) && event.template_id === RichMessageTemplate.Ecommerce;

export const isSystemMessage = (event: ChatEvent): event is SystemMessageEvent =>
  event.type === ChatEventType.SystemMessage;

export const isSystemEvent = (event: ChatEvent): event is SystemEvent => event.type === ChatEventType.System;

export const isOmnichannelEvent = (event: ChatEvent): event is SystemEvent =>
  isSystemEvent(event) && event.source === SystemEventSource.Omnichannel;

export const isTicketCreatedEvent = (event: ChatEvent): event is SystemEvent =>
  isSystemEvent(event) &&
  event.source === SystemEventSource.Ticketing &&
  event.subtype === SystemEventSubtype.TicketCreated;

/**
 * Looks at the subtype alone, so a store event from any source passes.
 */
export const isStoreEvent = (event: ChatEvent): event is SystemEvent =>
  isSystemEvent(event) && STORE_SUBTYPES.includes(event.subtype);

/**
 * A store event that also comes from the CDP source; the same subtype from elsewhere is rejected.
 */
export const isCustomerActivityEvent = (event: ChatEvent): event is SystemEvent =>
  isStoreEvent(event) && event.source === SystemEventSource.CDP;

export const isCustomSkillEvent = (event: ChatEvent): event is SystemEvent =>
  isSystemEvent(event) && event.source === SystemEventSource.AiAgents && CUSTOM_SKILL_SUBTYPES.includes(event.subtype);

/**
 * An event without a visibility counts as visible; only an explicit `agents` hides it.
 */
export const isVisibleToCustomer = (event: ChatEvent): boolean => event.visibility !== EventVisibility.Agents;

/**
 * System lines are excluded even when they carry an `author_id`, and an empty id counts as no
 * author.
 */
export const hasAuthor = (event: ChatEvent): event is ChatEvent & { author_id: string } =>
  !isSystemMessage(event) && !isSystemEvent(event) && Boolean(event.author_id);

/** The types of the lines that archive a thread. */
const ENDINGS = /archived|closed|^customer_(banned|left)$/;

/** When a closed thread ended. A rating, a form or a ticket may have followed. */
export function getThreadEnd(events: readonly ChatEvent[]): string | undefined {
  // The last matching system line wins. With `customer_left` at 10:00 and `rated` at 10:05, the
  // result is 10:00. Without a matching line, the newest event's time is used, and an empty list
  // gives undefined. Events must be ordered oldest first.
  const ending = events.findLast((event) => isSystemMessage(event) && ENDINGS.test(event.system_message_type));
  return (ending ?? events.at(-1))?.created_at;
}
