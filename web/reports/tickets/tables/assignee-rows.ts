import { uniq } from "es-toolkit";
import { type AssigneeResult, UNASSIGNED_KEY } from "@/services/reports/ticket-reports.types";
import type { ReportDirectory } from "../../directories/report-directory";

export type AssigneeKind = "team" | "teammate";

/** The team or teammate of a table row. */
export interface Assignee {
  id: string;
  name: string;
  email?: string;
  avatar?: string;
}

/** Figures by the id of a team or teammate. */
export type AssigneeFigures<Figures> = [id: string, figures: Figures][];

export const getTeamName = (id: string, teams: ReportDirectory["teams"]): string =>
  teams?.find((team) => String(team.id) === id)?.name ?? "Removed team";

function findAssignee(kind: AssigneeKind, id: string, { teams, teammates }: ReportDirectory): Assignee {
  if (kind === "team") return { id, name: getTeamName(id, teams) };
  // The blank line keeps the row as high as the others.
  if (id === UNASSIGNED_KEY) return { id, name: "Unassigned", email: " " };
  const {
    name = "Removed teammate",
    email = id,
    avatar,
  } = teammates?.find((one) => one.id === id || one.email === id) ?? {};
  return { id, name, email, avatar };
}

/** The rows in name order, which a table keeps among equal values. */
export const toAssigneeRows = <Figures extends object>(
  kind: AssigneeKind,
  entries: AssigneeFigures<Figures>,
  directory: ReportDirectory,
): (Figures & Assignee)[] =>
  entries
    .map(([id, figures]) => ({ ...figures, ...findAssignee(kind, id, directory) }))
    .sort((a, b) => a.name.localeCompare(b.name));

/** Returns a function that reads the records of a query's one result, and completes them with `defaults`. */
export const readWithDefaults =
  <Figures extends object>(defaults: Figures) =>
  ([result]: AssigneeResult<Figures>[]): AssigneeFigures<Figures> =>
    Object.entries(result?.records ?? {}).map(([id, record]) => [id, { ...defaults, ...record }]);

export const listAssigneeIds = (results: AssigneeResult<unknown>[]): string[] =>
  uniq(results.flatMap(({ records }) => Object.keys(records)));
