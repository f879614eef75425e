import { useMappedEntities } from "@/foundation/query/hooks";
import type { fernholtAgentQuery } from "./agents.get";
import { fernholtAgentsKeys } from "./agents.keys";
import { fernholtAgentsQuery } from "./agents.list";

type Agent = NonNullable<ReturnType<typeof fernholtAgentQuery.read>>;

const NO_IDS: string[] = [];
const orNull = (agent: Agent | undefined) => agent ?? null;

/** The help-desk agents in list order; null for one whose record isn't cached. */
export function useAgents(): { agents: (Agent | null)[] } {
  const { data: ids = NO_IDS } = fernholtAgentsQuery.useQuery();
  return { agents: useMappedEntities(ids, fernholtAgentsKeys.get, orNull) };
}
