/*
 * Tells a user who lacks the permission that they can't uninstall applications, and lists whom to
 * ask. The names are found by checking each account of the workspace for the same permission that
 * the actions menu checks for the current user. It changes nothing: its button and the modal's own
 * closing both call onClose.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { LockBlack } from "@/icons/lib/LockBlack";
import { useAccounts } from "@/services/accounts/accounts.list";
import { checkAccountsPermission } from "@/services/permissions/permissions";
import styles from "./Apps.module.css";

/** Names the teammates who may uninstall applications. */
export function UninstallNotAllowedModal({ onClose }: { onClose: () => void }) {
  // Filtering keeps the order in which useAccounts gives the accounts, and the list shows names in
  // that order. If no account passes, the list is empty and the explanation above it still stands.
  const admins = useAccounts().filter((account) => checkAccountsPermission(account, "ManageIntegrations"));
  return (
    <ModalPortal>
      <Modal size="small" aria-label="Sorry, you can't uninstall apps" onClose={onClose}>
        <ModalActionContent
          title="Sorry, you can't uninstall apps"
          icon={<Icon source={LockBlack} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <Button kind="primary" size="lg" onClick={onClose}>
              Got it
            </Button>
          }
        >
          <Text as="div" textWrap="balance">
            You don't have permission to uninstall the application. To proceed, contact someone authorized to perform
            this action.
          </Text>
          <ul className={styles.contacts}>
            {admins.map(({ account_id, name }) => (
              <li key={account_id}>{name}</li>
            ))}
          </ul>
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
