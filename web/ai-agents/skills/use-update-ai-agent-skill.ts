import { useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import type { AiAgentRecord, AiAgentSkill } from "@/services/ai-agents/ai-agents.types";

interface UpdateSkillOptions {
  /** Receives the whole agent with its new state. */
  onSuccess?: (agent: AiAgentRecord) => void;
  onError?: (error: Error) => void;
  showSuccessToast?: boolean;
}

/** Saves one skill of the route's agent as a whole, and says how it went. */
export function useUpdateAiAgentSkill({ onSuccess, onError, showSuccessToast = true }: UpdateSkillOptions = {}) {
  const { agentId = "" } = useParams();
  const { mutate, isPending } = usePatchAiAgent({
    onSuccess(agent) {
      if (showSuccessToast) showToast({ kind: "success", content: "Skill saved." });
      onSuccess?.(agent);
    },
    onError(error) {
      showToast({
        kind: "error",
        content: getConflictMessage(error, "Couldn't save skill."),
      });
      onError?.(error);
    },
  });

  /** `opened` is what a form has started with. */
  function updateAiAgentSkill(
    skill: AiAgentSkill,
    { opened, onSuccess }: Pick<UpdateSkillOptions, "onSuccess"> & { opened?: AiAgentSkill } = {},
  ): void {
    if (!aiAgentQuery.read(agentId)) return;
    mutate({ data: { id: agentId, skills: { [skill.slug]: skill } }, openedSkill: opened }, { onSuccess });
  }
  return { updateAiAgentSkill, isPending };
}

/** As above for a form, which tells by itself how it went. */
export function useSaveSkill(): (skill: AiAgentSkill, opened: AiAgentSkill) => Promise<AiAgentRecord> {
  const { agentId = "" } = useParams();
  const { mutateAsync } = usePatchAiAgent();
  return (skill, openedSkill) => mutateAsync({ data: { id: agentId, skills: { [skill.slug]: skill } }, openedSkill });
}
