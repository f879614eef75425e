/*
 * Shows the reply addresses in a table and renders whichever dialog the settings modal state
 * currently names. The rows come from useReplyAddressItems, while the add row writes to that state
 * through openCreateModal. The dialogs all get the same closeModal, so closing any of them resets
 * the shared state.
 */
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { REPLY_ADDRESS_MODAL } from "@/stores/settings/settings-modals";
import { useSettingsModals } from "@/stores/settings/use-settings-modals";
import { trackAddModalOpened } from "../email-analytics";
import { EmailTable, type EmailTableColumn } from "../table/EmailTable";
import { DeleteReplyAddressModal } from "./DeleteReplyAddressModal";
import { ReplyAddressActionMenu, ReplyAddressCell, UsedByCell } from "./ReplyAddressCells";
import { ReplyAddressModal } from "./ReplyAddressModal";
import { ReplyAddressVerifyReminderModal } from "./ReplyAddressVerifyReminderModal";
import { type ReplyAddressItem, useReplyAddressItems } from "./use-reply-address-items";

/**
 * Kept outside the component so that the array stays the same between renders, which lets
 * EmailTable reuse its memoized columns. The menu cell receives a null replyAddress for the
 * default address.
 */
const COLUMNS: EmailTableColumn<ReplyAddressItem>[] = [
  { key: "address", header: "Reply address", renderCell: (item) => <ReplyAddressCell item={item} /> },
  { key: "teams", header: "Used by", size: 280, renderCell: ({ teams }) => <UsedByCell teams={teams} /> },
  { ...ROW_MENU_COLUMN, renderCell: ({ replyAddress }) => <ReplyAddressActionMenu replyAddress={replyAddress} /> },
];

export function ReplyAddressesTab() {
  const items = useReplyAddressItems();
  const { currentModal, openCreateModal, closeModal } = useSettingsModals("replyAddresses");
  // With no modal open, both values are undefined and none of the conditions below match. For
  // CREATE_OR_EDIT a missing addressID means a new address, whereas DELETE renders nothing without
  // one.
  const { type, addressID } = currentModal ?? {};
  return (
    <>
      <EmailTable
        description="Choose the name and the address that customers see when a team replies to their ticket."
        rows={items}
        columns={COLUMNS}
        getRowId={({ id }) => id}
        addLabel="Add reply address"
        onAdd={() => {
          trackAddModalOpened("reply-address");
          openCreateModal();
        }}
      />
      {type === REPLY_ADDRESS_MODAL.CREATE_OR_EDIT && <ReplyAddressModal addressID={addressID} onClose={closeModal} />}
      {type === REPLY_ADDRESS_MODAL.DELETE && addressID && (
        <DeleteReplyAddressModal addressID={addressID} onClose={closeModal} />
      )}
      {type === REPLY_ADDRESS_MODAL.VERIFY_REMINDER && <ReplyAddressVerifyReminderModal onClose={closeModal} />}
    </>
  );
}
