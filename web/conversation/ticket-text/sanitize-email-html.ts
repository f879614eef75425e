import createDOMPurify from "dompurify";
import { singleton } from "@/foundation/config/singleton";
import { normalizeMailLink } from "./normalize-mail-link";

export const EXTERNAL_LINK = { target: "_blank", rel: "nofollow noreferrer noopener" };

export const FORM_TAGS = ["form", "input", "button", "select", "option", "optgroup", "textarea", "datalist", "dialog"];

const purifier = singleton(() => {
  const instance = createDOMPurify(window);
  instance.addHook("afterSanitizeAttributes", (element) => {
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
    USE_PROFILES: { html: true },
    FORBID_TAGS: ["style", ...FORM_TAGS],
    // A label's `for` could operate a control of the application.
    FORBID_ATTR: ["id", "class", "name", "popover", "for", "autoplay"],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
