import createDOMPurify from "dompurify";
import { singleton } from "@/foundation/config/singleton";
import { normalizeMailLink } from "./normalize-mail-link";

export const EXTERNAL_LINK = { target: "_blank", rel: "nofollow noreferrer noopener" };

const FORM_TAGS = ["form", "input", "button", "select", "option", "optgroup", "textarea", "datalist", "dialog"];
/** These act outside the e-mail: `for` operates a control of the page, `tabindex` takes over its tab order. */
const PAGE_ATTRIBUTES = ["name", "popover", "for", "autoplay", "tabindex", "role"];
/** No containment stops these: they make text editable, turn an area into the window's title bar, or paint a cursor. */
const UNCONTAINED_STYLES = ["-webkit-user-modify", "app-region", "cursor"];

const SHARED_RULES = { USE_PROFILES: { html: true }, ALLOW_ARIA_ATTR: false, ALLOW_DATA_ATTR: false };

const purifier = singleton(() => {
  const instance = createDOMPurify(window);
  instance.addHook("afterSanitizeAttributes", (element) => {
    if (element instanceof HTMLElement && element.hasAttribute("style")) {
      for (const property of UNCONTAINED_STYLES) element.style.removeProperty(property);
    }
    if (!element.hasAttribute("href")) return;
    const href = normalizeMailLink(element.getAttribute("href"));
    if (!href) return element.removeAttribute("href");
    for (const [name, value] of Object.entries({ href, ...EXTERNAL_LINK })) element.setAttribute(name, value);
  });
  return instance;
});

/**
 * Removes what could run, restyle the page or ask for input. Inline styles stay, so render the result in a box with
 * `contain: layout paint`, and don't change it afterwards.
 */
export const sanitizeEmailHtml = (html: string): string =>
  purifier().sanitize(html, {
    ...SHARED_RULES,
    FORBID_TAGS: ["style", ...FORM_TAGS],
    FORBID_ATTR: ["id", "class", ...PAGE_ATTRIBUTES],
  });

/**
 * The `html` element of an inert copy of an e-mail, with its style sheets, classes and IDs but nothing that could run or
 * ask for input. Unlike raw HTML it is safe to walk: a form's `<input name="style">` replaces its `style`.
 */
export const parseEmailDocument = (html: string) =>
  purifier().sanitize(html, {
    ...SHARED_RULES,
    WHOLE_DOCUMENT: true,
    RETURN_DOM: true,
    FORBID_TAGS: ["template", ...FORM_TAGS],
    FORBID_ATTR: PAGE_ATTRIBUTES,
  }) as HTMLElement;
