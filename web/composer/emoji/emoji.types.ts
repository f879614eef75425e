/**
 * Pairs an emoji with the name that finds it.
 */
export interface EmojiItem {
  emoji: string;
  /** Words joined by underscores: `thumbs_up`. */
  name: string;
}

export const EmojiPickerTab = {
  FrequentlyUsed: "FrequentlyUsed",
  Search: "search",
  Smile: "smile",
  Animals: "animals",
  Foods: "foods",
  Activities: "activities",
  Objects: "objects",
  Travels: "travels",
  Symbols: "symbols",
  Flags: "flags",
} as const;
/**
 * The union of the values above, such as "search", not of the keys.
 */
export type EmojiPickerTab = (typeof EmojiPickerTab)[keyof typeof EmojiPickerTab];
