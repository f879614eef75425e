/** The reserved tags of a chat canned response: not shortcuts, but the moments at which it is suggested. */
export const CannedResponseEvent = {
  ChatStarted: "event:chat-started",
  CustomerIdle: "event:customer-idle",
  CustomerWaiting: "event:customer-waiting",
  ChatTransferred: "event:chat-transferred",
  RatedGood: "event:rated-good",
  RatedBad: "event:rated-bad",
} as const;
/**
 * The union of the tag strings, such as "event:chat-started", not of the keys.
 */
export type CannedResponseEvent = (typeof CannedResponseEvent)[keyof typeof CannedResponseEvent];

/**
 * Widened to plain strings, since `includes` on an array of the literal union wouldn't accept an
 * arbitrary tag.
 */
const EVENTS: readonly string[] = Object.values(CannedResponseEvent);

/**
 * Compares the whole tag, so "event:rated-good" passes, while "rated-good" or "event:other" counts
 * as an ordinary shortcut.
 */
export const isCannedResponseEvent = (tag: string): tag is CannedResponseEvent => EVENTS.includes(tag);

/**
 * The `Record` type makes the compiler demand a name for each event that is added above.
 */
export const CANNED_RESPONSE_EVENT_NAMES: Record<CannedResponseEvent, string> = {
  "event:chat-started": "Chat starts",
  "event:customer-idle": "Customer is idle",
  "event:customer-waiting": "Customer is waiting",
  "event:chat-transferred": "Chat is transferred",
  "event:rated-good": "Chat is rated good",
  "event:rated-bad": "Chat is rated bad",
};
