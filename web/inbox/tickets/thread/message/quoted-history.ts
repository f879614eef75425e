/** Starts a quoted message that runs to the end of the e-mail. */
const HEADER = "#divRplyFwdMsg, #mail-editor-reference-message-container";
/** Hold the line "On … wrote:" and the quotes, between which the sender may have answered. */
const QUOTE_BOX = 'div[class*="mail_quote"], .moz-forward-container, .zmail_extra';
const QUOTE = [
  'blockquote[type="cite"]',
  'blockquote[class*="_quote"]',
  "#blockquote_zmail",
  '[class*="yahoo_quoted"]',
  // GMX and WEB.DE.
  'div[style*="border-left:2px solid #C3D9E5" i]',
].join();
/** Starts the history, or an older message within it. */
const MARKER = [HEADER, QUOTE_BOX, QUOTE].join();
const SIGNATURE = '[class*="signature" i], [id*="signature" i]';

/** What may stand above a quote within its box: nothing, or a line such as "On … wrote:". */
const INTRODUCTION = /^(.{0,300}[:：-])?[^\p{L}\p{N}]*$/su;
/** Such as "From:" or "Begin forwarded message:", while the line above a reply's quote begins with the date. */
const STARTS_WITH_LABEL = /^[^\p{Nd}:：]{1,80}[:：]/u;
/** Such as "-------- Original message --------", which is all that many phones write. */
const TITLE_LINE = /^-{4,}[^-]+-{4,}$/;

/** Announces answers within the quote, which some mail programs don't mark. */
const POINTS_BELOW =
  /\b(below|inline|in red|unten|in rot|ci-dessous|en rouge|abajo|en rojo)\b|以下|下記|赤字|למטה|באדום/i;

/** Of a message that is recognized in a quote. */
const MIN_LETTERS = 20;

export const hasVisibleContent = (node: Element | DocumentFragment): boolean =>
  node.textContent?.trim() !== "" || node.querySelector('img:not([width="0"], [width="1"])') !== null;

/** Whether it is the line that Outlook for Windows draws above "From:", its only mark. */
const isHeaderLine = ({ style }: HTMLElement) =>
  style.borderTopStyle === "solid" && style.borderLeftStyle !== "solid" && style.paddingTop === "3pt";

/** Gives the headers of quoted messages that have no ID the one that Outlook on the web writes. */
function markHeaders(body: HTMLElement): void {
  const mark = (element: Element) => {
    element.id = "divRplyFwdMsg";
  };
  [...body.querySelectorAll<HTMLElement>('div[style*="border-top" i]')].filter(isHeaderLine).forEach(mark);
  const texts = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    if (!TITLE_LINE.test(text.data.trim())) continue;
    const title = body.ownerDocument.createElement("span");
    text.replaceWith(title);
    title.append(text);
    mark(title);
  }
}

const toLetters = (text: string) => text.replace(/[^\p{L}\p{N}\p{Extended_Pictographic}]+/gu, "");

/** Looks for a message sentence by sentence, as mail programs change its layout and senders answer in between. */
function findMessage(quote: string, message: string) {
  let end = 0;
  let letters = 0;
  let isPreviousFound = false;
  let isAnswered = false;
  const sentences = message.split(/[\n.?!。？！]+/).map(toLetters);
  for (const sentence of sentences.filter(Boolean)) {
    const start = quote.indexOf(sentence, end);
    if (start >= 0) {
      isAnswered ||= isPreviousFound && start > end;
      end = start + sentence.length;
      letters += sentence.length;
    }
    isPreviousFound = start >= 0;
  }
  const isFound = letters >= MIN_LETTERS && letters * 2 >= sentences.join("").length;
  return isFound ? { isAnswered, end } : undefined;
}

/** Whether a quote only repeats what was said before. */
function isHistory(quote: string, earlier: readonly string[]): boolean {
  const letters = toLetters(quote);
  for (const text of earlier) {
    const message = findMessage(letters, text);
    if (message) return !message.isAnswered;
  }
  return !STARTS_WITH_LABEL.test(quote.trim());
}

