import { parseEmailDocument, sanitizeEmailHtml } from "@/conversation/ticket-text/sanitize-email-html";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { convertToDarkTheme, isWhite } from "./dark-conversion";
import { fitColumn } from "./fit-column";
import { extractQuote, hasVisibleContent } from "./quoted-history";

export interface PreparedEmail {
  /** Sanitized, as `quotedHtml` is. */
  html: string;
  /** The earlier messages that the sender's mail program appended. */
  quotedHtml?: string;
  hasContent: boolean;
  /** It sets colours that were chosen for a white page. */
  hasOwnColors: boolean;
}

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

/** The content in a box that says what the `body` element did. */
function unwrapBody(body: HTMLElement): HTMLElement {
  const content = body.ownerDocument.createElement("div");
  const { style } = content;
  for (const name of ["dir", "style"]) {
    const value = body.getAttribute(name);
    if (value) content.setAttribute(name, value);
  }
  style.backgroundColor ||= body.getAttribute("bgcolor") ?? "";
  style.color ||= body.getAttribute("text") ?? "";
  if (isWhite(style.backgroundColor)) style.backgroundColor = "";
  if (style.backgroundColor) style.padding ||= "8px";
  style.width = "";
  if (!content.getAttribute("style")) content.removeAttribute("style");
  content.append(...body.childNodes);
  return content;
}

const toHtml = (part: HTMLElement) => sanitizeEmailHtml(part.hasAttributes() ? part.outerHTML : part.innerHTML);

interface PrepareOptions {
  toDark?: boolean;
  /** The texts of the messages before it, the latest first. */
  getEarlierTexts?: () => readonly string[];
}

/** Prepares an e-mail for the thread. All steps work on an inert document, and sanitizing is the last. */
export function prepareEmailHtml(
  source: string,
  attachments: readonly TicketAttachment[] = [],
  { toDark = false, getEarlierTexts = () => [] }: PrepareOptions = {},
): PreparedEmail {
  const body = parseEmailDocument(source)?.querySelector("body");
  if (!body) return { html: "", hasContent: false, hasOwnColors: false };
  showInlineImages(body, attachments);
  replaceStyleSheets(body);
  fitColumn(body);
  const content = unwrapBody(body);
  const quote = extractQuote(content, getEarlierTexts);
  body.replaceChildren(content, quote ?? "");
  if (toDark) convertToDarkTheme(body);
  return {
    html: toHtml(content),
    quotedHtml: quote && toHtml(quote),
    hasContent: hasVisibleContent(content),
    hasOwnColors: body.querySelector('[color], [bgcolor], [style*="color" i], [style*="background" i]') !== null,
  };
}
