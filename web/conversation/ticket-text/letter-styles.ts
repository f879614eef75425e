/** Calculated, or of thousands of pixels. A share such as 33.3333% is neither. */
const EXTREME = "\\(|e\\+|(?<![.\\d])\\d{4}";
const SIZE = `(?!.*(${EXTREME})).+`;
/** Shares of a height or margin are laid out twice in each box. */
const FIXED_SIZE = `(?!.*(%|${EXTREME})).+`;
/** As wide as many letters have their margins. */
const SMALL_SHARE = /^1?\d(\.\d+)?%$/;

/**
 * What letters are styled with. Everything else is removed: a browser has many ways to lay out a box, and some take
 * twice as long with every box around it.
 */
const PERMITTED = new RegExp(
  `^(${[
    "(color|opacity|visibility|background-.+|border-.+-(style|color)|border-(collapse|image-(?!source.*\\().+)): .*",
    "(font-(family|style|weight)|text-(align|transform|wrap-mode|decoration-(line|style|color))): .+",
    "(box-sizing|float|clear|table-layout|direction|white-space-collapse|list-style-position): .+",
    // A text of its own, too.
    "list-style-type: .{1,30}",
    "display: (none|block|inline|inline-block|list-item|(inline-)?table(-row.*|-cell|-.+-group)?)",
    "overflow-[xy]: (visible|hidden)",
    // Of images, which would be far too high otherwise.
    "aspect-ratio: (?!0\\.00)\\d{1,3}(\\.\\d+)? / 1",
    `(border-.+-(width|radius)|-webkit-border-.+|(min-|max-)?width): ${SIZE}`,
    `(font-size|line-height|letter-spacing|text-indent): ${SIZE}`,
    `(margin-.+|padding-.+|(min-|max-)?height|vertical-align): ${FIXED_SIZE}`,
  ].join("|")})$`,
);

/** Whether its boxes stand beside each other, by a layout that isn't kept. */
function isRow({ style }: HTMLElement): boolean {
  if (style.display.includes("flex")) return !style.flexDirection.startsWith("column");
  return style.display.includes("grid") && style.gridTemplateColumns !== "";
}

/** A browser looks for every font that is missing for about a millisecond. */
const MAX_FONTS = 20;

/** The rules of a `style` element, also in an inert document. */
export function parseStyleSheet({ textContent }: HTMLStyleElement): CSSRuleList {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(textContent);
  return sheet.cssRules;
}

/** Restricts the inline styles and style sheets of a sanitized e-mail to what letters need. */
export function keepLetterStyles(email: HTMLElement): void {
  const fonts = new Set<string>();

  function hasFewFonts(family: string): boolean {
    const names = family.toLowerCase().split(/\s*,\s*/);
    for (const name of names) if (fonts.size < MAX_FONTS) fonts.add(name);
    return names.every((name) => fonts.has(name));
  }

  function filterStyle(style: CSSStyleDeclaration): void {
    for (const property of [...style]) {
      let value = style.getPropertyValue(property);
      if (/^(margin|padding)-/.test(property) && SMALL_SHARE.test(value)) {
        value = value.replace("%", "cqw");
        style.setProperty(property, value, style.getPropertyPriority(property));
      }
      const isKept = PERMITTED.test(`${property}: ${value}`) && (property !== "font-family" || hasFewFonts(value));
      if (!isKept) style.removeProperty(property);
    }
  }

  function filterRules(rules: CSSRuleList): string {
    const filtered = [...rules].map((rule) => {
      if (rule instanceof CSSMediaRule) return `@media ${rule.conditionText} { ${filterRules(rule.cssRules)} }`;
      if (!(rule instanceof CSSStyleRule)) return "";
      filterStyle(rule.style);
      return `${rule.selectorText} { ${rule.style.cssText} }`;
    });
    return filtered.join("\n");
  }

  const styled = [...email.querySelectorAll<HTMLElement>("[style]")];
  for (const row of styled.filter(isRow)) {
    const verticalAlign = row.style.alignItems === "center" ? "middle" : "top";
    for (const item of row.children as HTMLCollectionOf<HTMLElement>) {
      item.after(" ");
      if (item.style.display !== "none") Object.assign(item.style, { display: "inline-block", verticalAlign });
    }
  }
  for (const { style } of styled) filterStyle(style);
  for (const element of email.querySelectorAll("[face]")) {
    if (!hasFewFonts(element.getAttribute("face") ?? "")) element.removeAttribute("face");
  }
  for (const element of email.querySelectorAll("style")) {
    // An end tag inside a string would end the element.
    element.textContent = filterRules(parseStyleSheet(element)).replaceAll("</", "<\\/");
  }
}
