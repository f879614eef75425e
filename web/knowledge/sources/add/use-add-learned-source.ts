import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { addAgentSources } from "@/services/knowledge/assignment/agent-sources.update";
import { useRemoveSkill } from "@/services/knowledge/skills.remove";
import { type CreatedSource, useSourceCreation } from "./use-source-creation";

interface Creation<Input> {
  /** The AI agent that gets the source; the Copilot without one. */
  agentId?: string;
  /** Adds the source for these internal agents. */
  create: (input: Input, agentIds: string[]) => Promise<CreatedSource>;
  onCreated: (input: Input) => void;
}

/** Returns a function that adds a website or file for its agent. */
export function useAddLearnedSource<Input>({ agentId, create, onCreated }: Creation<Input>) {
  const { mutateAsync: remove } = useRemoveSkill();
  return useSourceCreation<Input>({
    async create(input) {
      const source = await create(input, agentId ? [] : await getCopilotAgentIds());
      onCreated(input);
      return source;
    },
    assign: async (id) => agentId && addAgentSources({ id: agentId, sources: [id] }),
    remove: (id) => remove({ data: { id } }),
  });
}
