/*
 * Merges two lists of chat counts into one list that carries both totals and resolutions per date.
 * Ranges are matched by index, records by their date key.
 */
import { uniq } from "es-toolkit";
import type { ReportResult, TotalChatsResult } from "@/services/reports/reports.types";

interface Counts {
  /** The AI agent's chats. */
  total: number;
  resolved: number;
}

export type AiResolutionResult = ReportResult<Counts> & Counts;

/** Joins the AI agent's chats with its resolutions: the current range, then the previous one. */
export function combineAiResolutionResults(
  totals: TotalChatsResult[] | undefined,
  resolutions: TotalChatsResult[] | undefined,
): AiResolutionResult[] | undefined {
  // Undefined means that one side hasn't loaded yet, which is not an error.
  if (!totals || !resolutions) return undefined;
  if (totals.length !== 2 || resolutions.length !== 2) {
    throw new Error("Expected to get data and comparison data for AI Agent chats");
  }
  return totals.map(({ request, total, records }, index) => {
    const resolved = resolutions[index];
    // The union of both sides' dates keeps a day that has resolutions but no chats. A date missing
    // on one side counts as 0 there.
    const keys = uniq([...Object.keys(records), ...Object.keys(resolved?.records ?? {})]);
    const count = (at: string) => ({ total: records[at]?.total ?? 0, resolved: resolved?.records[at]?.total ?? 0 });
    return {
      request,
      total,
      resolved: resolved?.total ?? 0,
      records: Object.fromEntries(keys.map((at) => [at, count(at)])),
    };
  });
}
