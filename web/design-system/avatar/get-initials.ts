import { splitGraphemes } from "@/foundation/format/split-graphemes";

const INITIAL = /[\p{L}\p{Emoji_Presentation}\p{Extended_Pictographic}]/u;

/**
 * The initials of a name: letters or emoji of its first and last words. A count such as "+12" stays whole, and of a text
 * without letters the first digit is left.
 */
export function getInitials(text: string, count = 2): string {
  const name = text.trim();
  if (count < 1) return "";
  if (!INITIAL.test(name)) return /^(\+\d+|\d+\+)$/.test(name) ? name : (/\d/.exec(name)?.[0] ?? "");
  const initials = name.split(/\s+/).flatMap((word) => splitGraphemes(word).find((part) => INITIAL.test(part)) ?? []);
  const shown = initials.length > count ? [initials[0], ...initials.slice(initials.length - count + 1)] : initials;
  return shown.join("").toUpperCase();
}
