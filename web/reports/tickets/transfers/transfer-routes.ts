/*
 * Turns the flat list of routes into the data for the two cards: a ranked list with labels, and a
 * square table of counts between teams. Both leave out routes whose count is zero or less. A route
 * from a team to itself is valid and stands for transfers within that team.
 */
import { sumBy, uniq } from "es-toolkit";
import type { TransferRoute } from "@/services/reports/ticket-reports.types";
import type { ReportDirectory } from "../../directories/report-directory";
import { getTeamName } from "../tables/assignee-rows";

const MAX_ROUTES = 6;
const MAX_MATRIX_TEAMS = 5;

export const getRouteLabel = (from: string, to: string, teams: ReportDirectory["teams"]): string =>
  from === to ? `Within ${getTeamName(from, teams)}` : `${getTeamName(from, teams)} → ${getTeamName(to, teams)}`;

/** The most frequent routes, largest first. */
export function listTopRoutes(routes: TransferRoute[], teams: ReportDirectory["teams"]) {
  // The filter creates a new array, so the sort further down does not reorder the caller's routes.
  // Equal counts fall back to the label, which keeps their order independent of the input.
  return routes
    .filter(({ count }) => count > 0)
    .map(({ from, to, count }) => ({ id: `${from} ${to}`, label: getRouteLabel(from, to, teams), count }))
    .sort((a, b) => b.count - a.count || a.label.localeCompare(b.label))
    .slice(0, MAX_ROUTES);
}

/** By the id of the sending team, then of the receiving one. */
type Cells = Record<string, Record<string, number>>;

/**
 * Adds to the cell instead of replacing it, so a pair that is listed twice is summed: 3 and then 4
 * give 7. A missing row or cell starts at 0.
 */
function addToCell(cells: Cells, { from, to }: TransferRoute, amount: number): void {
  cells[from] = { ...cells[from], [to]: (cells[from]?.[to] ?? 0) + amount };
}

const byName = (a: { name: string }, b: { name: string }) => a.name.localeCompare(b.name);

/** The transfers among the busiest teams, which stand in name order. */
export function buildTransferMatrix(routes: TransferRoute[], directory: ReportDirectory["teams"]) {
  // A team's total covers both directions, and a route within the team counts once. With A → A at
  // 5 and A → B at 3, A has 8 and B has 3.
  const all = uniq(routes.flatMap(({ from, to }) => [from, to])).map((id) => ({
    id,
    name: getTeamName(id, directory),
    total: sumBy(routes, ({ from, to, count }) => (from === id || to === id ? Math.max(count, 0) : 0)),
  }));
  // Two sorts with different jobs: the first picks the busiest teams, the second puts those in
  // name order for display.
  const teams = all
    .toSorted((a, b) => b.total - a.total || byName(a, b))
    .slice(0, MAX_MATRIX_TEAMS)
    .sort(byName);

  const isKept = (id: string) => teams.some((team) => team.id === id);
  const counts: Cells = {};
  const tickets: Cells = {};
  // Both ends must be among the kept teams, so a row and column can add up to less than the team's
  // total.
  for (const route of routes.filter(({ from, to, count }) => count > 0 && isKept(from) && isKept(to))) {
    addToCell(counts, route, route.count);
    // Without a ticket number the cell stays undefined rather than 0, and its description then
    // leaves the tickets out.
    if (route.tickets !== undefined) addToCell(tickets, route, route.tickets);
  }
  // Holds just the cells with transfers, so the minimum is the smallest positive count. It can be
  // empty although hasTransfers is true, when the kept teams have no transfers with each other;
  // the fallback to 0 then avoids the Infinity of an empty Math.min.
  const values = Object.values(counts).flatMap((row) => Object.values(row));
  return {
    teams,
    counts,
    tickets,
    hasTransfers: all.some(({ total }) => total > 0),
    minValue: values.length > 0 ? Math.min(...values) : 0,
    maxValue: Math.max(0, ...values),
  };
}
