import { round, sumBy, uniq } from "es-toolkit";
import { z } from "zod";
import { integers, strings } from "../../core/schemas";
import { DAY, type Workspace } from "../../core/workspace";
import type { StatusPeriod } from "../history/history.types";
import { getTeamIds, isTeammateId } from "../team/teammates";

interface Span {
  from: number;
  to: number;
}

export const staffFilters = z
  .looseObject({ agents: z.object({ values: strings }).partial(), groups: z.object({ values: integers }).partial() })
  .partial();

export interface StaffFilters {
  agents?: { values?: string[] };
  groups?: { values?: number[] };
}

/**
 * The status periods of the chosen teammates and teams, also of those who have left. AI agents, which never log out, count
 * only when chosen.
 */
export function selectStatusPeriods(workspace: Workspace, { agents, groups }: StaffFilters): StatusPeriod[] {
  const everybody = uniq(workspace.statusPeriods.map(({ agentId }) => agentId));
  const ids = (agents?.values ?? everybody.filter(isTeammateId)).filter(
    (id) => !groups?.values || getTeamIds(workspace, id).some((teamId) => groups.values?.includes(teamId)),
  );
  const now = Date.now();
  return workspace.statusPeriods
    .filter(({ agentId }) => ids.includes(agentId))
    .map((period) => (period.to > now ? { ...period, to: now } : period));
}

/** The times at which at least one of the periods accepted chats, in order and without overlaps. */
export function mergeAcceptingTimes(periods: StatusPeriod[]): Span[] {
  const spans: Span[] = [];
  const accepting = periods.filter(({ status }) => status === "accepting_chats").sort((a, b) => a.from - b.from);
  for (const { from, to } of accepting) {
    const last = spans.at(-1);
    if (last && from <= last.to) last.to = Math.max(last.to, to);
    else spans.push({ from, to });
  }
  return spans;
}

/** The hours of the spans that fall into the range. */
export const countHours = (spans: Span[], range: Span): number =>
  round(
    (sumBy(spans, ({ from, to }) => Math.max(0, Math.min(to, range.to) - Math.max(from, range.from))) * 24) / DAY,
    2,
  );
