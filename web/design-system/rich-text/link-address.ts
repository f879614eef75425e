const MAX_LENGTH = 2048;
const WEB_ADDRESS =
  /^(?:https?:\/\/)?(?:www\.)?(?!www\.)(?:[a-zA-Z\d](?:[a-zA-Z\d-]*[a-zA-Z\d])?\.)+[a-zA-Z]{2,}(?:\/.*)?$/;
const SAFE_ADDRESS = /^(?:(?:https?|mailto|ftp|tel|file|sms):|[^&:/?#]*(?:[/?#]|$))/i;
const SAFE_DATA =
  /^data:(?:image\/(?:bmp|gif|jpeg|jpg|png|tiff|webp)|video\/(?:mpeg|mp4|ogg|webm)|audio\/(?:mp3|oga|ogg|opus));base64,[a-z\d+/]+=*$/i;

/** What is wrong with an address that somebody typed; null when nothing is. */
export function validateLinkUrl(text: string): string | null {
  const address = text.trim();
  if (address.length > MAX_LENGTH) return "Enter a URL with max. 2,048 characters";
  return WEB_ADDRESS.test(address) ? null : "Invalid URL";
}

export function normalizeLinkUrl(text: string): string {
  const address = text.trim();
  return !address || /^https?:\/\//.test(address) ? address : `https://${address}`;
}

/** Keeps scripts and other programs out of links: an address that could start one becomes an empty web address. */
export function sanitizeLinkUrl(text = ""): string {
  const address = text.trim();
  return address && (SAFE_DATA.test(address) || SAFE_ADDRESS.test(address)) ? address : "https://";
}
