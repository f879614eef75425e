import { isNotNil } from "es-toolkit";
import { htmlToPlainText } from "@/conversation/text/html-to-plain-text";

/** Starts a quoted message that runs to the end of the e-mail. */
const HEADER = "#divRplyFwdMsg, #mail-editor-reference-message-container";
/** Hold the line "On … wrote:" and the quotes, between which the sender may have answered. */
const QUOTE_BOX = 'div[class*="mail_quote"], .moz-forward-container, .zmail_extra';
const QUOTE = [
  'blockquote[type="cite"]',
  // Without a box around it, it is something that the sender wants to show.
  'div[class*="_quote"] blockquote[class*="_quote"]',
  "#blockquote_zmail",
  '[class*="yahoo_quoted"]',
  // GMX and WEB.DE.
  'div[style*="border-left:2px solid #C3D9E5" i]',
].join();
/** Starts the history, or an older message within it. */
const MARKER = [HEADER, QUOTE_BOX, QUOTE].join();
/** Says "On … wrote:" above a quote without a box. */
const QUOTE_TITLE = ".moz-cite-prefix, #reply-intro";
const SIGNATURE = '[class*="signature" i], [id*="signature" i]';

/** What may stand above a quote within its box: nothing, or a line such as "On … wrote:". */
const INTRODUCTION = /^(.{0,300}[:：-])?[^\p{L}\p{N}]*$/u;
/** A quoted message begins with who wrote it, and when: an address, a time or a year. */
const HAS_ORIGIN = /^.{0,200}(@|\d:\d\d|\b(19|20)\d\d\b)/su;
/** Such as "From:" or "Begin forwarded message:", while the line above a reply's quote begins with the date. */
const STARTS_WITH_LABEL = /^[^\p{Nd}:：]{1,80}[:：]/u;
/** Such as "-------- Original message --------", which is all that many phones write. */
const TITLE_LINE = /^-{4,}[^-]+-{4,}$/;

/** Announces answers within the quote, which some mail programs don't mark. */
const POINTS_BELOW =
  /\b(below|inline|in red|unten|in rot|ci-dessous|en rouge|abajo|en rojo)\b|以下|下記|赤字|למטה|באדום/i;

/** Stands in place of a file, as "<logo.png>" does in what an iPhone quotes. */
const FILE_NAME = /<[^<>@:/]{1,100}\.\w{3,4}>/g;

/** Of a message that is recognized in a quote. */
const MIN_LETTERS = 20;
/** Between two sentences of a quoted message, in letters: nobody writes a longer answer there. */
const MAX_GAP = 5000;
/** A text with more is no message that is answered, and would take too long to look for. */
const MAX_SENTENCES = 300;

export const hasVisibleContent = (node: Element | DocumentFragment): boolean =>
  node.textContent?.trim() !== "" || node.querySelector('img:not([width="0"], [width="1"])') !== null;

/** Whether it is the line that Outlook for Windows draws above "From:", mostly its only mark. */
const isHeaderLine = ({ style }: HTMLElement) =>
  style.borderTopStyle === "solid" && style.borderLeftStyle !== "solid" && style.paddingTop === "3pt";

/** Whether a text begins as "From: Tom <tom@…>" does. */
const isHeader = (text: string) => STARTS_WITH_LABEL.test(text) && text.includes("@");

/** Whether it is the paragraph "From: … Sent: … To: …" of Outlook for Windows. */
const isHeaderParagraph = (paragraph: Element) =>
  paragraph.querySelectorAll("b").length > 2 &&
  paragraph.querySelectorAll("br").length > 1 &&
  isHeader(paragraph.textContent.trim());

/** Finds the lines between dashes that a header follows. Others are the sender's own, as "---- Delivery address ----" is. */
function findTitles(body: HTMLElement): Text[] {
  const nodes = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (nodes.nextNode()) if (nodes.currentNode.nodeValue?.trim()) texts.push(nodes.currentNode as Text);
  const getText = (at: number, end: number) => texts.slice(at, end).reduce((text, { data }) => text + data.trim(), "");
  return texts.filter((_, at) => TITLE_LINE.test(getText(at, at + 1)) && isHeader(getText(at, at + 3)));
}

