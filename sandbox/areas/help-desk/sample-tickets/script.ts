import type { TicketDeliveryStatus } from "@/services/fernholt/fernholt-api.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import type { ImageName } from "../../chats/sample/images";

/** Times are minutes before now. */
export const HOUR = 60;
export const DAY = 24 * HOUR;

export interface MessageExtras {
  html?: string;
  richTextObj?: RichTextDocument;
  /** Inline where the HTML or the document names an image as its content id, otherwise attached. */
  images?: ImageName[];
  /** Text files by name. */
  files?: Record<string, string>;
  deliveryStatus?: TicketDeliveryStatus;
}

/** Teammates are given by first name, tags by name. */
export interface ScriptedFields extends Partial<Omit<Ticket, "events" | "followers">> {
  team?: string;
  agent?: string;
  tags?: string[];
  followers?: string[];
}

type EventBody<Event = TicketEvent> = Event extends TicketEvent ? Omit<Event, "ID" | "date" | "author"> : never;

/** `by` is "customer", "system", a teammate's first name or a rule's name. */
export type Step = { by: string; ago: number } & (
  | { message: MessageExtras & { text?: string; isPrivate?: boolean } }
  | { changes: ScriptedFields; source?: TicketEvent["source"] }
  | { event: EventBody }
);

/** Its fields are those that the ticket starts with. */
export interface TicketScript extends ScriptedFields {
  customer: string;
  subject: string;
  /** What the ticket's id is made from, where the customer has several. */
  key?: string;
  /** It was created from the customer's sample chat. */
  fromChat?: boolean;
  /** The key of an earlier script whose ticket this one was merged into. */
  mergedInto?: string;
  steps: Step[];
}

type Content = string | MessageExtras;
const toMessage = (content: Content, extras?: MessageExtras) =>
  typeof content === "string" ? { text: content, ...extras } : content;

export const reply = (by: string, ago: number, content: Content, extras?: MessageExtras): Step => ({
  by,
  ago,
  message: toMessage(content, extras),
});

export const mail = (ago: number, content: Content, extras?: MessageExtras): Step =>
  reply("customer", ago, content, extras);

export const note = (by: string, ago: number, text: string): Step => ({ by, ago, message: { text, isPrivate: true } });

export const change = (by: string, ago: number, changes: ScriptedFields, source?: TicketEvent["source"]): Step => ({
  by,
  ago,
  changes,
  source,
});

export const happens = (by: string, ago: number, event: EventBody): Step => ({ by, ago, event });

export const rated = (ago: number, rating: NonNullable<Ticket["rating"]>): Step[] => [
  happens("system", ago + 20, { type: "ratingRequestSent" }),
  happens("customer", ago, { type: "rating", rating }),
];
