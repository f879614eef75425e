const INITIAL = /[\p{L}\p{Emoji_Presentation}\p{Extended_Pictographic}]/u;

// Shared, since creating a segmenter costs more than rendering an avatar.
const segmenter = "Segmenter" in Intl ? new Intl.Segmenter() : undefined;

/**
 * The initials of a name: letters or emoji of its first and last words. A count such as "+12" stays whole, and of a text
 * without letters the first digit is left.
 */
export function getInitials(text: string, count = 2): string {
  const name = text.trim();
  if (count < 1) return "";
  if (!INITIAL.test(name)) return /^\+\d+$/.test(name) ? name : (/\d/.exec(name)?.[0] ?? "");
  const initials = name.split(/\s+/).flatMap((word) => splitCharacters(word).find((part) => INITIAL.test(part)) ?? []);
  const shown = initials.length > count ? [initials[0], ...initials.slice(initials.length - count + 1)] : initials;
  return shown.join("").toUpperCase();
}

/** Splits a word into graphemes, keeping accents and joined emoji whole. */
function splitCharacters(word: string): string[] {
  // Fast path for ASCII names: the segmenter is too slow for long lists.
  if (/^[ -~]+$/.test(word)) return [...word];
  return segmenter ? Array.from(segmenter.segment(word), ({ segment }) => segment) : [...word];
}
