import { groupBy, mapValues, sumBy } from "es-toolkit";
import { z } from "zod";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import type { SmartReachResult } from "@/services/reports/smart-reach.get";
import { wire } from "../../../core/endpoint";
import { report } from "../../../services/quintaro";
import type { GreetingDisplay } from "../../campaigns/campaigns.state";
import { matchesValues } from "../../chats/archive/select-threads";
import { sumSales } from "../../stores/orders";
import { percentage } from "../arithmetic";
import { reportQuery } from "../report-query";
import { toSeries } from "../series";
import { listVisibleSales, selectDisplays, selectVisits } from "./sales-figures";
import { countReach } from "./smart-reach";

const INTERACTIONS = ["message", "phone", "url", "webview", "copy", "other_chats"] as const;

const interactions = z.object({ values: z.array(z.enum(INTERACTIONS)) }).optional();

export const endpoints = [
  report("campaigns/smart_reach", {
    body: reportQuery,
    response: wire<SmartReachResult>(),
    handle: (request) =>
      toSeries(
        request,
        selectVisits(request.workspace, request.body.filters),
        ({ at }) => at,
        countReach(request.workspace),
      ),
  }),

  report("campaigns/campaigns_conversion", {
    body: reportQuery.extend({
      filters: reportQuery.shape.filters.extend({ interactions }),
      currency: z.string().default("USD"),
    }),
    response: wire<CampaignConversionResult>(),
    handle(request) {
      const { workspace } = request;
      const { currency } = request.body;
      const { greetings, groups, customer_countries: countries, ...filters } = request.body.filters;
      const teamOf = new Map(workspace.greetings.map(({ id, group }) => [id, group]));
      const displays = selectDisplays(workspace, filters).filter(
        ({ greetingId, countryCode }) =>
          (!greetings || matchesValues(greetings, [greetingId, String(greetingId)])) &&
          (!groups || matchesValues(groups, [teamOf.get(greetingId)])) &&
          (!countries || matchesValues(countries, [countryCode])),
      );
      const types = filters.interactions?.values ?? INTERACTIONS;
      // A sale counts for the campaign that its chat started from, on the day of the display.
      const sales = listVisibleSales(request, { from: filters.from, greetings: { exists: true } });
      const salesOf = groupBy(sales, ({ cause }) => cause.thread.id);

      function count(shown: GreetingDisplay[]) {
        const own = shown.flatMap(({ threadId = "" }) => salesOf[threadId] ?? []);
        const countOf = (type: (typeof INTERACTIONS)[number]) =>
          types.includes(type) ? shown.filter(({ interaction }) => interaction === type).length : 0;
        return {
          displayed: shown.length,
          message: countOf("message"),
          phone: countOf("phone"),
          url: countOf("url"),
          webview: countOf("webview"),
          copy: countOf("copy"),
          other_chats: countOf("other_chats"),
          total_sales: sumSales(own, currency),
          order_count: own.length,
        };
      }
      const countByCampaign = (shown: GreetingDisplay[]) =>
        mapValues(
          groupBy(shown, ({ greetingId }) => String(greetingId)),
          count,
        );

      const series = toSeries(
        request,
        displays,
        ({ at }) => at,
        countByCampaign,
        (record) => {
          const campaigns = Object.values(record);
          const impressions = sumBy(campaigns, ({ displayed }) => displayed);
          const interactions = sumBy(campaigns, (counts) => sumBy(INTERACTIONS, (type) => counts[type]));
          return {
            impressions,
            interactions,
            campaigns_conversion: impressions > 0 ? percentage(interactions, impressions, 2) : undefined,
            total_sales: sumBy(campaigns, ({ total_sales }) => total_sales),
          };
        },
      );
      return { ...series, currency, total_by_campaign_id: countByCampaign(displays) };
    },
  }),
];
