/*
 * Turns the smart reach report into seven daily numbers and their total for one opportunity. The
 * period determines the memoised queries, and the first result's records are looked up by day and
 * then by the opportunity's use case.
 */
import { sum } from "es-toolkit";
import { useMemo } from "react";
import { smartReachQuery } from "@/services/reports/smart-reach.get";
import { campaignConversionQueries } from "../data/campaign-conversion";
import { useLastSevenDays } from "../data/use-last-seven-days";
import { opportunityUseCases, type ShoppingOpportunityId } from "./shopping-opportunities";

const STALE_TIME = 10 * 60_000;

export interface Reach {
  total: number;
  /** One number for each of the `days`. */
  daily: number[];
}

export type OpportunityReach =
  | { status: "loading" | "unavailable"; reach?: undefined; days?: undefined }
  | { status: "ready"; reach: Reach; days: Temporal.PlainDate[] };

/** How many customers an opportunity matched in the last seven days, oldest day first. */
export function useOpportunityReach(id: ShoppingOpportunityId | undefined): OpportunityReach {
  const period = useLastSevenDays();
  const queries = useMemo(() => campaignConversionQueries(period), [period]);
  const { data, isError } = smartReachQuery.useQuery(queries, { staleTime: STALE_TIME });
  const records = data?.[0]?.records;
  // Records that are present win over an error. Without an id the answer is "unavailable", even
  // while the query is still loading.
  if (!records || !id) return { status: isError || !id ? "unavailable" : "loading" };
  const days = Array.from({ length: 7 }, (_, index) => period.from.add({ days: index }));
  // A day or use case missing from the records counts as 0, so `daily` lines up with `days`.
  const daily = days.map((day) => records[day.toString()]?.[opportunityUseCases[id]] ?? 0);
  return { status: "ready", reach: { total: sum(daily), daily }, days };
}
