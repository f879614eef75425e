/*
 * Answers the campaign conversion report by counting greeting displays and the interactions
 * recorded on them. The selected displays are sorted into the buckets of the query, and the same
 * count per campaign then runs on each bucket and on the whole selection, so records and totals
 * follow one rule.
 */
import { groupBy } from "es-toolkit";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import { report } from "../../services/quintaro";
import type { GreetingDisplay } from "../campaigns/campaigns.state";
import { selectDisplays } from "./figures";
import { echo, mapBuckets, reportQuery, sortIntoBuckets } from "./report-query";

const INTERACTIONS = ["message", "copy", "webview", "url", "phone", "other_chats"] as const;

/**
 * Displays with no interaction, or one outside the list, still raise displayed: copy, copy and
 * none give displayed 3, copy 2 and 0 elsewhere.
 */
const countDisplays = (displays: GreetingDisplay[]) => ({
  displayed: displays.length,
  ...(Object.fromEntries(
    INTERACTIONS.map((name) => [name, displays.filter(({ interaction }) => interaction === name).length]),
  ) as Record<(typeof INTERACTIONS)[number], number>),
});

/**
 * A greeting without displays gets no entry, rather than one of zeros.
 */
const countByCampaign = (displays: GreetingDisplay[]) =>
  Object.fromEntries(
    Object.entries(groupBy(displays, ({ greetingId }) => greetingId)).map(([id, group]) => [id, countDisplays(group)]),
  );

export const endpoints = [
  report("campaigns/campaigns_conversion", {
    body: reportQuery,
    response: wire<CampaignConversionResult>(),
    handle({ workspace, body }) {
      const displays = selectDisplays(workspace, body.filters);
      const buckets = sortIntoBuckets(body, displays, ({ at }) => at);
      return {
        request: echo(body),
        records: mapBuckets(buckets, countByCampaign),
        total_by_campaign_id: countByCampaign(displays),
      };
    },
  }),
];
