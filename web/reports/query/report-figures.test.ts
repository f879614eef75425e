/*
 * Checks the pure functions that turn report results into displayed figures: the AI agent
 * comparison and the campaign rows. Results are partial objects cast to their types, holding just
 * the fields that a case needs.
 */
import { expect, test } from "vitest";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import type { CampaignConversionCounts, ChatRatingsResult, TotalChatsResult } from "@/services/reports/reports.types";
import { buildCampaignBreakdownRows } from "./campaign-breakdown";
import { getAiAgentFigures } from "./use-ai-agent-queries-data";

/**
 * One result per count, the current range first and the previous one second.
 */
const totals = (...counts: number[]) => counts.map((total) => ({ total }) as TotalChatsResult);

// Assisted chats give the transferred share: 10 of 40 is 0.25, 25 of 50 is 0.5, a change of -25
// points.
test("AI agent figures compare the range with the one before", () => {
  const ratings = [75, 50].map((csat) => ({ summary: { csat } }) as ChatRatingsResult);
  expect(
    getAiAgentFigures({ totals: totals(40, 50), resolved: totals(30, 25), assisted: totals(10, 25), ratings }),
  ).toMatchObject({
    aiAgentTotalChatsResult: { currentRange: 40, compareRange: 50, differenceValue: -10 },
    aiResolutionRate: { currentRangeAiResolvedRate: 0.75, compareRangeAiResolvedRate: 0.5, differenceValue: 25 },
    aiAgentCsatScore: { currentRangeCsat: 0.75, compareRangeCsat: 0.5, differenceValue: 25 },
    transferredChats: { currentRange: 0.25, compareRange: 0.5, differenceValue: -25 },
  });
  // Without chats the rates must be 0, not the NaN of 0 / 0.
  expect(getAiAgentFigures({ totals: totals(0, 0) })).toMatchObject({
    aiResolutionRate: { currentRangeAiResolvedRate: 0, differenceValue: 0 },
    transferredChats: { currentRange: 0, differenceValue: 0 },
  });
});

test("an AI agent's unrated period has no satisfaction score, and so no change", () => {
  const ratings = [
    { good: 0, bad: 0, csat: 0 },
    { good: 3, bad: 1, csat: 75 },
  ].map((summary) => ({ summary }) as ChatRatingsResult);
  // `toEqual` takes NaN as equal to NaN, so the missing score itself is checked.
  expect(getAiAgentFigures({ ratings }).aiAgentCsatScore).toEqual({
    currentRangeCsat: Number.NaN,
    compareRangeCsat: 0.75,
    differenceValue: 0,
  });
});

const counts = (some: Partial<CampaignConversionCounts>) => some as CampaignConversionCounts;

// Campaign 12 has 3 messages and 1 phone click in 8 displays: 4 interactions, a rate of 0.5.
// Campaign 3 has empty totals, so its 3 impressions are the daily 1 + 2.
test("campaign rows count the chosen interactions, name deleted campaigns and fill empty totals", () => {
  const elements = [{ buttons: [{ type: "postback" }, { type: "url" }] }];
  const known = { id: 12, name: "Sale", properties: { is_ai_campaign: "1" }, rich_message: { elements } } as Greeting;
  const result = {
    records: { "2026-01-01": { 3: counts({ displayed: 1, copy: 1 }) }, "2026-01-02": { 3: counts({ displayed: 2 }) } },
    total_by_campaign_id: {
      12: counts({ displayed: 8, message: 3, phone: 1, url: 5, total_sales: 90 }),
      7: counts({ displayed: 8, other_chats: 1, phone: 2 }),
      3: counts({}),
    },
  };
  // Order counts here: the object's integer keys run 3, 7, 12, but the rows are expected as 7, 12,
  // 3.
  expect(buildCampaignBreakdownRows(result, ["message", "phone"], { 12: known })).toMatchObject([
    { id: 7, campaignName: "Campaign #7", isAiCampaign: false, interactionTypes: ["phone"], totalSales: 0 },
    {
      campaignName: "Sale",
      isAiCampaign: true,
      interactionTypes: ["url"],
      interactions: 4,
      conversionRate: 0.5,
      totalSales: 90,
    },
    { id: 3, impressions: 3, interactions: 0, interactionCounts: { copy: 1, url: 0 } },
  ]);
  // No chosen type means no restriction: campaign 7 has 1 other chat and 2 phone clicks.
  expect(buildCampaignBreakdownRows(result, [], {})[0]?.interactions).toBe(3);
  // Daily records alone make no rows.
  expect(buildCampaignBreakdownRows({ records: result.records }, [], {})).toEqual([]);
});
