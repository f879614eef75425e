/*
 * Works out an AI agent's resolution rate from two chat counts over the same days, fetched
 * together through the total chats query.
 */
import { currentTimeZone } from "@/foundation/format/date.convert";
import { defaultDateRanges } from "@/foundation/format/date-range";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type { ReportQuery } from "./reports.types";
import { agentFilter } from "./reports-api.helpers";
import { useTotalChatsQuery } from "./total-chats.get";

/** The share of an AI agent's chats that it resolved in the last seven days; undefined while loading or failed. */
export function useAiAgentResolutionRate(platformBotId: string) {
  const timezone = currentTimeZone();
  const { from, to } = defaultDateRanges().current;
  // Keeps the offset but drops the bracketed zone name that `toString` would otherwise append.
  const toTime = (date: Temporal.PlainDate, plainTime: string) =>
    date.toZonedDateTime({ timeZone: timezone, plainTime }).toString({ timeZoneName: "never" });
  const createRequest = (resolved: { exists: true } | { values: boolean[] }): ReportQuery => ({
    timezone,
    filters: {
      from: toTime(from, "00:00:00"),
      to: toTime(to, "23:59:59"),
      ai_agents: { exists: true },
      ...agentFilter(platformBotId),
      properties: { chats: { resolved } },
    },
  });
  // The order matters, as the results are read by position: first the chats that have `resolved`
  // at all, then those where it is true.
  const requests = [createRequest({ exists: true }), createRequest({ values: [true] })];
  const { data, isPending } = useTotalChatsQuery(requests, { staleTime: 5 * MS_PER_MINUTE });
  const [all, resolved] = data ?? [];
  // With 12 chats and 3 resolved the rate is 0.25. No chats give 0 instead of a division by zero.
  return { resolutionRate: all && resolved && (all.total > 0 ? resolved.total / all.total : 0), isPending };
}
