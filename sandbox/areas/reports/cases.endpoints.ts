/*
 * Counts chats and help-desk tickets together as cases over time. Both are first reduced to a kind
 * and a time, so that one series can place them in buckets and countCases can split them again.
 */
import { countBy } from "es-toolkit";
import { z } from "zod";
import type { TotalCasesRecord, TotalCasesResult } from "@/services/reports/chat-reports.types";
import { wire } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { report } from "../../services/quintaro";
import { getStartTime, selectChats } from "./chat-figures";
import { reportQuery, timeRange } from "./report-query";
import { toSeries } from "./series";
import { selectNewTickets } from "./ticket-figures";

interface Case {
  kind: "chats" | "tickets";
  at: string;
}

function countCases(cases: Case[]): TotalCasesRecord {
  const { chats = 0, tickets = 0 } = countBy(cases, ({ kind }) => kind);
  return { total: cases.length, chats, tickets };
}

export const endpoints = [
  report("data/total_cases", {
    body: reportQuery.extend({ filters: timeRange.extend({ agents: z.object({ values: strings }).optional() }) }),
    response: wire<TotalCasesResult>(),
    handle(request) {
      const { workspace, agent, body } = request;
      const agentIds = body.filters.agents?.values;
      // A caller whose account is not among the help desk's agents gets the chats alone, without
      // an error.
      const seesTickets = workspace.helpDesk.records.agents.some(({ ID }) => ID === agent.account_id);
      const tickets = (seesTickets ? selectNewTickets(workspace, body.filters) : []).filter(
        ({ assignment }) => !agentIds || agentIds.includes(assignment.agent?.ID ?? ""),
      );
      // Only the tickets needed the agent check above, as selectChats is given the filters itself.
      // An empty list of agents removes every ticket, while a missing one removes none.
      const cases = [
        ...selectChats(request, body.filters).map((item): Case => ({ kind: "chats", at: getStartTime(item) })),
        ...tickets.map(({ createdAt }): Case => ({ kind: "tickets", at: createdAt })),
      ];
      return { ...toSeries(request, cases, ({ at }) => at, countCases), total: cases.length };
    },
  }),
];
