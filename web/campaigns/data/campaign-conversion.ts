/*
 * Builds the report query for campaign conversions and turns the answer's daily figures into
 * totals per campaign. The totals for a group of campaigns are read from that same map, and every
 * addition of two sets of figures goes through one merge function. Nothing is fetched here: a
 * caller runs the query and hands the result back in.
 */
import { currentTimeZone, type TemporalInput } from "@/foundation/format/date.convert";
import { endOfDayClamped, startOfDayClamped } from "@/foundation/format/day-bounds-clamped";
import type { CampaignConversionCounts, CampaignConversionResult, ReportQuery } from "@/services/reports/reports.types";

type CountsById = Record<string, CampaignConversionCounts>;

function getLastSevenDays() {
  const timezone = currentTimeZone();
  const to = Temporal.Now.plainDateISO(timezone);
  // Both ends count, so 6 days back gives seven: 4 May to 10 May.
  return { from: to.subtract({ days: 6 }), to, timezone };
}

export function campaignConversionQueries(
  { from, to, timezone }: { from: TemporalInput; to: TemporalInput; timezone: string } = getLastSevenDays(),
): ReportQuery[] {
  const filters = { from: startOfDayClamped(from, timezone), to: endOfDayClamped(to, timezone) };
  return [{ distribution: "day", timezone, filters }];
}

export const sumCampaignInteractions = (counts: CampaignConversionCounts): number =>
  counts.message + counts.copy + counts.webview + counts.url + counts.phone + counts.other_chats;

export function mergeCampaignConversionCounts(
  a: CampaignConversionCounts,
  b: CampaignConversionCounts,
): CampaignConversionCounts {
  // A missing field counts as 0, or the sum would become NaN.
  const add = (field: keyof CampaignConversionCounts) => (a[field] ?? 0) + (b[field] ?? 0);
  return {
    displayed: add("displayed"),
    message: add("message"),
    copy: add("copy"),
    webview: add("webview"),
    url: add("url"),
    phone: add("phone"),
    other_chats: add("other_chats"),
    total_sales: add("total_sales"),
    order_count: add("order_count"),
  };
}

export function campaignTotalsById({
  records,
  total_by_campaign_id,
}: Pick<CampaignConversionResult, "records" | "total_by_campaign_id">): CountsById {
  // Days are added up only when the report brings no totals of its own.
  if (total_by_campaign_id) return total_by_campaign_id;
  const totals: CountsById = {};
  for (const [id, counts] of Object.values(records).flatMap((day) => Object.entries(day))) {
    // The first day's object is stored as it is; merging returns a new one, so the report's
    // records stay unchanged.
    totals[id] = totals[id] ? mergeCampaignConversionCounts(totals[id], counts) : counts;
  }
  return totals;
}

/** Undefined, not zeros, when none of the campaigns has figures. */
export function campaignTotalsForIds(
  totals: CountsById,
  ids: readonly (string | number)[],
): CampaignConversionCounts | undefined {
  // An id without figures yields an empty array, which flatMap drops. An id given twice counts
  // twice.
  const found = ids.flatMap((id) => totals[id] ?? []);
  return found.length > 0 ? found.reduce(mergeCampaignConversionCounts) : undefined;
}
