import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { addAgentSources } from "@/services/knowledge/assignment/agent-sources.update";
import { useUpdateSystemAgentSources } from "@/services/knowledge/assignment/system-agents";
import { useDeleteSource } from "@/services/knowledge/hub/hub-sources.delete";
import { type CreatedSource, useSourceCreation } from "./use-source-creation";

interface Options<Text> {
  /** The AI agent that gets the source; the Copilot without one. */
  agentId?: string;
  create: (text: Text) => Promise<CreatedSource>;
  update: (id: string, text: Text) => Promise<unknown>;
}

/** Returns a function that adds an article, or a question with its answer, for its agent. */
export function useAddWrittenSource<Text>({ agentId, create, update }: Options<Text>) {
  const { mutateAsync: assignToInternalAgents } = useUpdateSystemAgentSources();
  const { mutateAsync: remove } = useDeleteSource();
  return useSourceCreation<Text>({
    create,
    update,
    assign: async (id) =>
      agentId
        ? addAgentSources({ id: agentId, sources: [id] })
        : assignToInternalAgents({ data: { source_id: id, agents: await getCopilotAgentIds() } }),
    remove: (id) => remove({ data: { id } }),
  });
}
