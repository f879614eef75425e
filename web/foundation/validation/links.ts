/** Hosts may have letters of any language, and a last label in its encoded form. */
const HOST_LETTER = String.raw`\p{L}\p{M}\p{N}`;
const HOST = String.raw`(?:[${HOST_LETTER}](?:[${HOST_LETTER}-]*[${HOST_LETTER}])?\.)+(?:[\p{L}\p{M}]{2,}|xn--[a-z\d-]+)`;

/** A website's address as people type or paste it: the scheme, a path and a query are optional. */
export const WEBSITE_PATTERN = new RegExp(String.raw`^(?:https?://)?(?!www\.www\.)${HOST}(?:[/?#].*)?$`, "iu");

const CHARACTER = String.raw`\p{L}\d+&@#$*^|\\/%?=~_(){}[\]`;
const INNER = `[${CHARACTER}!:,.;-]`;
/** Where a link may end. The marks that end a sentence or a clause belong to the text around it. */
const LAST = `[${CHARACTER};-]`;

/** A text that is one link: with a scheme, beginning with "www.", or a host with a path. */
export const LINK_PATTERN = new RegExp(
  String.raw`^(?:(?:(?:https?|ftps?|file)://|www\d{0,3}\.)${INNER}*${LAST}|[\p{L}\d.-]+\.\p{L}{2,}/(?:${INNER}*${LAST})?)$`,
  "iu",
);

export function isLink(text: string): boolean {
  return LINK_PATTERN.test(text);
}

/** Whether the link has an allowed protocol. It may still be unsafe: open it through `safeLink`. */
export function isValidUrl(text: string, { protocols = ["http", "https"] }: { protocols?: string[] } = {}): boolean {
  const start = text.toLowerCase();
  return isLink(text) && protocols.some((protocol) => start.startsWith(`${protocol}://`));
}

/** The host name of a URL, without its port; null unless the URL is absolute. */
export function extractHostname(url: string): string | null {
  try {
    return new URL(url).hostname;
  } catch {
    return null;
  }
}
