/*
 * Holds the dialog's two steps and runs the merge. Both steps share `chosenIds`: while selecting,
 * it is passed through the selection rules on every render, and "Continue" stores the filtered
 * result for the confirm step. Tickets are then merged one by one, each handing its draft to the
 * primary ticket. A failure narrows the choice to what can still be merged, so that another
 * attempt takes up the rest.
 */
import { filterAsync } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { useHeightResizer } from "@/design-system/measurement/use-height-resizer";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { isNotFound } from "@/foundation/http/api-error";
import { useCachedEntities } from "@/foundation/query/hooks";
import { track } from "@/services/analytics/analytics.instance";
import { refetchTicket } from "@/services/fernholt/tickets/tickets.get";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import { useAddChildTicket } from "@/services/fernholt/tickets/tickets.merge";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { handOverDraft } from "../reply/use-draft-handover";
import styles from "./MergeTickets.module.css";
import { MergeTicketsMasterTicket } from "./MergeTicketsMasterTicket";
import { MergeTicketsCandidateList, MergeTicketsConfirmStep } from "./MergeTicketsSteps";
import { getMergeSelection, hasOtherRequester } from "./merge-selection";
import { useMergeCandidates } from "./use-merge-candidates";

/** A ticket that a colleague has deleted, or merged into another one, would stop every further attempt. */
const isStillMergeable = (id: string): Promise<boolean> =>
  refetchTicket(id).then(
    ({ parentTicket }) => !parentTicket,
    (error) => !isNotFound(error),
  );

/** Merges other tickets of the customer into the primary one, in two steps: select and confirm. */
export function MergeTicketsModal({ masterTicket, onClose }: { masterTicket: Ticket; onClose: () => void }) {
  const { ID: ticketID, requester, source, childTickets } = masterTicket;
  const [step, setStep] = useState<"select" | "confirm">("select");
  // In merge order. While selecting it may hold IDs that no longer qualify, so that step reads
  // `selectedIds` instead.
  const [chosenIds, setChosenIds] = useState<string[]>([]);
  const chosenTickets = useCachedEntities<Ticket>(chosenIds, ticketKeys.get);
  const { candidates, isLoading } = useMergeCandidates({
    masterTicketID: ticketID,
    customerID: source.customerID,
  });
  const { mutateAsync: addChildTicket } = useAddChildTicket();
  const { run, isPending } = useAsyncAction();
  const { size: height, handleResizeRef } = useHeightResizer();

  // Applied both to the stored choice and to each change the list proposes, so the two follow the
  // same rules.
  const select = (proposedIds: Iterable<string>) =>
    getMergeSelection({ candidates, masterChildTicketCount: childTickets.length, proposedIds });
  const { selectedIds, disabledReasons } = select(chosenIds);

  function goToConfirm(): void {
    // The confirm step and `merge` use `chosenIds` unfiltered, so IDs that the rules have dropped
    // must go now.
    setChosenIds(selectedIds);
    setStep("confirm");
  }

  async function merge(): Promise<void> {
    // Lives outside `mergeEach` because the error message needs it after the loop has stopped.
    let mergedCount = 0;
    async function mergeEach(): Promise<void> {
      try {
        // Going one at a time keeps the chosen order and makes `mergedCount` the index of the
        // first ticket not yet merged.
        for (const childTicketID of chosenIds) {
          await addChildTicket({ ticketID, childTicketID });
          // Runs after the merge has succeeded, so a ticket that fails keeps its draft.
          handOverDraft(childTicketID, ticketID);
          mergedCount += 1;
        }
      } catch (error) {
        // With d, c, b and a chosen and c failing, the count is 1, so c, b and a are checked, the
        // failed one included. A ticket whose check fails for a reason other than "not found"
        // stays in the choice.
        const leftIds = await filterAsync(chosenIds.slice(mergedCount), isStillMergeable);
        setChosenIds(leftIds);
        // An empty confirm step would offer nothing but a disabled button.
        if (leftIds.length === 0) setStep("select");
        // Rethrown so that `run` learns of the failure and the success path below is skipped.
        throw error;
      }
      // Reached only when the whole attempt succeeds. After a partial failure, the next attempt
      // counts from zero again, so tickets merged earlier aren't included.
      track().ticketMerged({
        sub_ticket_count: mergedCount,
        had_email_warning: chosenTickets.some((ticket) => hasOtherRequester(ticket, requester.email)),
      });
    }
    // A function, since the count isn't known until the attempt has ended.
    const errorMessage = () => (mergedCount > 0 ? "Some tickets couldn't be merged." : "Couldn't merge tickets.");
    if (await run(mergeEach, { successMessage: "Tickets merged.", errorMessage })) onClose();
  }

  const isSelecting = step === "select";
  // While a merge is pending, the modal gets no `onClose` and the secondary button is disabled.
  // The primary button's `key` changes with the step, so React mounts a new button instead of
  // turning "Continue" into "Merge tickets" in place.
  return (
    <ModalPortal>
      <Modal
        size="large"
        title={isSelecting ? "Select tickets to merge" : "Merge tickets"}
        onClose={isPending ? undefined : onClose}
        footer={
          <>
            <Text size="sm" className={styles.step}>
              Step {isSelecting ? 1 : 2} of 2
            </Text>
            <Button kind="secondary" disabled={isPending} onClick={isSelecting ? onClose : () => setStep("select")}>
              {isSelecting ? "Cancel" : "Back"}
            </Button>
            {/* A merge is final: neither a held key nor a double click on "Continue" may start it. */}
            <Button
              key={step}
              kind="primary"
              loading={isPending}
              disabled={(isSelecting ? selectedIds : chosenIds).length === 0}
              onClick={isSelecting ? goToConfirm : onFirstClick(merge)}
            >
              {isSelecting ? "Continue" : "Merge tickets"}
            </Button>
          </>
        }
      >
        <div className={styles.resizer} style={{ height: height || undefined }}>
          <div ref={handleResizeRef} className={styles.body}>
            <MergeTicketsMasterTicket ticket={masterTicket} subTickets={isSelecting ? undefined : chosenTickets} />
            {isSelecting ? (
              <MergeTicketsCandidateList
                candidates={candidates}
                isLoading={isLoading}
                masterEmail={requester.email}
                selectedIds={selectedIds}
                disabledReasons={disabledReasons}
                onSelectionChange={(ids) => setChosenIds(select(ids).selectedIds)}
              />
            ) : (
              <MergeTicketsConfirmStep tickets={chosenTickets} masterEmail={requester.email} />
            )}
          </div>
        </div>
      </Modal>
    </ModalPortal>
  );
}
