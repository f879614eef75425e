/*
 * Serves the total of chats and tickets, both over time and as one sum. The cases are selected
 * once, and `toSeries` applies `countCases` to them to make the records.
 */
import { z } from "zod";
import type { TotalCasesResult } from "@/services/reports/chat-reports.types";
import { wire } from "../../../core/endpoint";
import { strings } from "../../../core/schemas";
import { report } from "../../../services/quintaro";
import { reportQuery, timeRange } from "../report-query";
import { toSeries } from "../series";
import { countCases, selectCases } from "./case-figures";

export const endpoints = [
  report("data/total_cases", {
    body: reportQuery.extend({ filters: timeRange.extend({ agents: z.object({ values: strings }).optional() }) }),
    response: wire<TotalCasesResult>(),
    handle(request) {
      const cases = selectCases(request, request.body.filters);
      // `total` comes after the spread, so the length of the whole list decides it whatever the
      // series holds.
      return { ...toSeries(request, cases, ({ at }) => at, countCases), total: cases.length };
    },
  }),
];
