/*
 * Deletes an agent once that is confirmed, cleans up after it and opens the next page. `confirm`
 * waits for the deletion but not for the cleanup of knowledge; `leave` then chooses the page from
 * the cached list of agents.
 */
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { logError } from "@/foundation/observability/log-error";
import { useDeleteAiAgent } from "@/services/ai-agents/agents/agents.delete";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { getAiAgentProfilePath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getOldestAiAgentId } from "@/services/ai-agents/agents/oldest-ai-agent";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { findUnusedSources } from "@/services/knowledge/find-unused-sources";
import { useDeleteSource } from "@/services/knowledge/hub/hub-sources.delete";
import { useRemoveSkill } from "@/services/knowledge/skills.remove";
import { useAutomationsStore } from "@/stores/automations";

/** Returns a function that deletes the knowledge that only a deleted agent used. The first failure ends it. */
function useDeleteUnusedSources() {
  const { mutateAsync: deleteLearned } = useRemoveSkill();
  const { mutateAsync: deleteWritten } = useDeleteSource();
  return async (sourceIds: readonly string[]): Promise<void> => {
    // Usage is looked up when the returned function runs, after the agent's deletion, so a source
    // that another agent has received in the meantime is kept.
    const { learned, written } = await findUnusedSources(sourceIds);
    for (const id of learned) await deleteLearned({ data: { id } });
    for (const id of written) await deleteWritten({ data: { id } });
  };
}

/** Deletes an AI agent and goes on to the oldest of the others. */
export function DeleteAiAgentDialog({ agent, onClose }: { agent: AiAgent; onClose: () => void }) {
  const navigate = useNavigate();
  const { mutateAsync: deleteAiAgent } = useDeleteAiAgent();
  const deleteUnusedSources = useDeleteUnusedSources();

  async function confirm(): Promise<void> {
    // If this rejects, nothing below runs: the selection and the knowledge stay as they were, and
    // the user can try again.
    await deleteAiAgent({ data: { id: agent.id } });
    useAutomationsStore.getState().aiAgents.setSelectedAiAgentId(null);
    track().aiAgentDeleted();
    // Not awaited, because the agent is already gone. A failure here is logged and must not appear
    // as a failed deletion.
    deleteUnusedSources(agent.sources).catch((error) => logError("Failed to delete unused knowledge", error));
  }

  function leave(): void {
    onClose();
    // Relies on the cached list no longer holding the deleted agent. Without another agent, the
    // section's start page opens. `replace` keeps the deleted agent's page from being what the
    // Back button returns to.
    const nextId = getOldestAiAgentId(aiAgentsQuery.read() ?? []);
    void navigate(nextId ? getAiAgentProfilePath(nextId) : getAiAgentPaths().section, { replace: true });
  }

  return (
    <ConfirmModal
      kind="destructive"
      title={`Delete ${agent.name}?`}
      confirmLabel="Delete AI Agent"
      onConfirm={confirm}
      successMessage={`${agent.name} deleted.`}
      errorMessage="Couldn't delete AI Agent."
      onClose={onClose}
      onDone={leave}
    >
      It will stop answering customers. Its own skills are deleted too, and so is knowledge that neither another AI
      Agent nor the Copilot uses.
    </ConfirmModal>
  );
}
