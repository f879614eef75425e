/** The first agent of each name, whatever its capitals. */
export const getAgentIdsByNames = (names: string[] = [], agents: { id?: string; name: string }[] = []): string[] =>
  names.flatMap((name) => agents.find((agent) => agent.name.toLowerCase() === name.toLowerCase())?.id ?? []);
