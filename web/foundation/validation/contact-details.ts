const EMAIL_LIKE = /[\w.-]@[\w.-]+\.\w/;
const WEB_URL = /^(?:https?:\/\/)?(?:[a-z\d-]+\.)+[a-z]{2,}(?:\/\S*)?(?:\?\S*)?$/i;

/** Whether a text contains no e-mail address or URL. @public */
export function hasNoContactDetails(text: string): boolean {
  return !text
    .trim()
    .split(" ")
    .some((piece) => EMAIL_LIKE.test(piece) || WEB_URL.test(piece.trim()));
}
