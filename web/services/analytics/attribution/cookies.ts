/**
 * Reads and writes the document's cookies, percent-encoding values on the way out and decoding
 * them on the way in, while names are used as they are.
 */
const MS_PER_DAY = 86_400_000;

export function readCookies(): Record<string, string> {
  const pairs = document.cookie.split("; ").filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      // Only the first "=" separates, so `a=b=c` gives the value `b=c`.
      const at = pair.indexOf("=");
      const value = pair.slice(at + 1);
      try {
        return [pair.slice(0, at), decodeURIComponent(value)];
      } catch {
        // A malformed escape makes decoding throw. Keeping the raw text lets the other cookies
        // still be read.
        return [pair.slice(0, at), value];
      }
    }),
  );
}

interface CookieOptions {
  days: number;
  /** Without one the cookie is for this host alone. */
  domain?: string;
}

export function writeCookie(name: string, value: string, { days, domain }: CookieOptions): void {
  const parts = [
    `${name}=${encodeURIComponent(value)}`,
    "path=/",
    `expires=${new Date(Date.now() + days * MS_PER_DAY).toUTCString()}`,
    "SameSite=Lax",
    domain && `domain=${domain}`,
    location.protocol === "https:" && "Secure",
  ];
  // biome-ignore lint/suspicious/noDocumentCookie: the newer interface is missing in some browsers.
  document.cookie = parts.filter(Boolean).join("; ");
}
