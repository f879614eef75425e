/** Shorter texts are laid out at once, whatever they hold. */
const LONG = 1000;

/** No script puts more marks on a letter. */
const STACKED_MARKS = /(\p{M}{8})\p{M}+/gu;
const MANY_TABS = /(\t{20})\t+/g;
/** Far more letters than any word has, in the scripts that join them. */
const JOINED_LETTERS = /[\p{Script=Arabic}\p{Script=Syriac}\p{Script=Nko}\p{Script=Mongolian}]{100}/gu;
/** More letters than a phrase has, in the scripts whose words a browser has to tell apart by a dictionary. */
const UNSPACED_LETTERS = /[\p{Script=Thai}\p{Script=Lao}\p{Script=Khmer}\p{Script=Myanmar}]{500}\p{M}*/gu;

/**
 * A text by somebody else in a form that a browser can lay out without blocking the page. Its time grows with the square
 * of some runs of characters: these are cut, and endless words get places to wrap.
 */
export function easeLayout(text: string): string {
  if (text.length < LONG) return text;
  return text
    .replace(STACKED_MARKS, "$1")
    .replace(MANY_TABS, "$1")
    .replace(JOINED_LETTERS, "$&\u200B")
    .replace(UNSPACED_LETTERS, "$&\u200B");
}