/** Gives the headers of quoted messages that have no ID the one that Outlook on the web writes. */
function markHeaders(body: HTMLElement): void {
  const mark = (element: Element) => {
    element.id = "divRplyFwdMsg";
  };
  [...body.querySelectorAll<HTMLElement>('div[style*="border-top" i]')].filter(isHeaderLine).forEach(mark);
  for (const text of findTitles(body)) {
    const title = body.ownerDocument.createElement("span");
    text.replaceWith(title);
    title.append(text);
    mark(title);
  }
  if (!body.querySelector(MARKER)) [...body.querySelectorAll("p.MsoNormal")].filter(isHeaderParagraph).forEach(mark);
}

const toLetters = (text: string) =>
  text.replace(FILE_NAME, "").replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, "");

const toSentences = (message: string): string[] =>
  (message.replace(FILE_NAME, "").match(/[^\n.?!。？！]{1,200}/gu) ?? []).map(toLetters).filter(Boolean);

/** Looks for a message sentence by sentence, as mail programs change its layout and senders answer in between. */
function findMessage(quote: string, sentences: readonly string[]) {
  const { length } = sentences.join("");
  // Half of it must be there.
  if (length > quote.length * 2) return undefined;
  let end = 0;
  let letters = 0;
  let isPreviousFound = false;
  let isAnswered = false;
  for (const sentence of sentences) {
    const gap = quote.slice(end, end + MAX_GAP).indexOf(sentence);
    isAnswered ||= isPreviousFound && gap > 0;
    isPreviousFound = gap >= 0;
    if (!isPreviousFound) continue;
    end += gap + sentence.length;
    letters += sentence.length;
  }
  const isFound = letters >= MIN_LETTERS && letters * 2 >= length;
  return isFound ? { end, isAnswered, isWhole: letters === length } : undefined;
}

