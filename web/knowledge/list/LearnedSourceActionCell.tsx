import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Close } from "@/icons/lib/Close";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useDeleteLearnedSource } from "@/services/knowledge/assignment/use-delete-learned-source";
import { useSourceAssignment } from "@/services/knowledge/assignment/use-source-assignment";
import { isSourceLearning } from "@/services/knowledge/knowledge.types";
import { skillQuery } from "@/services/knowledge/skills.get";
import { useCancelSkillLearning, useLearnSkill } from "@/services/knowledge/skills.learn";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { LearnedSourceActionsMenu } from "../sources/SourceActionsMenu";

/** What can be done with a website or file in its present state. */
export function LearnedSourceActionCell({ sourceId }: { sourceId: string }) {
  const { data: source } = skillQuery.useSuspenseQuery(sourceId);
  const canManage = useCanManageAiAgents();
  if (isSourceLearning(source.status)) return <CancelLearningButton id={sourceId} disabled={!canManage} />;
  if (source.status === "FAILED") return <RetryLearningCell id={sourceId} buttonsDisabled={!canManage} />;
  return <LearnedSourceActionsMenu id={sourceId} isFile={source.source_type === "FILE"} />;
}

/**
 * Stops the learning. A source that was never learned is of no use, so the AI agents lose it. It is deleted unless the
 * Copilot still waits for it: without any agent, no list would show it, and nobody could add the same website again.
 */
function useCancelLearning(id: string) {
  const { agentId } = useKnowledgePage();
  const deleteSource = useDeleteLearnedSource(id);
  const { applySourceAssignments, currentPublicAgentsAssignedIds, isPending } = useSourceAssignment({ sourceId: id });
  const cancellation = useCancelSkillLearning({
    async onSuccess() {
      // A colleague may have had it learned, or given it to the Copilot, since it was cached.
      const { learned_at: learnedAt, agent_skills: internalUsers } = await skillQuery.fetch(id);
      if (learnedAt) return;
      if (agentId && internalUsers.length > 0)
        applySourceAssignments({ assignIds: [], unassignIds: [...currentPublicAgentsAssignedIds] });
      else await deleteSource();
    },
  });
  return { cancel: () => cancellation.mutate({ data: { id } }), isCancelling: cancellation.isPending || isPending };
}

function CancelLearningButton({ id, disabled }: { id: string; disabled: boolean }) {
  const { cancel, isCancelling } = useCancelLearning(id);
  return (
    <Button
      size="sm"
      aria-label="Cancel learning"
      disabled={disabled}
      loading={isCancelling}
      onClick={(event) => {
        event.stopPropagation();
        cancel();
      }}
    >
      Cancel
    </Button>
  );
}

function RetryLearningCell({ id, buttonsDisabled }: { id: string; buttonsDisabled: boolean }) {
  const { cancel, isCancelling } = useCancelLearning(id);
  const { mutate: learn, isPending: isLearning } = useLearnSkill();
  return (
    <Flex gap="8px" onClick={(event) => event.stopPropagation()}>
      <Button size="sm" disabled={buttonsDisabled} loading={isLearning} onClick={() => learn({ data: { id } })}>
        Retry
      </Button>
      <Button
        size="sm"
        icon={Close}
        aria-label="Cancel learning"
        disabled={buttonsDisabled}
        loading={isCancelling}
        onClick={cancel}
      />
    </Flex>
  );
}
