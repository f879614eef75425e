import createDOMPurify from "dompurify";
import { singleton } from "@/foundation/config/singleton";
import {
  countDirectionChanges,
  cutStackedMarks,
  easeLayout,
  hasRtlLetters,
  splitForLayout,
} from "@/foundation/format/ease-layout";
import { isParsableHtml } from "../text/is-parsable-html";
import { keepProportions } from "./email-sizes";
import { keepLetterStyles } from "./letter-styles";
import { limitNesting } from "./limit-nesting";
import { normalizeMailLink } from "./normalize-mail-link";

export const EXTERNAL_LINK = { target: "_blank", rel: "nofollow noreferrer noopener" };

const split = (names: string) => names.trim().split(/\s+/);

const TAGS = split(`
  a abbr address article aside b bdi bdo big blockquote body br caption center cite code col colgroup dd del dfn div dl
  dt em figcaption figure font footer h1 h2 h3 h4 h5 h6 header hr i img ins kbd li main mark nobr ol p pre s samp section
  small span strike strong sub sup table tbody td tfoot th thead time tr tt u ul var wbr`);
const ATTRIBUTES = split(`
  align alt background bgcolor border cellpadding cellspacing color colspan dir face height hidden href lang noshade
  nowrap rowspan size src start style title type valign value width`);

/** Each cell can ask for thousands of columns and rows. */
const MAX_SPAN = 30;

const purifier = singleton(() => {
  const instance = createDOMPurify(window);
  instance.addHook("afterSanitizeAttributes", (element) => {
    for (const name of ["colspan", "rowspan"]) {
      if (Number(element.getAttribute(name)) > MAX_SPAN) element.setAttribute(name, String(MAX_SPAN));
    }
    // Tables lay out their content twice for it.
    if (element.getAttribute("height")?.includes("%")) element.removeAttribute("height");
    if (!element.hasAttribute("href")) return;
    const href = normalizeMailLink(element.getAttribute("href"));
    if (!href) return element.removeAttribute("href");
    const [title = ""] = LINK_TITLE.exec(href) ?? [];
    const link = { href, title: title === href ? href : `${title}…`, ...EXTERNAL_LINK };
    for (const [name, value] of Object.entries(link)) element.setAttribute(name, value);
  });
  return instance;
});

/** The whole host, which tells where a link leads, and the beginning of its path. */
const LINK_TITLE = /^(\w+:\/\/[^/]*)?.{0,60}/;

const RULES = { ALLOW_ARIA_ATTR: false, ALLOW_DATA_ATTR: false };

/** That many elements with hardly a word in each take too long to sanitize. */
const MANY = { elements: 1000, charactersInEach: 16 };

/** So many marks too many are laid out at once, such as those that fill up an e-mail's preview. */
const MAX_EXCESS = 1000;

/** Laying out so many in one paragraph takes a tenth of a second, and twice as many take four times as long. */
const MAX_DIRECTION_CHANGES = 5000;

/** Showing so many overridden directions takes a tenth of a second, and twice as many take four times as long. */
const MAX_OVERRIDES = 1000;

function hasTooManyElements(html: string): boolean {
  const elements = html.match(/<[a-z]/gi)?.length ?? 0;
  return elements > MANY.elements && elements * MANY.charactersInEach > html.length;
}

function createBox(text: string, display: string): HTMLElement {
  const box = document.createElement("span");
  box.style.setProperty("display", display, "important");
  box.textContent = text;
  return box;
}

function createBoxes(text: string): (HTMLElement | string)[] {
  const parts = splitForLayout(text, true);
  if (parts.length > 1) return parts.map((part) => createBox(part, "block"));
  // A box would swallow the space between its words and those beside it.
  const start = text.length - text.trimStart().length;
  const end = text.trimEnd().length;
  return [text.slice(0, start), createBox(text.slice(start, end), "inline-block"), text.slice(end)];
}

/** Whether a part of the e-mail is read from right to left. A backslash may hide the word in a style. */
const hasRtlParts = ({ outerHTML }: HTMLElement) => /\brtl\b|\\/i.test(outerHTML) || hasRtlLetters(outerHTML);

/** Makes the texts of an e-mail easy to lay out. After many changes of direction, each text gets a box of its own. */
function easeTexts(page: HTMLElement, length: number): void {
  const isRtl = hasRtlParts(page);
  let total = 0;
  function isTooMuch(text: string): boolean {
    if (!isRtl) return false;
    const changes = countDirectionChanges(text);
    total += changes;
    return changes > 0 && total > MAX_DIRECTION_CHANGES;
  }
  for (const image of page.querySelectorAll("img")) if (isTooMuch(image.alt)) image.alt = "";
  const walker = document.createTreeWalker(page, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const text of texts) {
    if (text.parentElement?.matches("style")) continue;
    text.data = easeLayout(text.data, length);
    if (isTooMuch(text.data)) text.replaceWith(...createBoxes(text.data));
  }
}

/**
 * The `html` element of an inert copy of an e-mail, with its style sheets, classes and IDs but nothing that could run or
 * ask for input. Unlike raw HTML it is safe to walk: a form's `<input name="style">` replaces its `style`. Undefined if
 * its formatting would block the page.
 */
export function parseEmailDocument(source: string): HTMLElement | undefined {
  const html = isParsableHtml(source) && !hasTooManyElements(source) && limitNesting(source);
  if (!html) return undefined;
  const page = purifier().sanitize(html, {
    ...RULES,
    WHOLE_DOCUMENT: true,
    RETURN_DOM: true,
    ALLOWED_TAGS: [...TAGS, "style"],
    ALLOWED_ATTR: [...ATTRIBUTES, "class", "id", "link", "media", "text"],
  }) as HTMLElement;
  page.querySelectorAll("img").forEach(keepProportions);
  const overrides = page.querySelectorAll("bdo");
  if (overrides.length > MAX_OVERRIDES) for (const element of overrides) element.replaceWith(...element.childNodes);
  page.normalize();
  easeTexts(page, source.length);
  const text = page.textContent;
  return text.length - cutStackedMarks(text).length > MAX_EXCESS ? undefined : page;
}

/** Sanitizes a part of a parsed e-mail for the page. Render the result in a box with `contain: layout paint`. */
export function sanitizeEmailHtml(html: string): string {
  const body = purifier().sanitize(html, {
    ...RULES,
    RETURN_DOM: true,
    ALLOWED_TAGS: TAGS,
    ALLOWED_ATTR: ATTRIBUTES,
  }) as HTMLElement;
  keepLetterStyles(body);
  return body.innerHTML;
}

/** An e-mail with its style sheets, as a page of its own. */
export function sanitizeEmailPage(source: string): string | undefined {
  const page = parseEmailDocument(source);
  if (page) keepLetterStyles(page);
  return page?.outerHTML;
}
