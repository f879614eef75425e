import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { type TicketSkillRun, TicketSkillRunState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

export type SkillRunOutcome = "succeeded" | "failed" | "untracked";

export const readSkillRun = (ticketID: string, skillId: string): TicketSkillRun | undefined =>
  useInboxTicketsStore.getState().ticketSkillRuns[ticketID]?.[skillId];

export const useStoredSkillRun = (ticketID: string, skillId: string): TicketSkillRun | undefined =>
  useInboxTicketsStore((state) => state.ticketSkillRuns[ticketID]?.[skillId]);

export function getSkillRunStatus(run: TicketSkillRun): SkillRunOutcome | "running" {
  if (run.failed || run.state === TicketSkillRunState.ExecutionRequestFailed) return "failed";
  if (run.completed) return "succeeded";
  return run.untracked ? "untracked" : "running";
}

export function reportFailedRunStart(error: unknown): void {
  logError("Failed to start a ticket skill:", error);
  showToast({ kind: "error", content: "Couldn't start skill. Try again." });
}

/** Starts a run and records it in the store. Of overlapping requests, the last one counts. Never rejects. */
export async function requestTicketSkillRun(
  skillId: string,
  ticketID: string,
  workflowRevision: number,
): Promise<void> {
  const record = (run: Omit<TicketSkillRun, "workflowRevision">) =>
    useInboxTicketsStore.getState().setTicketSkillRun(ticketID, skillId, { ...run, workflowRevision });
  record({ state: TicketSkillRunState.ExecutionRequested });
  const requested = readSkillRun(ticketID, skillId);
  const isCurrent = () => readSkillRun(ticketID, skillId) === requested;
  try {
    const { execution_id } = await unwrap(workflowsClient().execute(skillId, { ticket_id: ticketID }));
    if (isCurrent()) record({ state: TicketSkillRunState.ExecutionStarted, executionId: execution_id });
  } catch (error) {
    if (!isCurrent()) return;
    record({ state: TicketSkillRunState.ExecutionRequestFailed });
    reportFailedRunStart(error);
  }
}

/** Resolves when `TicketSkillRunWatchers` has seen the run end; as "untracked" when the wait is aborted. */
export function waitForSkillRun(ticketID: string, skillId: string, signal: AbortSignal): Promise<SkillRunOutcome> {
  return new Promise((resolve) => {
    function check(): void {
      const run = readSkillRun(ticketID, skillId);
      const status = run && !signal.aborted ? getSkillRunStatus(run) : "untracked";
      if (status === "running") return;
      unsubscribe();
      signal.removeEventListener("abort", check);
      resolve(status);
    }
    const unsubscribe = useInboxTicketsStore.subscribe(check);
    signal.addEventListener("abort", check);
    check();
  });
}
