import { WEBSITE_PATTERN } from "@/foundation/validation/links";

const MAX_LENGTH = 2048;
const SAFE_URL = /^(?:(?:https?|mailto|ftp|tel|file|sms):|[^&:/?#]*(?:[/?#]|$))/i;
const SAFE_DATA =
  /^data:(?:image\/(?:bmp|gif|jpeg|jpg|png|tiff|webp)|video\/(?:mpeg|mp4|ogg|webm)|audio\/(?:mp3|oga|ogg|opus));base64,[a-z\d+/]+=*$/i;

/** The validation error of a typed URL; null if it is valid. */
export function validateLinkUrl(text: string): string | null {
  const url = text.trim();
  if (url.length > MAX_LENGTH) return "Enter a URL with max. 2,048 characters";
  return WEBSITE_PATTERN.test(url) ? null : "Invalid URL";
}

export function normalizeLinkUrl(text: string): string {
  const url = text.trim();
  return !url || /^https?:\/\//i.test(url) ? url : `https://${url}`;
}

/** Replaces a URL that could run a script or launch a program with an empty web URL. */
export function sanitizeLinkUrl(text = ""): string {
  const url = text.trim();
  return url && (SAFE_DATA.test(url) || SAFE_URL.test(url)) ? url : "https://";
}
