const WEB = ["http:", "https:"];
/** Schemes that only open a familiar application and have no side effects. */
const MESSAGE_SCHEMES = [...WEB, "mailto:", "tel:", "sms:"];

/**
 * Validates an untrusted URL: returns absolute http and https URLs, in messages also mailto, tel and sms; null for
 * anything else, such as scripts, files and custom schemes.
 */
export function safeLink(address: string | null | undefined, { inMessage = false } = {}): string | null {
  if (!address) return null;
  try {
    const url = new URL(address.trim());
    return (inMessage ? MESSAGE_SCHEMES : WEB).includes(url.protocol) ? url.href : null;
  } catch {
    return null;
  }
}
