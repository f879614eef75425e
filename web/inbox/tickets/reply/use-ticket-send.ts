import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { setSending, useReplyActivity } from "./reply-activity";
import type { TicketSendRequest } from "./ticket-composer-context";

interface TicketSendOptions {
  replyKey: string;
  isPrivate: boolean;
  disabled: boolean;
  /** Leaves only the message's own files in its transaction. */
  cleanUp: () => Promise<void>;
  onSend?: (request: TicketSendRequest) => Promise<unknown>;
}

export function useTicketSend({ replyKey, isPrivate, disabled, cleanUp, onSend }: TicketSendOptions) {
  const isSending = useReplyActivity((state) => replyKey in state.sending);
  const [sentCount, setSentCount] = useState(0);

  async function send(request: TicketSendRequest): Promise<void> {
    if (!onSend || disabled || replyKey in useReplyActivity.getState().sending) return;
    setSending(replyKey, true);
    try {
      await cleanUp();
      await onSend(request);
      setSentCount((count) => count + 1);
    } catch (error) {
      logError("Error in handleSendMessage:", error);
      showToast({ kind: "error", content: "Message could not be sent." });
    } finally {
      setSending(replyKey, false);
    }
  }

  const sendPrivateMessage = () => void send({ isPrivate: true });
  const sendMessageWithStatus = (status: TicketStatus) => void send({ isPrivate: false, status });
  return {
    isSending,
    sentCount,
    sendPrivateMessage,
    sendMessageWithStatus,
    sendMessageWithCurrentMode: isPrivate ? sendPrivateMessage : sendMessageWithStatus,
  };
}
