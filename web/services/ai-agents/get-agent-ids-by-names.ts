/** The id of the first agent with each name, ignoring case. */
export const getAgentIdsByNames = (names: string[] = [], agents: { id?: string; name: string }[] = []): string[] =>
  names.flatMap((name) => agents.find((agent) => agent.name.toLowerCase() === name.toLowerCase())?.id ?? []);
