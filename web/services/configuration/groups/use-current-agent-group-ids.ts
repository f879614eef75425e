import { useStableArray } from "@/foundation/query/hooks";
import { accountQuery } from "../../accounts/accounts.get";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { useCurrentAgentEmail } from "../../accounts/use-current-agent";
import { agentQuery } from "../agents/agents.get";
import type { ConfigurationAgent } from "../configuration.types";

const toGroupIds = (agent: ConfigurationAgent | undefined) => agent?.groups?.map(({ id }) => String(id)) ?? [];

/** The chatting teams in the signed-in agent's record; none until it is cached. @public */
export const getCurrentAgentGroupIds = (): string[] => toGroupIds(agentQuery.read(getCurrentAgentEmail() ?? ""));

/** @public */
export function useCurrentAgentGroupIds(): readonly string[] {
  const agentId = accountQuery.useQuery().data?.email.toLowerCase() ?? "";
  return useStableArray(toGroupIds(agentQuery.useQuery(agentId, { enabled: agentId !== "" }).data));
}

export function useSuspenseCurrentAgentGroupIds(): readonly string[] {
  return useStableArray(toGroupIds(agentQuery.useSuspenseQuery(useCurrentAgentEmail()).data));
}
