/*
 * Shows the email domains as a table, or an invitation to connect the first one when there are
 * none, and hosts the dialogs that connect and delete them. Buttons and row cells do not render
 * dialogs themselves: they ask the settings store to open one, and the tab renders whichever is
 * current. Closing goes back through the same modal state.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { World } from "@/icons/lib/World";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import type { EmailDomain } from "@/services/fernholt/help-desk.types";
import { DOMAIN_MODAL } from "@/stores/settings/settings-modals";
import { useSettingsModals } from "@/stores/settings/use-settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackAddModalOpened } from "../email-analytics";
import { EmailTable, type EmailTableColumn } from "../table/EmailTable";
import { ConnectDomainModal } from "./connect/ConnectDomainModal";
import { DeleteDomainModal } from "./DeleteDomainModal";
import { DomainActionMenu, DomainStatusCell } from "./DomainCells";

/**
 * Kept outside the component so that the array is the same on each render. The cells that need
 * hooks are rendered as components, which lets each row call them on its own.
 */
const COLUMNS: EmailTableColumn<EmailDomain>[] = [
  {
    key: "name",
    header: "Domain",
    renderCell: ({ name }) => (
      <Text as="div" semiBold>
        <OverflowTooltipText text={name} />
      </Text>
    ),
  },
  { key: "status", header: "Status", size: 420, renderCell: (domain) => <DomainStatusCell domain={domain} /> },
  { ...ROW_MENU_COLUMN, renderCell: (domain) => <DomainActionMenu domain={domain} /> },
];

/**
 * The connect dialog may open without a domain ID, which starts a new set-up. The delete dialog is
 * rendered only when there is an ID, as it has nothing to act on otherwise.
 */
export function DomainsTab() {
  const { currentModal, closeModal } = useSettingsModals("domains");
  return (
    <>
      <EmailDomainsTable />
      {currentModal?.type === DOMAIN_MODAL.CONNECT && (
        <ConnectDomainModal domainId={currentModal.domainId} onClose={closeModal} />
      )}
      {currentModal?.type === DOMAIN_MODAL.DELETE && currentModal.domainId && (
        <DeleteDomainModal domainId={currentModal.domainId} onClose={closeModal} />
      )}
    </>
  );
}

function EmailDomainsTable() {
  const domains = emailDomains.useSuspenseAll();
  const openConnectModal = useSettingsStore((state) => state.domains.openConnectModal);

  // Used by both the empty state and the table. It passes no ID, so the wizard starts from the
  // domain name, and only this path reports that an add dialog was opened; resuming a domain from
  // its row does not.
  function connectDomain() {
    trackAddModalOpened("domain");
    openConnectModal();
  }

  if (domains.length === 0) {
    return (
      <EmptyState
        centered
        icon={<Icon source={World} />}
        title="Connect your first domain"
        description="Add your domain to reply from a professional email address and build trust with customers."
        actions={<Button onClick={connectDomain}>Connect domain</Button>}
      />
    );
  }
  return (
    <EmailTable
      description="Connect the domains that you own to reply to tickets from your own addresses."
      rows={domains}
      columns={COLUMNS}
      getRowId={({ ID }) => ID}
      addLabel="Connect domain"
      onAdd={connectDomain}
    />
  );
}