/** Returns the texts of a quote, message by message. */
function splitMessages(quote: HTMLElement): Text[][] {
  const messages: Text[][] = [[]];
  const nodes = quote.ownerDocument.createTreeWalker(quote, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  while (nodes.nextNode()) {
    const { currentNode: node } = nodes;
    if (node instanceof Text) messages.at(-1)?.push(node);
    else if (node instanceof Element && node.matches(`${MARKER}, ${QUOTE_TITLE}`)) messages.push([]);
  }
  return messages;
}

/** Recognizes a quoted message, and what stands right below it: mail programs don't mark an answer there. */
function recognize(texts: readonly Text[], earlier: readonly string[][]) {
  const letters = texts.map(({ data }) => toLetters(data));
  const quote = letters.join("");
  const found = earlier.map((message) => findMessage(quote, message)).filter(isNotNil);
  const [latest] = found;
  if (!latest) return undefined;
  const end = Math.max(...found.map((message) => message.end));
  let position = 0;
  const below = texts.filter((_, at) => {
    position += letters[at]?.length ?? 0;
    return position > end;
  });
  return { ...latest, below };
}

/** Starts before the first of the texts, and ends after the last. */
function selectTexts(texts: readonly Text[]): Range | undefined {
  const [first, last] = [texts[0], texts.at(-1)];
  if (!first || !last) return undefined;
  const range = first.ownerDocument.createRange();
  range.setStartBefore(first);
  range.setEndAfter(last);
  return range;
}

/** Removes blank lines at one end. */
function trim(element: Element, end: "firstChild" | "lastChild"): void {
  while (element[end]) {
    const child = element[end];
    const isElement = child instanceof Element;
    if (isElement ? hasVisibleContent(child) : child.textContent?.trim()) {
      if (isElement) trim(child, end);
      return;
    }
    child.remove();
  }
}

/** Returns the last quote, unless the sender has written above the first one within its box, or between them. */
function findLastQuote(body: HTMLElement, marker: Element, history: Range): Element | undefined {
  const quotes = [...body.querySelectorAll(QUOTE)].filter(({ parentElement }) => !parentElement?.closest(QUOTE));
  const [first] = quotes;
  if (!first || !marker.contains(first)) return undefined;
  const between = history.cloneRange();
  between.setEndBefore(first);
  const above = body.cloneNode() as HTMLElement;
  above.append(between.cloneContents());
  // One line for each block, however the source is wrapped.
  if (!INTRODUCTION.test(htmlToPlainText(above.innerHTML.replace(/\s+/g, " ")).trim())) return undefined;
  const isAnswered = quotes.slice(1).some((quote, at) => {
    between.setEndBefore(quote);
    between.setStartAfter(quotes[at] ?? first);
    return hasVisibleContent(between.cloneContents());
  });
  return isAnswered ? undefined : quotes.at(-1);
}

/** Selects the quoted messages and what stands around them, unless the sender has written between them. */
function findHistory(body: HTMLElement): Record<"above" | "history" | "below", Range> | undefined {
  markHeaders(body);
  const marker = body.querySelector(MARKER);
  if (!marker) return undefined;
  const previous = marker.previousElementSibling;
  const start = previous?.matches(`hr, ${QUOTE_TITLE}`) ? previous : marker;
  const history = body.ownerDocument.createRange();
  history.selectNodeContents(body);
  const above = history.cloneRange();
  above.setEndBefore(start);
  history.setStartBefore(start);
  const below = history.cloneRange();
  below.collapse();
  if (!marker.matches(HEADER)) {
    const lastQuote = findLastQuote(body, marker, history);
    if (!lastQuote) return undefined;
    history.setEndAfter(lastQuote);
    below.setStartAfter(lastQuote);
  }
  return { above, history, below };
}

/** What the sender has written there, without a signature that is marked as such. */
function getOwnContent(range: Range): DocumentFragment {
  const content = range.cloneContents();
  for (const element of content.querySelectorAll(SIGNATURE)) element.remove();
  return content;
}

/** Whether a quote that isn't among the earlier messages is one, and not an older e-mail that the sender has reused. */
function isUnknownMessage(quote: HTMLElement): boolean {
  const text = quote.textContent.trim();
  const [start] = quote.querySelectorAll(MARKER);
  const hasLostHeader = start?.matches(HEADER) && !hasVisibleContent(start);
  return !hasLostHeader && !STARTS_WITH_LABEL.test(text) && HAS_ORIGIN.test(text);
}

/**
 * Cuts the quoted history off, unless that could hide what the sender wrote or wants to show: the quote is all there is,
 * has answers between its lines, or is a forwarded message that isn't among the earlier ones. What stands below the
 * quoted messages stays.
 */
export function extractQuote(body: HTMLElement, getEarlierTexts: () => readonly string[]): HTMLElement | undefined {
  const parts = findHistory(body);
  const ownContent = parts && getOwnContent(parts.above);
  if (!ownContent || !hasVisibleContent(ownContent)) return undefined;
  const { history, below } = parts;
  const quote = body.cloneNode() as HTMLElement;
  quote.append(history.cloneContents());

  const earlier = getEarlierTexts()
    .map(toSentences)
    .filter(({ length }) => length <= MAX_SENTENCES);
  const messages = splitMessages(quote)
    .map((texts) => recognize(texts, earlier))
    .filter(isNotNil);
  const [answered] = messages;
  const answers = messages.map((message) => selectTexts(message.below)).filter(isNotNil);
  const contentBelow = getOwnContent(below);
  const hasTextBelow = hasVisibleContent(contentBelow) && !contentBelow.textContent.trim().startsWith("--");
  const isHistory = answered ? !answered.isAnswered : !hasTextBelow && isUnknownMessage(quote);
  const isUntouched = answered?.isWhole && answers.length === 0 && !hasTextBelow;
  if (!isHistory || (!isUntouched && POINTS_BELOW.test(ownContent.textContent))) return undefined;

  const shown = [...answers, below].map((range) => {
    const box = body.ownerDocument.createElement("div");
    box.append(range.cloneContents());
    trim(box, "firstChild");
    trim(box, "lastChild");
    return box;
  });
  history.setEnd(body, body.childNodes.length);
  history.deleteContents();
  trim(body, "lastChild");
  body.append(...shown.filter((box) => box.hasChildNodes()));
  return quote;
}
