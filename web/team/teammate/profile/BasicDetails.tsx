/*
 * Shows the teammate's name, email and, on the viewer's own profile, a way to change the password.
 * Only the name can be edited in place: it is bound to the shared teammate form and needs the edit
 * right for Accounts. The email is read-only with a copy button, and the password is changed in a
 * dialog apart from that form.
 */
import { Button } from "@/design-system/button/Button";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { TextField } from "@/design-system/form/bound-fields";
import { Input } from "@/design-system/input/Input";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { loginMethodsQuery } from "@/services/accounts/organizations/organizations.get-login-methods";
import { Product } from "@/services/accounts/products/products";
import { ModalType, useAdminStore } from "@/stores/admin";
import { openTeammateModal } from "../../roles/TeammateModals";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";
import { ChangePasswordModal } from "./ChangePasswordModal";

export function BasicDetails() {
  const { account, isMe, editorRights, form } = useTeammate();
  return (
    <SettingsSection title="Basic details">
      <TextField
        control={form.control}
        name="name"
        labelText="Full name"
        required
        disabled={!editorRights[Product.Accounts]?.edit}
      />
      <Input
        labelText="Email"
        labelRightNode={
          <InlineCopyButton textToCopy={account.email} tooltipText="Copy email address" tooltipPlacement="top" />
        }
        value={account.email}
        required
        disabled
      />
      {isMe && <PasswordRow accountId={account.account_id} />}
    </SettingsSection>
  );
}

function PasswordRow({ accountId }: { accountId: string }) {
  const { currentModal, closeModal } = useAdminStore();
  // Only the first entry is looked at. If it names a login method, the password row is hidden, and
  // an empty list leaves it visible. The query suspends, so a boundary is needed above.
  const [enforcedMethod] = loginMethodsQuery.useSuspenseQuery().data;
  if (enforcedMethod?.login_method) return null;
  return (
    <div className={styles.row}>
      <Text>Password</Text>
      <Button size="sm" onClick={() => openTeammateModal(ModalType.ChangePassword, accountId)}>
        Change password
      </Button>
      {currentModal === ModalType.ChangePassword && <ChangePasswordModal accountId={accountId} onClose={closeModal} />}
    </div>
  );
}
