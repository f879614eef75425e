const WEB = ["http:", "https:"];
/** Schemes that open a program which the user knows and that do nothing by themselves. */
const MESSAGE_SCHEMES = [...WEB, "mailto:", "tel:", "sms:"];

/**
 * An address from outside, made safe to follow: a whole http or https address, in messages also mailto, tel
 * and sms; null for anything else, such as scripts, files and schemes of other programs.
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
