/*
 * Builds the outgoing links for the contact buttons, the reviews and the visitor counter. Channel
 * links pass through one helper that decides between the plain address and a counted redirect.
 */
import { getConfig } from "@/foundation/config/config.instance";
import type { ApplicationState } from "../../store/application.types";

type LinkContext = Pick<ApplicationState, "organizationId" | "plxApiURL" | "isPreview">;

/** Where the widget has a service of its own, a link goes through it, so that its clicks are counted. */
function counted(channel: string, url: string, { organizationId, plxApiURL, isPreview }: LinkContext): string {
  // A preview, or a missing service address or organization id, gives the plain link, so it still
  // works but isn't counted.
  if (!plxApiURL || !organizationId || isPreview) return url;
  // The path is appended directly, so `plxApiURL` has to end with a slash. URLSearchParams escapes
  // the target, which may have a query of its own.
  return `${plxApiURL}links/${channel}?${new URLSearchParams({ organization_id: organizationId, url })}`;
}

export function whatsAppLink(
  { phoneNumber, countryCode }: { phoneNumber: string; countryCode: string },
  context: LinkContext,
): string {
  // Strips everything but digits: "+44" and "20 79-46" become "44207946".
  return counted("whatsapp", `https://wa.me/${`${countryCode}${phoneNumber}`.replace(/\D/g, "")}`, context);
}

export function messengerLink({ pageName }: { pageName: string }, context: LinkContext): string {
  return counted("messenger", `https://m.me/${encodeURIComponent(pageName)}`, context);
}

export const googleReviewsLink = (url: string, context: LinkContext) => counted("google-reviews", url, context);

export function verifiedVisitorsLink(sessions: number, pageUrl: string): string {
  // The URL constructor throws on text it can't parse, so such a page gives an empty website
  // instead.
  const website = URL.canParse(pageUrl) ? new URL(pageUrl).host : "";
  return `https://${getConfig().productSites.pallastrix}/verified?${new URLSearchParams({ sessions: String(sessions), website })}`;
}
