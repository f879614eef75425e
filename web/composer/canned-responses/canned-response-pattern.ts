/** Chinese and Japanese have no blanks between words, and wide punctuation instead of one with a blank. */
const WORD_START = String.raw`(?:^|[\s\p{scx=Han}\p{scx=Hira}\p{scx=Kana}\uff01-\uff60])`;

/** Matches a "#" that starts a word, and the phrase after it up to the caret. */
export const createCannedResponsePattern = (phrase: string): RegExp => new RegExp(`${WORD_START}#(${phrase})$`, "u");
