/*
 * Shows the state of a teammate and, where permitted, the control that changes it. The cases are
 * tested in a fixed order: bot, suspended account, pending invitation, and then the routing status
 * of an active account. That status is either a plain label or an inline picker, whose footer also
 * starts a logout. Whether the logout dialog is open is kept in the cell and not in the picker, so
 * the dialog can outlast it.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Icon } from "@/design-system/icon/Icon";
import { InlineSelect } from "@/design-system/inline-edit/InlineSelect";
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { Logout } from "@/icons/lib/Logout";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { Account } from "@/services/accounts/accounts.types";
import { isInvitationPending, isSuspended } from "@/services/accounts/products/roles-by-product";
import { useSetRoutingStatus } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { ROUTING_STATUS_DISPLAY } from "@/services/agent-chat/routing-status/routing-status-display";
import { useLogOutAgent } from "@/services/configuration/agents/agents.access";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { ModalType } from "@/stores/admin";
import { RoutingStatusLabel } from "../../roles/RoutingStatusLabel";
import { openTeammateModal } from "../../roles/TeammateModals";
import { getAgentId } from "../../roles/teammate-identity";
import styles from "../Teammates.module.css";
import type { AccountRow, TeammateRow } from "../teammate-rows";
import { useSendInvitationReminder } from "./invitation-reminders";

/**
 * Offline is not among the choices; the picker offers "Log out" in its footer instead.
 */
const STATUS_OPTIONS = [RoutingStatus.AcceptingChats, RoutingStatus.NotAcceptingChats].map((key) => ({
  key,
  name: ROUTING_STATUS_DISPLAY[key].label,
}));

export function TeammateStatusCell({ row }: { row: TeammateRow }) {
  const { resolver: can } = usePermissionResolver();
  const viewer = accountQuery.useSuspenseQuery().data;
  // Declared before the early returns, as React requires the same hooks on every render, although
  // only the last case uses it.
  const [isLoggingOut, setIsLoggingOut] = useState(false);
  if (row.kind === "bot") return <RoutingStatusLabel status={row.status} />;

  // Tested before the invitation, so an account that is both suspended and still invited appears
  // as suspended.
  if (isSuspended(row.account)) {
    // A viewer who is suspended themselves sees only the text, even with the permission.
    return can("ManageQuintaroSubscription") && !isSuspended(viewer) ? (
      <Button size="sm" onClick={() => openTeammateModal(ModalType.UnsuspendTeammate, row.id)}>
        Unsuspend
      </Button>
    ) : (
      <Text className={styles.secondary}>Suspended</Text>
    );
  }
  if (isInvitationPending(row.account)) return <Invited account={row.account} />;

  const isSelf = row.id === viewer.account_id;
  // Viewers may change their own status without the permission. Nobody can change an offline
  // status here: a teammate who is offline gets the label even if the viewer has the permission.
  const canChange = (isSelf || can("ManageQuintaroTeammates")) && row.status !== RoutingStatus.Offline;
  // The dialog is a sibling of the picker. If the status turns to offline during the logout, the
  // label replaces the picker while the dialog stays mounted until `onClose`.
  return (
    <>
      {canChange ? (
        <RoutingStatusPicker row={row} onLogout={() => setIsLoggingOut(true)} />
      ) : (
        <RoutingStatusLabel status={row.status} />
      )}
      {isLoggingOut && <LogOutTeammateModal row={row} isSelf={isSelf} onClose={() => setIsLoggingOut(false)} />}
    </>
  );
}

/**
 * Without a product to remind of, the cell stays empty and doesn't show "Invited" either.
 */
function Invited({ account }: { account: Account }) {
  const { canRemind, handleSendReminder, isSubmitting } = useSendInvitationReminder(account);
  return (
    canRemind && (
      <div className={styles.invited}>
        <Text className={styles.secondary}>Invited</Text>
        <Button kind="link" loading={isSubmitting} onClick={handleSendReminder}>
          Send reminder
        </Button>
      </div>
    )
  );
}

/**
 * Saves as soon as a status is picked. The update is addressed by the agent id derived from the
 * account, not by the row's id, and a failure is reported in a toast.
 */
function RoutingStatusPicker({ row, onLogout }: { row: AccountRow; onLogout: () => void }) {
  const { mutate } = useSetRoutingStatus({
    onError: () => void showToast({ kind: "error", content: "Failed to update the status" }),
  });
  return (
    <InlineSelect<RoutingStatus>
      value={row.status}
      onSave={(status) => mutate({ data: { agent_id: getAgentId(row.account), status } })}
      renderPicker={({ value, onChange, pickerProps }) => (
        <KeyPicker
          {...pickerProps}
          ariaLabel={`Status of ${row.name}`}
          options={STATUS_OPTIONS}
          selectedKey={value}
          searchMode="never"
          placement="bottom-start"
          floatingStrategy="fixed"
          hideClearButton
          onChange={(key) => onChange(key as RoutingStatus)}
          footerItem={{
            leftNode: <Icon source={Logout} size="small" />,
            children: "Log out",
            onClick: onLogout,
          }}
        />
      )}
    >
      <RoutingStatusLabel status={row.status} />
    </InlineSelect>
  );
}

/**
 * `isSelf` changes only the wording; the same call logs out the viewer or a teammate. Its promise
 * is returned to the confirm dialog, which holds the text for a failure.
 */
function LogOutTeammateModal({ row, isSelf, onClose }: { row: AccountRow; isSelf: boolean; onClose: () => void }) {
  const { mutateAsync: logOut } = useLogOutAgent();
  return (
    <ConfirmModal
      icon={Logout}
      title={isSelf ? "Log out?" : "Log out teammate?"}
      confirmLabel="Log out"
      errorMessage="Failed to log out the teammate."
      onConfirm={() => logOut(getAgentId(row.account))}
      onClose={onClose}
    >
      {isSelf ? "You" : <b>{row.name}</b>} will be logged out from all devices.
    </ConfirmModal>
  );
}
