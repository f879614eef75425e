/*
 * Asks before a sender is removed from a spam list. The entry's text only serves the wording,
 * while the deletion itself goes by list and ID.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { Delete } from "@/icons/lib/Delete";
import type { SpamAddress } from "@/services/fernholt/help-desk.types";
import type { SpamListType } from "@/services/fernholt/spam/spam.instance";
import { useDeleteSpamAddress } from "@/services/fernholt/spam/spam.update";
import { describeSender, SPAM_LIST_TEXTS } from "./spam-lists";

interface DeleteSpamAddressModalProps {
  address: SpamAddress;
  viewType: SpamListType;
  onClose: () => void;
}

export function DeleteSpamAddressModal({ address, viewType, onClose }: DeleteSpamAddressModalProps) {
  // The promise returned by mutateAsync still rejects after finally, so closing the dialog doesn't
  // hide the failure from ConfirmModal.
  const { mutateAsync: deleteAddress } = useDeleteSpamAddress();
  const { kind, value } = describeSender(address.email);
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title={`Delete ${kind}?`}
      confirmLabel="Delete"
      // There is no input to keep, so a failure closes the dialog too.
      onConfirm={() => deleteAddress({ list: viewType, emailID: address.ID }).finally(onClose)}
      successMessage={SPAM_LIST_TEXTS[viewType].deleted}
      errorMessage={SPAM_LIST_TEXTS[viewType].notDeleted}
      onClose={onClose}
    >
      You are about to delete the following {kind}: <Text bold>{value}</Text>
    </ConfirmModal>
  );
}
