const BEFORE = String.raw`^(?:\W*\b(?:oh|ah|hm+|um+|well|and|then|great|perfect|thanks?|thank you)\b)*\W*`;
const YES = new RegExp(
  `${BEFORE}(?:y(?:es+|eah?|ep|up)|sure|ok(?:ay)?|go (?:ahead|for it)|of course|why not|absolutely|definitely|certainly|gladly|all ?right|great|perfect|please(?: do| join)?$)(?!\\p{L})`,
  "iu",
);
const NO = new RegExp(`${BEFORE}(?:no|nope|nah|not|never ?mind|don['’]?t)(?!\\p{L}| problem)`, "iu");
const APPROVAL = [
  /\b(?:would|['’]d|will|sounds?|that['’]?s|is|be)(?: \w+)? (?:nice|great|good|lovely|perfect|fine|helpful|kind|wonderful|amazing|awesome)\b/i,
  /\b(?:i(?:['’]d| would)|would) (?:like|love|appreciate) (?:that|it|to)\b/i,
  /\b(?:please do|do (?:that|it|so)|yes|yeah)\b/i,
  /^(?:👍|👌|🙏|✅)/u,
];

const withoutEnd = (text: string) => text.replace(/[\s.!,]+$/, "");

/** "Ok, and what does it cost?" accepts nothing. */
const isOtherQuestion = (answer: string) =>
  answer.endsWith("?") && !/\b(?:why not|(?:c|w)ould you|can you)\b/i.test(answer);

/** Whether the text accepts what was offered before: "Oh yes, that would be nice". */
export function isConsent(text: string): boolean {
  const answer = withoutEnd(text);
  if (isOtherQuestion(answer)) return false;
  return YES.test(answer) || (!NO.test(answer) && APPROVAL.some((pattern) => pattern.test(answer)));
}

/** Whether the text only declines what was offered before. */
export const isRefusal = (text: string): boolean =>
  (NO.test(text) || /\b(?:rather|prefer) not\b/i.test(text)) && !text.includes("?");
