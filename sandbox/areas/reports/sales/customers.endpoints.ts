import { countBy, groupBy, orderBy, sumBy } from "es-toolkit";
import { z } from "zod";
import type { LeadsConversionResult } from "@/services/reports/leads-conversion.get";
import { FUNNEL_STEP_IDS, type FunnelResult } from "@/services/reports/visitor-funnel.types";
import { wire } from "../../../core/endpoint";
import { report } from "../../../services/quintaro";
import { getAgentIds } from "../../chats/archive/select-threads";
import { isTeammateId } from "../../team/teammates";
import { percentage } from "../arithmetic";
import { groupByBucket, listBuckets } from "../buckets";
import { getStartTime, type ReportViewer, selectChats } from "../chats/chat-figures";
import { reportQuery, type TimeRange } from "../report-query";
import { measureBuckets } from "../series";
import { listFirstChats, listLeads, selectVisitors } from "./sales-figures";

const TOP_CAMPAIGNS = 5;

function listEngagedVisitors(viewer: ReportViewer, range: TimeRange) {
  const threads = selectChats(viewer, range);
  const leadOf = new Map(listLeads(viewer.workspace, threads).map((lead) => [lead.cause, lead]));
  return listFirstChats(threads).map((cause) => ({
    at: getStartTime(cause),
    campaignId: cause.thread.properties.routing?.greeting_id,
    isAi: getAgentIds(cause).some((id) => !isTeammateId(id)),
    isLead: leadOf.has(cause),
    isQualified: leadOf.get(cause)?.isQualified ?? false,
  }));
}

type EngagedVisitor = ReturnType<typeof listEngagedVisitors>[number];

function countLeads(engaged: EngagedVisitor[], visits = 0) {
  const leads = engaged.filter(({ isLead }) => isLead).length;
  const qualified = engaged.filter(({ isQualified }) => isQualified).length;
  return {
    visits,
    engaged_visits: engaged.length,
    leads_added: leads,
    qualified_leads_added: qualified,
    leads_conversion: percentage(leads, engaged.length, 2),
    qualified_leads_conversion: percentage(qualified, engaged.length, 2),
  };
}

function listTopCampaigns(visitors: EngagedVisitor[]) {
  const fromCampaigns = visitors.filter(({ campaignId }) => campaignId !== undefined);
  const rows = Object.entries(groupBy(fromCampaigns, ({ campaignId }) => String(campaignId))).map(([id, own]) => {
    const { leads_added: leads, leads_conversion: conversion } = countLeads(own);
    return { id: Number(id), chats: own.length, leads, conversion };
  });
  return orderBy(rows, ["leads", "conversion"], ["desc", "desc"]).slice(0, TOP_CAMPAIGNS);
}

const step = z.enum(FUNNEL_STEP_IDS);

export const endpoints = [
  report("customers/leads_conversion", {
    body: reportQuery,
    response: wire<LeadsConversionResult>(),
    handle(request) {
      const { from, to } = request.body.filters;
      const engaged = listEngagedVisitors(request, { from, to });
      const visitors = selectVisitors(request, { from, to });
      const buckets = listBuckets(request.body);
      const getEngaged = groupByBucket(buckets, engaged, ({ at }) => at);
      const getVisitors = groupByBucket(buckets, visitors, ({ at }) => at);
      const ai = countLeads(engaged.filter(({ isAi }) => isAi));
      const human = countLeads(engaged.filter(({ isAi }) => !isAi));
      return {
        ...measureBuckets(
          request,
          (bucket) => countLeads(getEngaged(bucket), getVisitors(bucket).length),
          (figures) => (figures.engaged_visits > 0 ? figures : {}),
          buckets,
        ),
        summary: {
          ...countLeads(engaged, visitors.length),
          engaged_visits_ai: ai.engaged_visits,
          engaged_visits_human: human.engaged_visits,
          leads_added_by_ai_agent: ai.leads_added,
          leads_added_by_human: human.leads_added,
          leads_conversion_ai_agent: ai.leads_conversion,
          leads_conversion_human: human.leads_conversion,
          qualified_leads_added_by_ai_agent: ai.qualified_leads_added,
          qualified_leads_added_by_human: human.qualified_leads_added,
        },
        top_campaigns: listTopCampaigns(engaged),
      };
    },
  }),

  report("customers/visitor_funnel", {
    body: reportQuery.extend({ steps: z.array(step).optional(), through: step.optional() }),
    response: wire<FunnelResult>(),
    handle(request) {
      const { filters, steps: shown, through } = request.body;
      const stepIds = FUNNEL_STEP_IDS.filter((id) => !shown || shown.includes(id));
      const visitors = selectVisitors(request, filters).filter(({ steps }) => !through || steps.includes(through));
      const routes = visitors.map(({ steps }) => steps.filter((id) => stepIds.includes(id)));
      const visitorsOf = countBy(routes.flat(), (id) => id);
      const moves = routes.flatMap((route) => route.slice(1).map((target, index) => `${route[index]} ${target}`));
      const visitorsOn = countBy(moves, (move) => move);
      return {
        step_list: stepIds,
        nodes: stepIds.map((id) => ({
          id,
          total_value: visitorsOf[id] ?? 0,
          total_usd: id === "sale" ? sumBy(visitors, ({ saleUsd }) => saleUsd) : undefined,
        })),
        paths: stepIds.flatMap((source) =>
          stepIds.flatMap((target) => {
            const value = visitorsOn[`${source} ${target}`];
            if (!value) return [];
            const share = percentage(value, visitorsOf[source], 2);
            return { source, target, value, total_value: value, total_path_conversion_percentage: share };
          }),
        ),
      };
    },
  }),
];
