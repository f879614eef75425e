/*
 * Checks the calculations behind the campaign and leads conversion reports without rendering
 * anything: adding up campaigns, toggling types, building filters, and deriving rates, bar heights
 * and empty states.
 */
import { expect, test } from "vitest";
import { CAMPAIGN_INTERACTION_TYPES, type CampaignInteractionType } from "@/campaigns/data/campaign-interactions";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { useCampaignConversionFilters } from "../filters/report-filters-hooks";
import {
  buildCampaignConversionFilters,
  campaignConversionByDate,
  toggleInteractionType,
} from "./campaign-conversion/campaign-figures";
import { getBarHeights, getEmptyVariant, getLeadsConversionSummary } from "./leads-conversion/leads-figures";

test("a date adds up its campaigns, over the chosen interaction types", () => {
  // Each campaign lacks some counts, which must add up as 0.
  const day = { 1: { displayed: 10, message: 1, url: 2, total_sales: 30 }, 2: { displayed: 5, phone: 1 } };
  const result = { records: { "2025-03-01": day, "2025-03-02": {} } } as unknown as CampaignConversionResult;
  const { records, summary } = campaignConversionByDate(result, []);
  // 10 + 5 displays, and 1 + 2 + 1 interactions over all types.
  expect(summary).toEqual({ impressions: 15, interactions: 4, conversionRate: 4 / 15, totalSales: 30 });
  // The second date is empty, so the first one equals the whole summary. Its rate must be 0, not
  // the NaN of 0 / 0.
  expect(records).toMatchObject({ "2025-03-01": summary, "2025-03-02": { conversionRate: 0 } });
  // One message from the first campaign and one phone from the second; the two url clicks no
  // longer count.
  expect(campaignConversionByDate(result, ["message", "phone"]).summary.interactions).toBe(2);
});

test("choosing every interaction type, or removing the last, gives all of them", () => {
  expect(toggleInteractionType([], "url")).toEqual(["url"]);
  expect(toggleInteractionType(["url"], "url")).toEqual([]);
  // Clicks each type in turn, starting from none. The last click completes the list, which turns
  // it back into the empty one.
  expect(CAMPAIGN_INTERACTION_TYPES.reduce<CampaignInteractionType[]>(toggleInteractionType, [])).toEqual([]);
});

test("the campaign filters go into the request, without unknown types", () => {
  // Goes through the real parser of the URL, so the names of the parameters are tested too.
  const params = new URLSearchParams("greeting=42&greeting_mode=exclude&interaction_type=url&interaction_type=fax");
  expect(buildCampaignConversionFilters(useCampaignConversionFilters.read(params), "UTC")).toMatchObject({
    greetings: { exclude_values: ["42"] },
    interactions: { values: ["url"] },
  });
});

test("lead rates that the service doesn't give are computed, and bars are relative to the highest", () => {
  const { leads, qualified } = getLeadsConversionSummary({
    engaged_visits_ai: 10,
    engaged_visits_human: 20,
    qualified_leads_added_by_ai_agent: 2,
    qualified_leads_added_by_human: 2,
  });
  // 2 of 10 is 20% and 2 of 20 is 10%, so the second bar is half as high as the first.
  expect(getBarHeights(qualified)).toEqual([100, 50]);
  // No leads were given, so there is no highest rate to divide by and both bars stay at 0.
  expect(getBarHeights(leads)).toEqual([0, 0]);
});

test.each([
  [undefined, "leadsConversionNoVisits"],
  [{ visits: 5 }, "leadsConversionNoEngagedVisitors"],
  [{ visits: 5, engaged_visits: 2 }, "leadsConversionNoLeads"],
  [{ visits: 5, engaged_visits: 2, leads_added: 1 }, undefined],
])("the leads report's empty state for %o is %s", (summary, variant) => {
  // The variant names the first stage that is missing: visits, then engaged visitors, then leads.
  expect(getEmptyVariant(getLeadsConversionSummary(summary))).toBe(variant);
});
