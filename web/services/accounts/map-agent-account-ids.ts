type AgentsById = Record<string, { account_id?: string } | undefined>;

/** Maps agent ids to account ids, which list filters use. Unknown agents keep their id. */
export function mapAgentAccountIds(ids: string[], agents: AgentsById): string[] {
  return ids.map((id) => agents[id]?.account_id || id);
}

export function mapFilterAgentAccountIds<Filter extends { values?: string[] } | null | undefined>(
  filter: Filter,
  agents: AgentsById,
): Filter {
  return filter?.values ? { ...filter, values: mapAgentAccountIds(filter.values, agents) } : filter;
}
