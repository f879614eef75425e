import createDOMPurify from "dompurify";
import { singleton } from "@/foundation/config/singleton";
import { isParsableHtml } from "../text/is-parsable-html";
import { easeEmailLayout } from "./ease-email-layout";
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

function hasTooManyElements(html: string): boolean {
  const elements = html.match(/<[a-z]/gi)?.length ?? 0;
  return elements > MANY.elements && elements * MANY.charactersInEach > html.length;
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
  return easeEmailLayout(page, source.length) ? page : undefined;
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
