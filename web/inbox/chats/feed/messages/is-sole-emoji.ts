import { splitGraphemes } from "@/foundation/format/split-graphemes";

/** Whether the text is one emoji alone, which is rendered larger. */
export function isSoleEmoji(text: string): boolean {
  const trimmed = text.trim();
  // The longest emoji, a family with skin tones, has 25 code units.
  if (!trimmed || trimmed.length > 32 || !/\p{Emoji_Presentation}|\p{Extended_Pictographic}/u.test(trimmed))
    return false;
  return splitGraphemes(trimmed).length === 1;
}
