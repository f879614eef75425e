/** URL parameters that identify the referring campaign, partner or page. */
export const TrackingParam = {
  UtmSource: "utm_source",
  UtmCampaign: "utm_campaign",
  UtmMedium: "utm_medium",
  UtmTerm: "utm_term",
  UtmContent: "utm_content",
  PartnerShort: "a",
  PartnerId: "partner_id",
  SourceType: "source_type",
  SourceId: "source_id",
  SourceUrl: "source_url",
  Referrer: "referrer",
  InternalCampaign: "internal_campaign",
  LandingPage: "landing_page",
  EamSource: "eam_source",
  EamExternalId: "eam_external_id",
} as const;
export type TrackingParam = (typeof TrackingParam)[keyof typeof TrackingParam];

/** Parameters that hold URLs. Only origin and path are kept, since the rest may be personal data. */
const URL_PARAMS: readonly TrackingParam[] = [TrackingParam.SourceUrl, TrackingParam.LandingPage];

function withoutQuery(url: string): string | null {
  if (!URL.canParse(url)) return null;
  const { origin, pathname } = new URL(url);
  return origin === "null" ? null : origin + pathname;
}

/** The tracking parameters of a URL, for the accounts service; null where there are none. */
export function readTrackingParams(url: string | URL): Partial<Record<TrackingParam, string>> | null {
  const { searchParams } = new URL(url);
  const params: Partial<Record<TrackingParam, string>> = {};
  for (const name of Object.values(TrackingParam)) {
    if (name === TrackingParam.PartnerShort) continue;
    const value = searchParams.get(name);
    const kept = value && URL_PARAMS.includes(name) ? withoutQuery(value) : value;
    if (kept) params[name] = kept;
  }
  const partner = searchParams.get(TrackingParam.PartnerShort);
  if (partner) params[TrackingParam.PartnerId] = partner;
  return Object.keys(params).length > 0 ? params : null;
}
