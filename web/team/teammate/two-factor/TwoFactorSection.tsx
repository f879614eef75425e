/*
 * Shows whether a teammate uses two-factor authentication and lets users change it on their own
 * profile. Accounts with an external identity get advice instead of a button, since their sign-in
 * belongs to the provider. For the others the button opens a modal through the admin store, and
 * the same store closes it.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Icon } from "@/design-system/icon/Icon";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { VerifiedUser } from "@/icons/lib/VerifiedUser";
import { mfaStatusQuery } from "@/services/accounts/accounts.mfa";
import { ModalType, useAdminStore } from "@/stores/admin";
import { openTeammateModal } from "../../roles/TeammateModals";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";
import { ActivateTwoFactorModal, DeactivateTwoFactorModal } from "./TwoFactorModals";

export function TwoFactorSection() {
  const { account, isMe } = useTeammate();
  // A missing property counts as inactive.
  const isEnabled = account.properties.mfa === true;
  return (
    <SettingsSection title="Two-factor authentication (2FA)">
      {isMe ? (
        <OwnTwoFactor accountId={account.account_id} isEnabled={isEnabled} />
      ) : (
        <Text>
          2FA is <b>{isEnabled ? "active" : "inactive"}</b> for this account.
        </Text>
      )}
    </SettingsSection>
  );
}

function OwnTwoFactor({ accountId, isEnabled }: { accountId: string; isEnabled: boolean }) {
  const isOpen = useAdminStore((store) => store.currentModal === ModalType.TwoFa);
  // The query suspends while it loads, so a Suspense boundary is needed above. It runs for one's
  // own profile only, because this component isn't mounted for others.
  if (mfaStatusQuery.useSuspenseQuery().data.external_identity) {
    return (
      <div className={styles.stack}>
        <Flex alignItems="center" gap="var(--spacing-2)">
          <Icon source={VerifiedUser} />
          <Text>You signed in with Google, Microsoft, Apple or custom SSO.</Text>
        </Flex>
        <Text className={styles.secondary}>
          To keep your account secure, make sure you have enabled 2FA on your providers account.
        </Text>
      </div>
    );
  }
  // The modal is mounted only while it is open, so each opening starts with an empty password and
  // a new look at isEnabled.
  return (
    <div className={styles.row}>
      <Text>
        {isEnabled
          ? "2FA is enabled for your account."
          : "Requires a verification code in addition to your password. Code is delivered by an authentication app like Google Authenticator."}
      </Text>
      <Button size="sm" onClick={() => openTeammateModal(ModalType.TwoFa, accountId)}>
        {isEnabled ? "Deactivate" : "Activate"}
      </Button>
      {isOpen && <TwoFactorModal isEnabled={isEnabled} />}
    </div>
  );
}

function TwoFactorModal({ isEnabled }: { isEnabled: boolean }) {
  const closeModal = useAdminStore((store) => store.closeModal);
  // The recovery codes are shown after the second factor has been turned on.
  const [wasEnabled] = useState(isEnabled);
  return wasEnabled ? (
    <DeactivateTwoFactorModal onClose={closeModal} />
  ) : (
    <ActivateTwoFactorModal onClose={closeModal} />
  );
}
