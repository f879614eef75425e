import { useEffect } from "react";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { workflowExecutionQuery } from "@/services/workflows/workflows.get";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { getSkillRunStatus, readSkillRun, requestTicketSkillRun, useStoredSkillRun } from "../skill-runs";

const clearRun = (ticketID: string, skillId: string) =>
  useInboxTicketsStore.getState().clearTicketSkillRun(ticketID, skillId);

/** The run of one skill on one ticket, for its details view. Without a revision there is none. */
export function useTicketSkillRun(skillId: string, ticketID: string, workflowRevision: number | undefined) {
  const stored = useStoredSkillRun(ticketID, skillId);
  const run = stored?.workflowRevision === workflowRevision ? stored : undefined;
  const { data: execution } = workflowExecutionQuery.useQuery(
    { workflowId: skillId, executionId: run?.executionId ?? "" },
    { enabled: run?.executionId !== undefined, retry: false, refetchOnMount: "always" },
  );

  // The steps of an older revision's run don't match the actions on screen.
  const outdated = workflowRevision === undefined || run ? undefined : stored;
  useEffect(() => {
    if (outdated && readSkillRun(ticketID, skillId) === outdated) clearRun(ticketID, skillId);
  }, [outdated, ticketID, skillId]);

  // A success is shown only while the view stays open; a failure stays until the next run.
  useMountEffect(() => {
    function clearCompleted(): void {
      if (readSkillRun(ticketID, skillId)?.completed) clearRun(ticketID, skillId);
    }
    clearCompleted();
    return clearCompleted;
  });

  const status = run && getSkillRunStatus(run);
  return {
    execution,
    isRunning: status === "running",
    hasFailed: status === "failed",
    hasTrackingError: status === "untracked",
    run(): void {
      if (workflowRevision !== undefined) void requestTicketSkillRun(skillId, ticketID, workflowRevision);
    },
  };
}
