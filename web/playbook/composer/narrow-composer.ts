/** The media query of a window that has no room for the command menu beside the text. */
export const NARROW_COMPOSER = "(max-width: 620px)";
