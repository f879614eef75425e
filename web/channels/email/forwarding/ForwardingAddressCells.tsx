import { DisplayTeam } from "@/design-system/avatar/DisplayTeam";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { LinkButton } from "@/design-system/link/LinkButton";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Tag } from "@/design-system/tag/Tag";
import { Book } from "@/icons/lib/Book";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { FORWARDING_ADDRESS_SETUP_STEP } from "@/stores/settings/settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackAddressCopied, trackEditModalOpened, trackInstructionsOpened } from "../email-analytics";
import styles from "../table/cells.module.css";
import { EmailAddressCell } from "../table/EmailAddressCell";
import { useForwardingTestRuntime } from "./forwarding-test/use-forwarding-test-runtime";
import { useAssignmentNames } from "./use-assignment-names";
import type { ForwardingAddressRow } from "./use-forwarding-addresses";

interface CellProps {
  row: ForwardingAddressRow;
}

export function ForwardingAddressCell({ row: { addressID, address, isDefault } }: CellProps) {
  const openEditModal = useSettingsStore((state) => state.forwardingAddresses.openEditModal);
  return (
    <EmailAddressCell
      title={address.description}
      onTitleClick={() => {
        trackEditModalOpened("forwarding-address", "forwarding_cell");
        openEditModal(addressID);
      }}
      address={address.email}
      addressActions={
        <InlineCopyButton
          textToCopy={address.email}
          tooltipText="Copy address"
          tooltipPlacement="top-end"
          onCopy={() => trackAddressCopied("list")}
        />
      }
      addressBadge={isDefault && <Tag kind="info" size="sm" value="Default" />}
    />
  );
}

export function AssignmentCell({ row }: CellProps) {
  const { team, agent } = useAssignmentNames(row);
  return <DisplayTeam name={team} label={agent ? `${team} / ${agent}` : team} />;
}

const STATUSES = {
  active: { label: "Active", kind: "accept" },
  testing: { label: "Testing", kind: "offline" },
  inactive: { label: "Not active", kind: "not-accept" },
} as const;

export function ForwardingStatusCell({ row: { addressID, address, isActive } }: CellProps) {
  const { test, clearForwardingTest } = useForwardingTestRuntime();
  const { openActivateModal, setSetupFlowStep } = useSettingsStore((state) => state.forwardingAddresses);
  const testState = test?.targetID === addressID ? test.state : undefined;

  function getStatus() {
    if (isActive || testState === "passed") return STATUSES.active;
    return testState === "waiting" || testState === "waiting_long" ? STATUSES.testing : STATUSES.inactive;
  }

  function setUp() {
    clearForwardingTest(addressID);
    trackEditModalOpened("forwarding-address", "status_cell");
    openActivateModal(addressID);
    if (address.description) setSetupFlowStep(FORWARDING_ADDRESS_SETUP_STEP.INSTRUCTIONS);
  }

  const status = getStatus();
  return (
    <div className={styles.line}>
      <StatusBadge kind={status.kind} size="LG" aria-hidden />
      <span role="status">{status.label}</span>
      {status === STATUSES.inactive && <LinkButton onClick={setUp}>Set up address</LinkButton>}
    </div>
  );
}

export function ForwardingAddressActionMenu({ row: { addressID, address, isDefault } }: CellProps) {
  const { openEditModal, openInstructionsModal, openDeleteModal } = useSettingsStore(
    (state) => state.forwardingAddresses,
  );

  function edit() {
    trackEditModalOpened("forwarding-address", "action_menu");
    openEditModal(addressID);
  }

  function readInstructions() {
    trackInstructionsOpened("list");
    openInstructionsModal(addressID);
  }

  return (
    <RowMenu
      subject={address.description || address.email}
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: edit },
        { key: "read-instructions", label: "Read forwarding instructions", icon: Book, onClick: readInstructions },
        {
          key: "delete",
          label: "Delete",
          icon: Delete,
          kind: "warning",
          disabled: isDefault,
          tooltipContent: isDefault ? "You can’t delete the default address." : undefined,
          onClick: () => openDeleteModal(addressID),
        },
      ]}
    />
  );
}
