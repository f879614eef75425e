/*
 * Works out the link that leads back to where a ticket came from: a chat in this app, or an
 * external page. The kind of source selects the rule, and external addresses go through
 * `toExternal`, so one that `safeLink` turns down gives no target.
 */
import { joinUrl, pathSegment } from "@/foundation/http/join-url";
import { safeLink } from "@/foundation/links/safe-link";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

interface SourceTarget {
  href: string;
  external: boolean;
}

interface SourceContext {
  /** Absent for those who can't open that application; so is `formsAppUrl`. */
  botAppUrl?: string;
  formsAppUrl?: string;
  /** Whether the source's contact form still exists. */
  hasForm: boolean;
}

function toExternal(url: string | undefined): SourceTarget | undefined {
  const href = safeLink(url);
  return href ? { href, external: true } : undefined;
}

/** Where a ticket came from, if that can be opened. */
export function resolveTicketSourceTarget(
  { detailedSource, referenceID, referenceType, referenceURL, contactFormID }: Ticket["source"],
  { botAppUrl, formsAppUrl, hasForm }: SourceContext,
): SourceTarget | undefined {
  // Undefined without a reference ID, so the cases that return `chat` then yield no link.
  const chat = referenceID ? { href: buildChatArchiveLink({ threadId: referenceID }), external: false } : undefined;
  switch (detailedSource) {
    case TicketSource.Chat:
    case TicketSource.WidgetTicketForm:
      return chat ?? toExternal(referenceURL);
    case TicketSource.AiAgent:
    case TicketSource.Copilot:
    case TicketSource.Workflows:
      return chat;
    case TicketSource.Mirrowe:
      // A `qtro2` reference opens in the chat archive instead of the bot application.
      if (!referenceID || referenceType === "qtro2") return chat;
      // Without `botAppUrl` the `&&` hands undefined on, and no link results.
      return toExternal(botAppUrl && joinUrl(`v2/archives/${pathSegment(referenceID)}`, botAppUrl));
    case TicketSource.Wordpress:
    case TicketSource.Webflow:
      if (!contactFormID || !formsAppUrl) return undefined;
      // A form that is gone leads to the list: "F1" gives "/edit/F1" after the base URL, a deleted
      // one the base URL alone.
      return toExternal(hasForm ? `${formsAppUrl}/edit/${pathSegment(contactFormID)}` : formsAppUrl);
    default:
      return undefined;
  }
}
