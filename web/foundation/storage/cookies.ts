function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

export function readCookies(): Record<string, string> {
  const pairs = document.cookie.split("; ").filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const at = pair.indexOf("=");
      return [decode(pair.slice(0, at)), decode(pair.slice(at + 1))];
    }),
  );
}

interface CookieOptions {
  /** In seconds; 0 removes the cookie. */
  maxAge: number;
  /** Without one the cookie is for this host alone. */
  domain?: string;
  /** "None" lets frames on other sites read it, and needs https. */
  sameSite?: "Lax" | "None";
}

export function writeCookie(name: string, value: string, { maxAge, domain, sameSite = "Lax" }: CookieOptions): void {
  const parts = [
    `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
    "Path=/",
    `Max-Age=${maxAge}`,
    `SameSite=${sameSite}`,
    domain && `Domain=${domain}`,
    (sameSite === "None" || location.protocol === "https:") && "Secure",
  ];
  // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API is async, and some browsers lack it.
  document.cookie = parts.filter(Boolean).join("; ");
}
