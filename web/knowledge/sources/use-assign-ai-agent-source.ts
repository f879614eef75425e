import { useParams } from "react-router";
import { useAddAgentSources } from "@/services/knowledge/assignment/agent-sources.update";

interface Options {
  onSuccess?: (sourceId: string) => void;
  onError?: (error: Error) => void;
}

/** Gives a source to the AI agent whose page this is. Elsewhere, name the agent with `useAddAgentSources`. */
export function useAssignAiAgentSource({ onSuccess, onError }: Options = {}) {
  const { agentId = "" } = useParams();
  const { mutate, isPending } = useAddAgentSources({
    onSuccess: (_, { data: { sources } }) => sources[0] && onSuccess?.(sources[0]),
    onError,
  });
  const assignSource = (sourceId: string) => mutate({ data: { id: agentId, sources: [sourceId] } });
  return { assignSource, isAssigningSource: isPending };
}
