/*
 * Counts how often greetings were displayed in a period and how visitors reacted. Displays are
 * first narrowed to the period, then grouped by greeting, for the whole range and for each bucket
 * of the report. The day's overview takes its totals from here too, without buckets.
 */
import { groupBy } from "es-toolkit";
import type { State } from "../../../workspace/state";
import type { GreetingDisplay } from "../../../workspace/workspace.types";
import type { Actions } from "../actions";
import { mapBuckets, readReportQuery, sortIntoBuckets } from "./report-query";

/**
 * Each name becomes a key of the counts, with zero where nobody reacted that way.
 */
const INTERACTIONS = ["message", "copy", "webview", "url", "phone", "other_chats"] as const;

/**
 * Three displays, one with `message` and one with `url`, give `displayed` 3, both of those 1 and
 * the rest 0.
 */
const countDisplays = (displays: GreetingDisplay[]) => ({
  displayed: displays.length,
  ...Object.fromEntries(
    INTERACTIONS.map((name) => [name, displays.filter(({ interaction }) => interaction === name).length]),
  ),
});

const countByCampaign = (displays: GreetingDisplay[]) =>
  Object.fromEntries(
    Object.entries(groupBy(displays, ({ greetingId }) => greetingId)).map(([id, group]) => [id, countDisplays(group)]),
  );

/**
 * Both ends belong to the period. A bound that can't be parsed becomes NaN, every comparison with
 * it fails, and nothing is selected.
 */
function selectDisplays({ workspace }: State, from: unknown, to: unknown): GreetingDisplay[] {
  const [start, end] = [Date.parse(String(from)), Date.parse(String(to))];
  return workspace.greetingDisplays.filter(({ at }) => Date.parse(at) >= start && Date.parse(at) <= end);
}

export function countCampaigns(state: State, from: unknown, to: unknown) {
  const displays = selectDisplays(state, from, to);
  const groups = Object.values(groupBy(displays, ({ greetingId }) => greetingId));
  // Sorting puts the largest group first, and its first display names the greeting. Without
  // displays `topId` is undefined.
  return {
    displays: displays.length,
    interactions: displays.filter(({ interaction }) => interaction).length,
    topId: groups.sort((a, b) => b.length - a.length)[0]?.[0]?.greetingId,
  };
}

/** How often greetings were shown, and what visitors did with them. */
export const createCampaignReports = (state: State): Actions => ({
  "campaigns/campaigns_conversion": (body) => {
    const query = readReportQuery(body);
    const displays = selectDisplays(state, query.filters.from, query.filters.to);
    return {
      request: query,
      records: mapBuckets(
        sortIntoBuckets(query, displays, ({ at }) => at),
        countByCampaign,
      ),
      total_by_campaign_id: countByCampaign(displays),
    };
  },
});
