/*
 * Polls the unfinished skill runs of one ticket and records how they end, drawing nothing itself.
 * The outer component reads the ticket's runs from the inbox store and mounts a watcher for each
 * that has an execution ID and has neither failed nor completed. The watcher writes the outcome
 * back to the store, which takes it out of that selection, then refreshes the affected data and
 * reports the end through analytics and a toast.
 */
import { useEffect } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { refreshQueries } from "@/foundation/query/single-query";
import { track } from "@/services/analytics/analytics.instance";
import { invalidateTicket } from "@/services/fernholt/tickets/tickets.get";
import { workflowExecutionQuery, workflowQuery } from "@/services/workflows/workflows.get";
import { workflowsKeys } from "@/services/workflows/workflows.keys";
import { type WorkflowExecution, WorkflowExecutionStatus } from "@/services/workflows/workflows-api.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { getTicketSkillActionState, TicketSkillActionState } from "./details/action-states";
import { readSkillRun } from "./skill-runs";

const POLLING_INTERVAL = 700;

/** Follows the open ticket's skill runs to their end. `ticketID` is the full ID. */
export function TicketSkillRunWatchers({ ticketID }: { ticketID: string }) {
  const runs = useInboxTicketsStore((state) => state.ticketSkillRuns[ticketID]);
  useEffect(
    () => () => {
      // Read from the store at cleanup, since the `runs` of an earlier render may be outdated by
      // then. Failed and unfinished runs stay, so a later mount can go on watching the unfinished
      // ones.
      const { ticketSkillRuns, clearTicketSkillRun } = useInboxTicketsStore.getState();
      for (const [skillId, run] of Object.entries(ticketSkillRuns[ticketID] ?? {})) {
        if (run.completed) clearTicketSkillRun(ticketID, skillId);
      }
    },
    [ticketID],
  );
  return Object.entries(runs ?? {}).map(
    ([skillId, { executionId, failed, completed }]) =>
      executionId &&
      !failed &&
      !completed && <TicketSkillRunWatcher key={executionId} {...{ ticketID, skillId, executionId }} />,
  );
}

function reportEnd(skillId: string, execution: WorkflowExecution, hasSucceeded: boolean): void {
  const failedAction = workflowQuery
    .read(skillId)
    ?.definition.tasks.find((task) => getTicketSkillActionState(task, execution) === TicketSkillActionState.Error);
  track().skillRunCompleted({
    skill_id: skillId,
    action_status: hasSucceeded ? "success" : "failed",
    conversation_type: "ticket",
    failed_action_type: failedAction?.name,
  });
  showToast(
    hasSucceeded ? { kind: "success", content: "Skill completed." } : { kind: "error", content: "Couldn't run skill." },
  );
}

function TicketSkillRunWatcher({
  ticketID,
  skillId,
  executionId,
}: Record<"ticketID" | "skillId" | "executionId", string>) {
  const { data: execution, isError } = workflowExecutionQuery.useQuery(
    { workflowId: skillId, executionId },
    {
      retry: false,
      refetchOnMount: "always",
      // Polling stops on a failed request and once the status is no longer pending. Before the
      // first data the interval is false, and the initial fetch gets things going.
      refetchInterval: ({ state }) =>
        state.status !== "error" && state.data?.status === WorkflowExecutionStatus.Pending && POLLING_INTERVAL,
    },
  );

  useEffect(() => {
    const run = readSkillRun(ticketID, skillId);
    // The store may already hold a newer run of this skill, or this run's end. Without the check,
    // a repeated effect would send the analytics event and the toast twice.
    if (run?.executionId !== executionId || run.completed || run.failed) return;
    const { setTicketSkillRun } = useInboxTicketsStore.getState();
    if (!execution || execution.status === WorkflowExecutionStatus.Pending) {
      // Written only when the flag changes: `isError` false with `untracked` undefined stores
      // nothing, so ordinary polls leave the store alone.
      if (isError !== Boolean(run.untracked)) setTicketSkillRun(ticketID, skillId, { ...run, untracked: isError });
      return;
    }
    const hasSucceeded = execution.status === WorkflowExecutionStatus.Succeeded;
    // Any status other than pending or succeeded counts as a failure. Storing it before the
    // reports lets the check above stop a second pass.
    setTicketSkillRun(ticketID, skillId, { ...run, completed: hasSucceeded, failed: !hasSucceeded });
    refreshQueries({ queryKey: workflowsKeys.allExecutions(skillId) }).catch(noop);
    // The run's pushes are lost while the socket is down.
    void invalidateTicket(ticketID);
    reportEnd(skillId, execution, hasSucceeded);
  }, [ticketID, skillId, executionId, execution, isError]);
  return null;
}
