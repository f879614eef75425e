import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Close } from "@/icons/lib/Close";
import { useCanManageAiAgents } from "@/services/ai-agents/use-can-manage-ai-agents";
import { useSourceAssignment } from "@/services/knowledge/assignment/use-source-assignment";
import { isSourceLearning } from "@/services/knowledge/knowledge.types";
import { skillQuery } from "@/services/knowledge/skills.get";
import { useCancelSkillLearning, useLearnSkill } from "@/services/knowledge/skills.learn";
import { LearnedSourceActionsMenu } from "../sources/SourceActionsMenu";

/** What can be done with a website or file in its present state. */
export function LearnedSourceActionCell({ sourceId }: { sourceId: string }) {
  const { data: source } = skillQuery.useSuspenseQuery(sourceId);
  const canManage = useCanManageAiAgents();
  if (isSourceLearning(source.status)) return <CancelLearningButton id={sourceId} disabled={!canManage} />;
  if (source.status === "FAILED") return <RetryLearningCell id={sourceId} buttonsDisabled={!canManage} />;
  return <LearnedSourceActionsMenu id={sourceId} isFile={source.source_type === "FILE"} />;
}

/** Stops the learning. A source that was never learned is of no use to the AI agents that have it, so they lose it. */
function useCancelLearning(id: string) {
  const { data: source } = skillQuery.useSuspenseQuery(id);
  const { applySourceAssignments, currentPublicAgentsAssignedIds, isPending } = useSourceAssignment({ sourceId: id });
  const cancellation = useCancelSkillLearning({
    onSuccess() {
      if (!source.learned_at && currentPublicAgentsAssignedIds.size > 0)
        applySourceAssignments({ assignIds: [], unassignIds: [...currentPublicAgentsAssignedIds] });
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
