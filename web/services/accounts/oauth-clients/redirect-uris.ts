/** A client's redirect URIs are stored as one text, with blanks between them. */
export const splitRedirectUris = (text: string): string[] => text.split(/\s+/).filter(Boolean);

export const joinRedirectUris = (uris: readonly string[]): string => uris.join(" ");

const LOCAL_HOSTS = ["localhost", "127.0.0.1", "[::1]"];
/** Schemes that browsers run or open themselves. Any other belongs to an application. */
const BROWSER_SCHEMES = /^(javascript|data|vbscript|file|blob|about|filesystem|view-source|ftp|wss?|mailto|tel|sms):$/;

/** Whether tokens may be sent there: over HTTPS, to this machine, or to an application's own scheme. */
export function isSafeRedirectUri(uri: string): boolean {
  if (/\s/.test(uri) || !URL.canParse(uri)) return false;
  const { protocol, hostname, hash } = new URL(uri);
  if (hash) return false;
  if (protocol === "https:") return true;
  if (protocol === "http:") return LOCAL_HOSTS.includes(hostname);
  return !BROWSER_SCHEMES.test(protocol) && /^[a-z][\w+.-]*:\/\/./i.test(uri);
}
