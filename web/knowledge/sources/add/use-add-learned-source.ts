import { useRef } from "react";
import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { addAgentSources } from "@/services/knowledge/assignment/agent-sources.update";

interface Creation<Input> {
  /** The AI agent that gets the source; the Copilot without one. */
  agentId?: string;
  /** Adds the source for these internal agents. */
  create: (input: Input, agentIds: string[]) => Promise<{ id: string }>;
  onCreated: (input: Input) => void;
}

/**
 * Returns a function that adds a source and then gives it to its AI agent. When only the second step fails, the next
 * attempt with the same input goes on from there.
 */
export function useAddLearnedSource<Input>({ agentId, create, onCreated }: Creation<Input>) {
  const created = useRef<{ key: unknown; id: string }>(undefined);
  return async (input: Input, key: unknown): Promise<void> => {
    if (!created.current || created.current.key !== key) {
      const { id } = await create(input, agentId ? [] : await getCopilotAgentIds());
      created.current = { key, id };
      onCreated(input);
    }
    if (agentId) await addAgentSources({ id: agentId, sources: [created.current.id] });
  };
}
