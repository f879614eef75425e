import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import { type TicketSkillRun, TicketSkillRunState } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

const getRunningId = ({ state, completed, failed, untracked, executionId }: TicketSkillRun) =>
  state === TicketSkillRunState.ExecutionStarted && !completed && !failed && !untracked && executionId
    ? [executionId]
    : [];

/** The execution IDs of the skills that are running on a ticket. The thread holds their events back. */
export function useRunningExecutions(ticketID: string): ReadonlySet<string> {
  const ids = useInboxTicketsStore(
    useShallow((state) => Object.values(state.ticketSkillRuns[ticketID] ?? {}).flatMap(getRunningId)),
  );
  return useMemo(() => new Set(ids), [ids]);
}
