import { useEffect, useEffectEvent, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { showToast } from "@/design-system/toast/toasts";
import { hasEmailSetUp } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { FORWARDING_ADDRESS_MODAL } from "@/stores/settings/settings-modals";
import { useSettingsModals } from "@/stores/settings/use-settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackAddModalOpened } from "../email-analytics";
import { EmailTable, type EmailTableColumn } from "../table/EmailTable";
import { DeleteForwardingAddressModal } from "./DeleteForwardingAddressModal";
import {
  AssignmentCell,
  ForwardingAddressActionMenu,
  ForwardingAddressCell,
  ForwardingStatusCell,
} from "./ForwardingAddressCells";
import { ForwardingEmptyState } from "./ForwardingEmptyState";
import { ForwardingInstructionsModal } from "./instructions/ForwardingInstructionsModal";
import { ForwardingAddressSetupModal } from "./setup/ForwardingAddressSetupModal";
import { DEFAULT_ADDRESS_ID, type ForwardingAddressRow, useForwardingAddresses } from "./use-forwarding-addresses";

const COLUMNS: EmailTableColumn<ForwardingAddressRow>[] = [
  { key: "address", header: "Forwarding address", renderCell: (row) => <ForwardingAddressCell row={row} /> },
  { key: "assignment", header: "Assigned to", size: 190, renderCell: (row) => <AssignmentCell row={row} /> },
  { key: "status", header: "Status", size: 232, renderCell: (row) => <ForwardingStatusCell row={row} /> },
  { ...ROW_MENU_COLUMN, renderCell: (row) => <ForwardingAddressActionMenu row={row} /> },
];

export function ForwardingTab() {
  const license = useOrganizationLicense();
  const rows = useForwardingAddresses();
  const { openCreateModal, openActivateModal } = useSettingsStore((state) => state.forwardingAddresses);
  const { state, pathname, search } = useLocation();
  const navigate = useNavigate();

  useEffect(() => {
    if (state?.openDefaultForwardingSetup !== true) return;
    openActivateModal();
    // Otherwise a reload would open the dialog again.
    void navigate(pathname + search, { replace: true, state: { ...state, openDefaultForwardingSetup: false } });
  }, [state, pathname, search, navigate, openActivateModal]);

  return (
    <>
      {hasEmailSetUp({ license, mailboxCount: rows.length - 1 }) ? (
        <EmailTable
          description="Emails that your support addresses forward to these inbox addresses become tickets."
          rows={rows}
          columns={COLUMNS}
          getRowId={({ address }) => address.email}
          addLabel="Add forwarding address"
          onAdd={() => {
            trackAddModalOpened("forwarding-address");
            openCreateModal();
          }}
        />
      ) : (
        <ForwardingEmptyState defaultAddress={rows[0]} />
      )}
      <ForwardingAddressModals rows={rows} />
    </>
  );
}

function ForwardingAddressModals({ rows }: { rows: ForwardingAddressRow[] }) {
  const { currentModal, closeModal } = useSettingsModals("forwardingAddresses");
  const type = currentModal?.type;
  const isNew = type === FORWARDING_ADDRESS_MODAL.CREATE_OR_EDIT && currentModal?.addressID === undefined;
  const listed = rows.find(({ addressID }) => addressID === (currentModal?.addressID ?? DEFAULT_ADDRESS_ID));
  const [lastListed, setLastListed] = useState(listed);
  if (listed && listed !== lastListed) setLastListed(listed);

  // The dialog's address has been deleted, by the dialog itself or by a colleague. What is typed for it stays on screen.
  const isKept = type === FORWARDING_ADDRESS_MODAL.CREATE_OR_EDIT;
  const reportMissing = useEffectEvent(() => {
    if (type !== FORWARDING_ADDRESS_MODAL.DELETE)
      showToast({ kind: "error", content: "This forwarding address no longer exists." });
    if (!isKept) closeModal();
  });
  const isMissing = !listed;
  useEffect(() => {
    if (isMissing) reportMissing();
  }, [isMissing]);

  const row = listed ?? (isKept ? lastListed : undefined);
  if (!type || !row) return null;
  if (type === FORWARDING_ADDRESS_MODAL.DELETE) return <DeleteForwardingAddressModal row={row} onClose={closeModal} />;
  if (type === FORWARDING_ADDRESS_MODAL.INSTRUCTIONS)
    return <ForwardingInstructionsModal forwardingAddress={row.address.email} onClose={closeModal} />;
  return (
    <ForwardingAddressSetupModal
      row={isNew ? undefined : row}
      isSetupFlow={isNew || type === FORWARDING_ADDRESS_MODAL.ACTIVATE}
    />
  );
}
