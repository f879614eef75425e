/*
 * Shows one text button whose label, target status and messages all follow from the question's
 * present status. A click sends the new status together with the one the row was showing, and the
 * button displays loading until the update settles.
 */
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { useUpdateQuestionStatus } from "@/services/knowledge/questions/questions.update-status";

/** Skips a question, or puts a skipped one back. */
export function ChangeStatusButton({ item }: { item: KnowledgeGapQuestion }) {
  const { agentId = "" } = useParams();
  const { mutateAsync: update } = useUpdateQuestionStatus();
  const { run, isPending } = useAsyncAction();
  const isSkipped = item.status === KnowledgeGapStatus.SKIPPED;
  // A skipped question goes back to "needs answer", and one with any other status becomes skipped.
  // Two clicks in a row, with the list updated in between, thus bring back a question that needed
  // an answer.
  const status = isSkipped ? KnowledgeGapStatus.NEEDS_ANSWER : KnowledgeGapStatus.SKIPPED;
  const changeStatus = () =>
    run(() => update({ aiAgentId: agentId, data: { id: item.id, status }, opened: item.status }), {
      successMessage: isSkipped ? "Question moved to Needs answer." : "Question skipped.",
      errorMessage: "Couldn't move question.",
    });
  // The accessible name includes the question, because each row has a button with the same short
  // label.
  return (
    <Button
      size="sm"
      kind="text"
      loading={isPending}
      aria-label={`${isSkipped ? "Restore" : "Skip"} “${item.main_question}”`}
      onClick={onFirstClick(changeStatus)}
    >
      {isSkipped ? "Restore" : "Skip"}
    </Button>
  );
}
