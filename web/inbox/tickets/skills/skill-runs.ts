/*
 * Starts skill runs on tickets and keeps the latest record of each in the inbox store, by ticket
 * ID and then skill ID. A request first records that a start was asked for, and later the
 * execution ID or the failure. Status and waiting are both derived from that record, so whoever
 * writes to it decides when a run counts as ended.
 */
import { showToast } from "@/design-system/toast/toasts";
import { sleep } from "@/foundation/async/promise-utils";
import { unwrap } from "@/foundation/http/api-client";
import { createAttempts, createOnce } from "@/foundation/http/create-once";
import { logError } from "@/foundation/observability/log-error";
import { refetchTicket } from "@/services/fernholt/tickets/tickets.get";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { WorkflowExecutionStatus } from "@/services/workflows/workflows-api.types";
import { type TicketSkillRun, TicketSkillRunState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

export type SkillRunOutcome = "succeeded" | "failed" | "untracked";

export const readSkillRun = (ticketID: string, skillId: string): TicketSkillRun | undefined =>
  useInboxTicketsStore.getState().ticketSkillRuns[ticketID]?.[skillId];

export const useStoredSkillRun = (ticketID: string, skillId: string): TicketSkillRun | undefined =>
  useInboxTicketsStore((state) => state.ticketSkillRuns[ticketID]?.[skillId]);

/**
 * The order of the checks is a ranking: a failure outranks a completion, and both outrank lost
 * tracking, so a known end is still reported after tracking was lost.
 */
export function getSkillRunStatus(run: TicketSkillRun): SkillRunOutcome | "running" {
  if (run.failed || run.state === TicketSkillRunState.ExecutionRequestFailed) return "failed";
  if (run.completed) return "succeeded";
  return run.untracked ? "untracked" : "running";
}

export function reportFailedRunStart(error: unknown): void {
  logError("Failed to start a ticket skill:", error);
  showToast({ kind: "error", content: "Couldn't start skill. Try again." });
}

interface RunRequest {
  skillId: string;
  ticketID: string;
}

const READ_INTERVAL = 500;
const listRuns = async (skillId: string) => (await unwrap(workflowsClient().listExecutions(skillId))).data;

/** Which ticket a run works on shows only in that ticket's events. One that failed at its first step has left none. */
async function findRun({ skillId, ticketID }: RunRequest, earlierIds: string[]): Promise<string | undefined> {
  for (;;) {
    // The runs are read before the ticket, so the events are at least as recent as the statuses.
    // The other way round, a run that ended between the two reads could look finished without its
    // event and be given up.
    const runs = (await listRuns(skillId)).filter(({ id }) => !earlierIds.includes(id));
    const { events = [] } = await refetchTicket(ticketID);
    const own = runs.find(
      ({ id, status }) =>
        status === WorkflowExecutionStatus.Failed || events.some(({ source }) => source?.workflows?.executionID === id),
    );
    // With no match, a pending run may still leave its event, so the loop goes on. Once none is
    // pending, waiting can't help and the result is undefined.
    if (own || !runs.some(({ status }) => status === WorkflowExecutionStatus.Pending)) return own?.id;
    await sleep(READ_INTERVAL);
  }
}

/** Returns the execution's ID. */
const startRun = createOnce({
  create: async ({ skillId, ticketID }: RunRequest) =>
    (await unwrap(workflowsClient().execute(skillId, { ticket_id: ticketID }))).execution_id,
  // The IDs known before the start are the ones `findRun` leaves out, so an earlier run isn't
  // taken for the new one.
  getMark: async ({ skillId }) => (await listRuns(skillId)).map(({ id }) => id),
  find: findRun,
  update: async (executionId) => executionId,
});

const getAttempt = createAttempts();

/** Starts a run and records it in the store. Of overlapping requests, the last one counts. Never rejects. */
export async function requestTicketSkillRun(
  skillId: string,
  ticketID: string,
  workflowRevision: number,
): Promise<void> {
  const record = (run: Omit<TicketSkillRun, "workflowRevision">) =>
    useInboxTicketsStore.getState().setTicketSkillRun(ticketID, skillId, { ...run, workflowRevision });
  record({ state: TicketSkillRunState.ExecutionRequested });
  // The stored object's identity stands for this request. After a newer request or a cleared run
  // the comparison fails, and this request's result is dropped, without a toast if it was an
  // error.
  const requested = readSkillRun(ticketID, skillId);
  const isCurrent = () => readSkillRun(ticketID, skillId) === requested;
  try {
    const executionId = await startRun({ skillId, ticketID }, getAttempt(`${ticketID} ${skillId}`));
    if (isCurrent()) record({ state: TicketSkillRunState.ExecutionStarted, executionId });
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
    // This has to come last: for a run that has already ended, `check` calls `unsubscribe`, which
    // must be assigned by then. It also covers a signal aborted earlier, which fires no event.
    check();
  });
}
