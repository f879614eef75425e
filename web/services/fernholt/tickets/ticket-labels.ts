/*
 * Turns ticket enums into the English text that stands for them, and supplies fallbacks for a
 * ticket without a subject or a requester without a name. Everything here is constant data or a
 * pure function, so callers can use it in any order.
 */
import { cutName } from "@/foundation/format/ease-layout";
import { TicketDeliveryStatus, TicketPriority, TicketSource, TicketStatus } from "../fernholt-api.types";
import type { TicketFilters } from "./ticket-filters.types";

/**
 * `Record` makes the compiler ask for a label per source: a new enum member breaks the build until
 * it has one here. The status and priority maps work the same way.
 */
export const ticketSourceLabels: Record<TicketSource, string> = {
  [TicketSource.Email]: "Email",
  [TicketSource.CreatedManually]: "Created manually",
  [TicketSource.Mirrowe]: "Mirrowe",
  [TicketSource.Chat]: "Chat",
  [TicketSource.ContactForm]: "Contact form",
  [TicketSource.Wordpress]: "WordPress",
  [TicketSource.Webflow]: "Webflow",
  [TicketSource.ContactWidget]: "Contact widget",
  [TicketSource.Api]: "API",
  [TicketSource.AiAgent]: "AI Agent",
  [TicketSource.Copilot]: "Copilot",
  [TicketSource.Workflows]: "Workflows",
  [TicketSource.WidgetTicketForm]: "Ticket form",
};

/** The sources that point to a contact form. */
export const formSources: ReadonlySet<TicketSource> = new Set([
  TicketSource.ContactForm,
  TicketSource.Webflow,
  TicketSource.Wordpress,
]);

export const ticketStatusLabels: Record<TicketStatus, string> = {
  [TicketStatus.Open]: "Open",
  [TicketStatus.Pending]: "Pending",
  [TicketStatus.OnHold]: "On hold",
  [TicketStatus.Solved]: "Solved",
  [TicketStatus.Closed]: "Closed",
};

export const ticketPriorityLabels: Record<TicketPriority, string> = {
  [TicketPriority.Urgent]: "Urgent",
  [TicketPriority.High]: "High",
  [TicketPriority.Medium]: "Medium",
  [TicketPriority.Low]: "Low",
};

export const undeliveredStatuses: TicketDeliveryStatus[] = [
  TicketDeliveryStatus.Bounced,
  TicketDeliveryStatus.Rejected,
  TicketDeliveryStatus.Failed,
  TicketDeliveryStatus.SizeExceeded,
  TicketDeliveryStatus.Spam,
  TicketDeliveryStatus.Unsubscribed,
];

/**
 * The span counts back from now, so the window moves along with time instead of being fixed when
 * this constant is created.
 */
export const undeliveredFilter: TicketFilters = { deliveryStatus: undeliveredStatuses, deliveryUpdatedAtFrom: "-7D" };

/**
 * An empty subject falls back too. One of 1,200 characters is cut to its first 1,000.
 */
export const getTicketSubject = ({ subject }: { subject: string }): string => (subject || "No subject").slice(0, 1000);

export const getRequesterName = ({ name, email }: { name?: string; email: string }): string => cutName(name || email);
