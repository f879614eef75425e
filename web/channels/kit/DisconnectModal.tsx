/*
 * Asks for confirmation before a disconnect and tracks how it ended. `onDisconnect` runs only once
 * the user confirms, and its promise goes through `tracked`, which rethrows, so `ConfirmModal`
 * gets the failure too and can show `errorMessage`.
 */
import type { ReactNode } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { useTrackedAction } from "./use-tracked-action";

interface DisconnectModalProps {
  channel: ChatChannel;
  title: string;
  action?: "disconnect" | "disconnect_account";
  onDisconnect: () => Promise<unknown>;
  successMessage?: string;
  errorMessage: string;
  onClose: () => void;
  children: ReactNode;
}

export function DisconnectModal({ channel, action = "disconnect", onDisconnect, ...modal }: DisconnectModalProps) {
  const tracked = useTrackedAction(channel);
  return (
    <ConfirmModal
      {...modal}
      kind="destructive"
      confirmLabel="Disconnect"
      onConfirm={() => tracked(action, onDisconnect())}
    />
  );
}
