import { useMutation } from "@tanstack/react-query";
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "../../ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "../../ai-agents/agents/agents.list";
import type { AiAgent } from "../../ai-agents/ai-agents.types";
import { addAgentSources, removeAgentSources } from "./agent-sources.update";

interface Change {
  /** AI agents that get the source. */
  assignIds: readonly string[];
  /** AI agents that lose it. */
  unassignIds: readonly string[];
  onSuccess?: () => void;
}

/** Which AI agents have a source, and a way to change that. The internal agents aren't concerned. */
export function useSourceAssignment({ sourceId }: { sourceId: string }) {
  const { data: agentIds } = aiAgentsQuery.useQuery();
  const agents = useCachedEntities<AiAgent>(agentIds, aiAgentsKeys.getAgent);
  const currentPublicAgentsAssignedIds = useMemo(
    () => new Set(agents.filter(({ sources }) => sources.includes(sourceId)).map(({ id }) => id)),
    [agents, sourceId],
  );
  const { mutate, isPending } = useMutation({
    mutationFn: ({ assignIds, unassignIds }: Change) =>
      Promise.all([
        ...assignIds.map((id) => addAgentSources({ id, sources: [sourceId] })),
        ...unassignIds.map((id) => removeAgentSources({ id, sources: [sourceId] })),
      ]),
    onSuccess: (_, { onSuccess }) => onSuccess?.(),
  });
  return { applySourceAssignments: mutate, currentPublicAgentsAssignedIds, isPending };
}
