import { parseEmailDocument, sanitizeEmailHtml } from "@/conversation/ticket-text/sanitize-email-html";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { convertToDarkTheme } from "./dark-conversion";

export interface PreparedEmail {
  /** Sanitized, as `quotedHtml` is. */
  html: string;
  /** The earlier messages that the sender's mail program appended. */
  quotedHtml?: string;
  hasContent: boolean;
  /** It sets colours that were chosen for a white page. */
  hasOwnColors: boolean;
}

/** Starts the quoted history, which then runs to the end of the e-mail. */
const REPLY_HEADER = "#divRplyFwdMsg, #appendonsend";
/** Holds the quoted history. */
const QUOTE = 'div[class$="_quote"], div[class$="_quoted"], blockquote[type="cite"]';

const hasVisibleContent = (node: Element | DocumentFragment): boolean =>
  node.textContent?.trim() !== "" || node.querySelector("img") !== null;

function showInlineImages(body: HTMLElement, attachments: readonly TicketAttachment[]): void {
  for (const image of body.querySelectorAll('img[src^="cid:" i]')) {
    const contentId = image.getAttribute("src")?.slice("cid:".length);
    const attachment = attachments.find(({ cid, ID }) => cid === contentId || ID === contentId);
    if (attachment && !attachment.removed) image.setAttribute("src", attachment.url);
    else image.replaceWith(`[${image.getAttribute("alt") || attachment?.name || "image"}]`);
  }
}

/** Makes up for the style sheets that sanitizing removes. */
function replaceStyleSheets(body: HTMLElement): void {
  for (const element of body.querySelectorAll("style")) element.remove();
  for (const paragraph of body.querySelectorAll<HTMLElement>("p.MsoNormal")) paragraph.style.margin ||= "0";
}

/** Cuts the quoted history off, unless it is all there is or the sender has answered below it. */
function extractQuote(body: HTMLElement): HTMLElement | undefined {
  const marker = body.querySelector(`${REPLY_HEADER}, ${QUOTE}`);
  if (!marker) return undefined;
  const start = marker.previousElementSibling?.matches("hr") ? marker.previousElementSibling : marker;
  const select = (narrow: (range: Range) => void) => {
    const range = body.ownerDocument.createRange();
    range.selectNodeContents(body);
    narrow(range);
    return range;
  };
  const hasTextBefore = hasVisibleContent(select((range) => range.setEndBefore(start)).cloneContents());
  const hasTextAfter = hasVisibleContent(select((range) => range.setStartAfter(marker)).cloneContents());
  if (!hasTextBefore || (hasTextAfter && marker.matches(QUOTE))) return undefined;
  const quote = body.ownerDocument.createElement("div");
  quote.append(select((range) => range.setStartBefore(start)).extractContents());
  while (body.lastChild instanceof HTMLBRElement) body.lastChild.remove();
  return quote;
}

/** Prepares an e-mail for the thread. All steps work on an inert document, and sanitizing is the last. */
export function prepareEmailHtml(
  source: string,
  attachments: readonly TicketAttachment[] = [],
  { toDark = false } = {},
): PreparedEmail {
  const body = parseEmailDocument(source)?.querySelector("body");
  if (!body) return { html: "", hasContent: false, hasOwnColors: false };
  showInlineImages(body, attachments);
  replaceStyleSheets(body);
  if (toDark) convertToDarkTheme(body);
  const hasOwnColors = body.querySelector('[color], [bgcolor], [style*="color" i], [style*="background" i]') !== null;
  const quote = extractQuote(body);
  return {
    html: sanitizeEmailHtml(body.innerHTML),
    quotedHtml: quote && sanitizeEmailHtml(quote.innerHTML),
    hasContent: hasVisibleContent(body),
    hasOwnColors,
  };
}
