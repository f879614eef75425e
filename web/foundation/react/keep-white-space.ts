const LONG = 3000;

/**
 * The style of a text that keeps its blanks and line breaks. `pre-wrap` lays Arabic, Hebrew or Hindi out in the square of
 * its length; `break-spaces` doesn't, but may begin a line with the blank that ended the one before. Each paragraph
 * begins at the side where its language does.
 */
export const keepWhiteSpace = (text: string) =>
  ({ whiteSpace: text.length > LONG ? "break-spaces" : "pre-wrap", unicodeBidi: "plaintext" }) as const;
