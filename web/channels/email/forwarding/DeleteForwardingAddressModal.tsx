/*
 * Confirms and carries out the deletion of a forwarding address, showing who its tickets are
 * assigned to. The success callback does the follow-up work, so a failed delete leaves the
 * address's test state alone and isn't tracked.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { useDeleteMailbox } from "@/services/fernholt/mailboxes/mailboxes.update";
import { trackDeleted } from "../email-analytics";
import { useForwardingTestRuntime } from "./forwarding-test/use-forwarding-test-runtime";
import { useAssignmentNames } from "./use-assignment-names";
import type { ForwardingAddressRow } from "./use-forwarding-addresses";

export function DeleteForwardingAddressModal({ row, onClose }: { row: ForwardingAddressRow; onClose: () => void }) {
  const { team, agent } = useAssignmentNames(row);
  // The promise from mutateAsync is returned to ConfirmModal through onConfirm, which lets it tell
  // success from failure.
  const { mutateAsync: deleteMailbox } = useDeleteMailbox({
    onSuccess() {
      // A forwarding test goes on after its dialog has closed, so without this its state would
      // outlive the address.
      useForwardingTestRuntime.getState().clearForwardingTest(row.addressID);
      trackDeleted("forwarding-address");
    },
  });
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete forwarding address?"
      confirmLabel="Delete address"
      onConfirm={() => deleteMailbox({ mailboxID: row.addressID })}
      successMessage="Forwarding address deleted."
      errorMessage="Forwarding address was not deleted."
      onClose={onClose}
    >
      <div>
        Emails sent to <b>{row.address.email}</b> will no longer show up as tickets in Ruxo App.
      </div>
      <div>
        Assigned to: <b>{agent ? `${team} / ${agent}` : team}</b>
      </div>
    </ConfirmModal>
  );
}
