import { isEqual } from "es-toolkit";
import { useRef } from "react";
import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { addAgentSources } from "@/services/knowledge/assignment/agent-sources.update";
import { useUpdateSystemAgentSources } from "@/services/knowledge/assignment/system-agents";

interface Options<Text> {
  /** The AI agent that gets the source; the Copilot without one. */
  agentId?: string;
  create: (text: Text) => Promise<{ id: string }>;
  update: (id: string, text: Text) => Promise<unknown>;
}

/**
 * Returns a function that creates a source and gives it to its agent. When only the second step fails, the next
 * attempt goes on with the source that exists by then.
 */
export function useAddWrittenSource<Text>({ agentId, create, update }: Options<Text>) {
  const created = useRef<{ id: string; text: Text }>(undefined);
  const { mutateAsync: assignToInternalAgents } = useUpdateSystemAgentSources();

  async function assign(id: string): Promise<void> {
    if (agentId) return addAgentSources({ id: agentId, sources: [id] });
    await assignToInternalAgents({ data: { source_id: id, agents: await getCopilotAgentIds() } });
  }

  return async (text: Text): Promise<void> => {
    if (!created.current) created.current = { id: (await create(text)).id, text };
    const source = created.current;
    if (!isEqual(source.text, text)) await update(source.id, text);
    source.text = text;
    await assign(source.id);
  };
}
