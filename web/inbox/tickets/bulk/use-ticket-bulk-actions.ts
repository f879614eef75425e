import { useIsMutating, useMutation } from "@tanstack/react-query";
import { difference, partition, sumBy } from "es-toolkit";
import { removeToast, showToast, updateToast } from "@/design-system/toast/toasts";
import { toAgentId } from "@/people/pickers/agent-options";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { getCachedTicket } from "@/services/fernholt/tickets/ticket-cache";
import type { BulkOutcome } from "@/services/fernholt/tickets/tickets.bulk";
import {
  useBulkAddTicketTags,
  useBulkDeleteTickets,
  useBulkMoveTicketsToSilo,
  useBulkUpdateTickets,
} from "@/services/fernholt/tickets/tickets.bulk-mutations";
import { refreshTicketLists } from "@/services/fernholt/tickets/tickets.list";
import type { TicketChanges } from "@/services/fernholt/tickets/tickets.types";
import { type TicketBulkValues, toPriority } from "./bulk-values";
import { showBulkOperationResult } from "./show-bulk-operation-result";

/** Shared, because a bar unmounts when its tickets leave the list, and the next one must wait for the run. */
const mutationKey = ["ticket-bulk-run"];

const MOVE_RESULTS: Record<TicketSilo, string> = {
  [TicketSilo.Tickets]: "restored",
  [TicketSilo.Archive]: "archived",
  [TicketSilo.Spam]: "moved to Spam",
  [TicketSilo.Trash]: "moved to Trash",
};

interface BulkRun {
  ticketIDs: string[];
  progressLabel: string;
  /** A past participle. */
  operation: string;
  /** Reports the share of the work that is done, and resolves to the IDs that failed. */
  send: (report: (share: number) => void) => Promise<string[]>;
}

async function runWithToasts({ ticketIDs, progressLabel, operation, send }: BulkRun): Promise<string[]> {
  const total = ticketIDs.length;
  const describe = (share: number) => `${progressLabel} ${Math.floor(share * total)} of ${total}`;
  const toast = showToast({ kind: "info", content: describe(0), loading: true, persistent: true, removable: false });
  try {
    const failedIDs = await send((share) => updateToast(toast, describe(share)));
    showBulkOperationResult({ successCount: total - failedIDs.length, failureCount: failedIDs.length }, operation);
    return failedIDs;
  } finally {
    removeToast(toast);
  }
}

const getFailedIDs = ({ errorDetails = [] }: BulkOutcome) => errorDetails.map(({ ticketID }) => ticketID);

function isAssigneeOutsideTeam(ticketID: string, teamID: string): boolean {
  const assignee = getCachedTicket(ticketID)?.assignment.agent;
  return Boolean(assignee) && fernholtAgentQuery.read(assignee?.ID ?? "")?.teamIDs.includes(teamID) === false;
}

/** The field updates that the values ask for. A ticket moved to a team that its assignee isn't in becomes unassigned. */
function getUpdates({ status, priority, team, agent }: TicketBulkValues, ticketIDs: string[]) {
  if (!status && !priority && !team && !agent) return [];
  const assignment = {
    ...(team && { team: { ID: team } }),
    ...(agent && { agent: toAgentId(agent) ? { ID: agent } : null }),
  };
  const data: TicketChanges = {
    ...(status && { status }),
    ...(priority && { priority: toPriority(priority) }),
    ...((team || agent) && { assignment }),
  };
  const [losingAssignee, others] = partition(ticketIDs, (id) =>
    Boolean(team && !agent && isAssigneeOutsideTeam(id, team)),
  );
  return [
    { ticketIDs: others, data },
    { ticketIDs: losingAssignee, data: { ...data, assignment: { ...assignment, agent: null } } },
  ];
}

/** Runs bulk actions with a progress toast and result toasts. Each action resolves to the IDs that failed. */
export function useTicketBulkActions() {
  const { mutateAsync: run } = useMutation({ mutationKey, mutationFn: runWithToasts });
  const { mutateAsync: addTags } = useBulkAddTicketTags();
  const { mutateAsync: update } = useBulkUpdateTickets();
  const { mutateAsync: move } = useBulkMoveTicketsToSilo();
  const { mutateAsync: remove } = useBulkDeleteTickets();

  /** `onUpdated` gets the IDs that were changed, before the lists are refreshed. */
  function applyActions(values: TicketBulkValues, ticketIDs: string[], onUpdated?: (ids: string[]) => void) {
    const { tags: tagIDs } = values;
    const updates = getUpdates(values, ticketIDs);
    const requestCount = (tagIDs ? ticketIDs.length : 0) + sumBy(updates, (group) => group.ticketIDs.length);
    return run({
      ticketIDs,
      progressLabel: "Updating tickets…",
      operation: "updated",
      async send(report) {
        let sent = 0;
        const options = {
          invalidateLists: false,
          onProgress: (done: number) => done > 0 && report(++sent / requestCount),
        };
        // Tags go first: after a change of team, the agent may no longer edit the ticket.
        const failedIDs = tagIDs ? (await addTags({ ticketIDs, tagIDs, ...options })).failedTicketIDs : [];
        for (const { ticketIDs, data } of updates) {
          // A ticket whose tags failed is left as it is, so that it stays listed for another try.
          failedIDs.push(
            ...getFailedIDs(await update({ ticketIDs: difference(ticketIDs, failedIDs), data, ...options })),
          );
        }
        onUpdated?.(difference(ticketIDs, failedIDs));
        await refreshTicketLists();
        return failedIDs;
      },
    });
  }

  return {
    isPending: useIsMutating({ mutationKey }) > 0,
    applyActions,
    moveToSilo: (silo: TicketSilo, ticketIDs: string[]) =>
      run({
        ticketIDs,
        progressLabel: "Moving tickets…",
        operation: MOVE_RESULTS[silo],
        send: (report) =>
          move({ ticketIDs, silo, onProgress: (done, total) => report(done / total) }).then(getFailedIDs),
      }),
    bulkDelete: (ticketIDs: string[]) =>
      run({
        ticketIDs,
        progressLabel: "Deleting tickets…",
        operation: "deleted",
        send: (report) => remove({ ticketIDs, onProgress: (done, total) => report(done / total) }).then(getFailedIDs),
      }),
  };
}
