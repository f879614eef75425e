import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";

export const isWhite = (color: string) => /^(white|rgb\(255, 255, 255\))$/.test(color);

// Both keep the hue. Every text ends up light and every background dark, so any pair of them can be read.
const toLightText = (color: string) => `oklch(from ${color} clamp(0.78, max(l, 1.2 - l), 0.95) c h)`;
const toDarkBackground = (color: string) =>
  isWhite(color) ? "var(--bubble)" : `oklch(from ${color} min(l, 1.24 - l, 0.4) min(c, 0.08) h)`;

const LINES = ["borderTopColor", "borderRightColor", "borderBottomColor", "borderLeftColor"] as const;

/** Lines without a colour of their own have that of the text. */
const isColor = (value: string) => !["", "initial", "transparent", "currentcolor"].includes(value);
const hasBackground = ({ style }: HTMLElement) => isColor(style.backgroundColor);

/** Gives the links that are styled as buttons the colours of the application's own. */
function restyleButtonLinksForDarkMode(body: HTMLElement): void {
  for (const link of [...body.querySelectorAll("a")].filter(hasBackground)) {
    link.style.background = cssVar(DesignToken.ActionPrimaryDefault);
    for (const { style } of [link, ...link.querySelectorAll<HTMLElement>("[style]")]) {
      style.removeProperty("mix-blend-mode");
      style.color = cssVar(DesignToken.ContentInvertPrimary);
    }
  }
}

/** Restyles an e-mail that was written for a white page. */
export function convertToDarkTheme(body: HTMLElement): void {
  for (const element of body.querySelectorAll<HTMLElement>("[style], [color], [bgcolor]")) {
    const { style } = element;
    style.color ||= element.getAttribute("color") ?? "";
    if (element.hasAttribute("bgcolor")) style.backgroundColor ||= element.getAttribute("bgcolor") ?? "";
    // An invalid result, as for `inherit`, is ignored and leaves the declaration as it was.
    if (style.color) style.color = toLightText(style.color);
    if (hasBackground(element)) style.backgroundColor = toDarkBackground(style.backgroundColor);
    for (const line of LINES) if (isColor(style[line])) style[line] = toDarkBackground(style[line]);
  }
  restyleButtonLinksForDarkMode(body);
}
