/*
 * Turns sales figures keyed by group id into a sorted list of rows with readable names. Each key
 * becomes the row's id, and the figures are merged with the label looked up for the chosen
 * grouping. The label is spread last, so its fields win over figures of the same name.
 */
import type { SalesGrouping, SalesResult } from "@/services/reports/reports.types";
import type { ReportDirectory } from "../directories/report-directory";

interface GroupLabel {
  name: string;
  email?: string;
  avatar?: string;
}

const AGENT_TYPES: Record<string, string> = { agent: "Human agent", bot: "AI Agent" };

/** A group that the directory doesn't know is shown by its id. */
function getGroupLabel(kind: SalesGrouping, id: string, { teammates, bots, teams }: ReportDirectory): GroupLabel {
  // Checked before the grouping, so this id reads the same for every kind of group.
  if (id === "unassigned") return { name: "Unassigned" };
  if (kind === "agent_type") return { name: AGENT_TYPES[id] ?? id };
  if (kind === "teams") return { name: teams?.find((team) => String(team.id) === id)?.name ?? id };
  // A teammate can match on either of two ids; bots are searched only when no teammate matches.
  const agent: GroupLabel | undefined =
    teammates?.find((one) => one.id === id || one.account_id === id) ?? bots?.find((bot) => bot.id === id);
  return { name: agent?.name ?? id, email: agent?.email, avatar: agent?.avatar };
}

/** The group that sold the most comes first. */
export const listSalesGroups = (
  groups: SalesResult["grouped_records"] = {},
  kind: SalesGrouping,
  directory: ReportDirectory,
) =>
  Object.entries(groups)
    .map(([id, figures]) => ({ id, ...figures, ...getGroupLabel(kind, id, directory) }))
    .sort((a, b) => b.value - a.value);

export type SalesGroup = ReturnType<typeof listSalesGroups>[number];
