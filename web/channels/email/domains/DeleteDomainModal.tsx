/*
 * Asks for confirmation before deleting an email domain, runs the deletion, and reports it to
 * analytics when it succeeds.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { useDeleteDomain } from "@/services/fernholt/domains/domains.delete";
import { trackDeleted } from "../email-analytics";

/** The success toast comes with the push that removes the domain. */
export function DeleteDomainModal({ domainId, onClose }: { domainId: string; onClose: () => void }) {
  // The promise form of the mutation is returned from the confirm handler, so the dialog receives
  // its outcome, including a rejection.
  const { mutateAsync: deleteDomain } = useDeleteDomain({ onSuccess: () => void trackDeleted("domain") });
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete domain?"
      confirmLabel="Delete domain"
      onConfirm={() => deleteDomain({ domainID: domainId })}
      errorMessage="Failed to delete domain."
      onClose={onClose}
    >
      This will permanently delete the domain and can't be undone.
    </ConfirmModal>
  );
}
