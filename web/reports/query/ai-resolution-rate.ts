/** The share as a fraction; 0 of nothing. */
export const getShare = (part: number, total: number): number => (total > 0 ? part / total : 0);

/** The difference between two fractions, in percentage points. */
export const getPointsDifference = (current: number, previous: number): number => (current - previous) * 100;

/**
 * The rates are fractions but the difference is in percentage points: 30 of 120 chats against 20
 * of 100 gives 0.25, 0.2 and about 5. A range without chats has a rate of 0, so the difference
 * never divides by zero.
 */
export function getAiResolutionRate(counts: {
  currentRangeAiResolvedChats: number;
  compareRangeAiResolvedChats: number;
  currentRangeTotalChats: number;
  compareRangeTotalChats: number;
}) {
  const current = getShare(counts.currentRangeAiResolvedChats, counts.currentRangeTotalChats);
  const previous = getShare(counts.compareRangeAiResolvedChats, counts.compareRangeTotalChats);
  return {
    currentRangeAiResolvedRate: current,
    compareRangeAiResolvedRate: previous,
    differenceValue: getPointsDifference(current, previous),
  };
}
