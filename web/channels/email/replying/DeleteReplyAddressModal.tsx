/*
 * Asks for confirmation before a reply address is deleted. It names the license's default inbox
 * address, so the user sees which address the affected teams will reply from afterwards.
 * Confirming records the event and starts the deletion, while the confirm dialog is given the
 * messages for both outcomes.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { Delete } from "@/icons/lib/Delete";
import { defaultInboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { trackDeleted } from "../email-analytics";
import { useReplyAddressActions } from "./use-reply-address-actions";

export function DeleteReplyAddressModal({ addressID, onClose }: { addressID: string; onClose: () => void }) {
  const license = useOrganizationLicense();
  const { deleteReplyAddress } = useReplyAddressActions();
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete reply address?"
      confirmLabel="Delete address"
      onConfirm={() => {
        trackDeleted("reply-address");
        // The result is returned, not dropped, so that the confirm dialog can follow the deletion
        // and choose between the success and the error message.
        return deleteReplyAddress(addressID);
      }}
      successMessage="Reply address deleted successfully."
      errorMessage="Failed to delete reply address. Please try again."
      onClose={onClose}
    >
      Teams using this reply address will switch to the default address:{" "}
      <Text bold>{defaultInboxAddress(license)}</Text>
    </ConfirmModal>
  );
}