/** Returns the texts of a quote, message by message. */
function splitMessages(quote: HTMLElement): Text[][] {
  const messages: Text[][] = [[]];
  const nodes = quote.ownerDocument.createTreeWalker(quote, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  while (nodes.nextNode()) {
    const { currentNode: node } = nodes;
    if (node instanceof Text) messages.at(-1)?.push(node);
    else if (node instanceof Element && node.matches(MARKER)) messages.push([]);
  }
  return messages;
}

/** Copies to the sender's text what stands right below a quoted message. Mail programs don't mark an answer there. */
function showAnswersBelow(body: HTMLElement, quote: HTMLElement, earlier: readonly string[]): void {
  for (const texts of splitMessages(quote)) {
    const letters = toLetters(texts.map(({ data }) => data).join(""));
    const end = Math.max(...earlier.map((text) => findMessage(letters, text)?.end ?? 0));
    let position = 0;
    const below = texts.filter(({ data }) => {
      position += toLetters(data).length;
      return end > 0 && position > end;
    });
    const [first, last] = [below[0], below.at(-1)];
    if (!first || !last) continue;
    const range = quote.ownerDocument.createRange();
    range.setStartBefore(first);
    range.setEndAfter(last);
    const answer = quote.ownerDocument.createElement("div");
    answer.append(range.cloneContents());
    body.append(answer);
  }
}

/** Moves the sender's signature, which some mail programs put below the quote, back to their text. */
function keepSignature(body: HTMLElement, quote: HTMLElement): void {
  const parts = [...quote.querySelectorAll(SIGNATURE)].filter(
    ({ parentElement }) => !parentElement?.closest(`${QUOTE}, ${SIGNATURE}`),
  );
  if (!parts.some(hasVisibleContent)) return;
  const signature = body.ownerDocument.createElement("div");
  signature.append(...parts);
  body.append(signature);
}

function trimEnd(element: Element): void {
  while (element.lastChild) {
    const { lastChild } = element;
    const isElement = lastChild instanceof Element;
    if (isElement ? hasVisibleContent(lastChild) : lastChild.textContent?.trim()) {
      if (isElement) trimEnd(lastChild);
      return;
    }
    lastChild.remove();
  }
}

function select(body: HTMLElement, narrow: (range: Range) => void): Range {
  const range = body.ownerDocument.createRange();
  range.selectNodeContents(body);
  narrow(range);
  return range;
}

/** Whether the sender has written between the quotes or below them, or above the first one within its box. */
function hasTextAround(body: HTMLElement, history: Range, firstQuote: Element): boolean {
  const introduction = history.cloneRange();
  introduction.setEndBefore(firstQuote);
  const rest = select(body, (range) => range.setStartBefore(firstQuote)).cloneContents();
  for (const element of rest.querySelectorAll(`${QUOTE}, ${SIGNATURE}`)) element.remove();
  return !INTRODUCTION.test(introduction.toString()) || hasVisibleContent(rest);
}

/**
 * Cuts the quoted history off, unless that could hide what the sender wrote or wants to show: the quote is all there is,
 * has answers below it or between its lines, or is a forwarded message that isn't among the earlier ones.
 */
export function extractQuote(body: HTMLElement, getEarlierTexts: () => readonly string[]): HTMLElement | undefined {
  markHeaders(body);
  const marker = body.querySelector(MARKER);
  if (!marker) return undefined;
  const previous = marker.previousElementSibling;
  const start = previous?.matches("hr, .moz-cite-prefix") ? previous : marker;
  const ownText = select(body, (range) => range.setEndBefore(start)).cloneContents();
  for (const element of ownText.querySelectorAll(SIGNATURE)) element.remove();
  if (!hasVisibleContent(ownText) || POINTS_BELOW.test(ownText.textContent ?? "")) return undefined;

  const history = select(body, (range) => range.setStartBefore(start));
  const isOpenEnded = marker.matches(HEADER);
  if (!isOpenEnded) {
    const firstQuote = marker.matches(QUOTE) ? marker : marker.querySelector(QUOTE);
    if (!firstQuote || hasTextAround(body, history, firstQuote)) return undefined;
  }
  const earlier = getEarlierTexts();
  if (!isHistory(history.toString(), earlier)) return undefined;

  const quote = body.cloneNode() as HTMLElement;
  quote.append(history.extractContents());
  trimEnd(body);
  if (!isOpenEnded) keepSignature(body, quote);
  showAnswersBelow(body, quote, earlier);
  return quote;
}
