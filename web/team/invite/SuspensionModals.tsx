/*
 * Confirms blocking a teammate's access to Quintaro, or giving it back. Both modals take the same
 * props and hand the agent's id and the account's id to their mutation, and differ in the mutation
 * and the texts.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { LockBlack } from "@/icons/lib/LockBlack";
import { LockOpen } from "@/icons/lib/LockOpen";
import type { Account } from "@/services/accounts/accounts.types";
import { useSuspendAgent, useUnsuspendAgent } from "@/services/configuration/agents/agents.access";
import { getAgentId, getDisplayName } from "../roles/teammate-identity";

interface SuspensionModalProps {
  account: Account;
  onClose: () => void;
}

/**
 * Uses mutateAsync and returns its promise, so that a failure reaches the confirm modal. A plain
 * mutate would return at once and keep the rejection to itself.
 */
export function SuspendTeammateModal({ account, onClose }: SuspensionModalProps) {
  const { mutateAsync: suspend } = useSuspendAgent();
  return (
    <ConfirmModal
      icon={LockBlack}
      title={`Suspend ${getDisplayName(account)}`}
      confirmLabel="Suspend"
      successMessage="Teammate suspended."
      errorMessage="Teammate suspend failed."
      onConfirm={() => suspend({ id: getAgentId(account), accountId: account.account_id })}
      onClose={onClose}
    >
      This will block teammate's access to Quintaro. They won't be able to log back in unless unsuspended.
    </ConfirmModal>
  );
}

/**
 * Mirrors the suspension with the opposite mutation, so a change to the ids that one sends most
 * likely belongs in both.
 */
export function UnsuspendTeammateModal({ account, onClose }: SuspensionModalProps) {
  const { mutateAsync: unsuspend } = useUnsuspendAgent();
  return (
    <ConfirmModal
      icon={LockOpen}
      title={`Unsuspend ${getDisplayName(account)}`}
      confirmLabel="Unsuspend"
      successMessage="Teammate unsuspended."
      errorMessage="Teammate unsuspend failed."
      onConfirm={() => unsuspend({ id: getAgentId(account), accountId: account.account_id })}
      onClose={onClose}
    >
      Teammate will regain access to Quintaro.
    </ConfirmModal>
  );
}
