import { useState } from "react";
import { showNotSent } from "@/composer/toolbar/show-not-sent";
import { logError } from "@/foundation/observability/log-error";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { showSendFailure, useAbandonedReplies } from "./reply-delivery";
import type { TicketSendRequest } from "./ticket-composer-context";

/** Clears the document at once. Resolves to false if the message has come back into it with an earlier one. */
export type SendReply = (request: TicketSendRequest) => Promise<boolean>;

interface TicketSendOptions {
  replyKey: string;
  isPrivate: boolean;
  isEmpty: boolean;
  /** Whether the message isn't ready yet, as while a file is uploading. */
  isBusy: boolean;
  onSend?: SendReply;
}

export function useTicketSend({ replyKey, isPrivate, isEmpty, isBusy, onSend }: TicketSendOptions) {
  useAbandonedReplies(replyKey);
  const [sentCount, setSentCount] = useState(0);

  async function send(request: TicketSendRequest): Promise<void> {
    if (!onSend) return;
    if (isBusy) return showNotSent();
    if (isEmpty) return;
    try {
      const delivery = onSend(request);
      setSentCount((count) => count + 1);
      await delivery;
    } catch (error) {
      logError("Error in handleSendMessage:", error);
      showSendFailure(replyKey);
    }
  }

  const sendPrivateMessage = () => void send({ isPrivate: true });
  const sendMessageWithStatus = (status: TicketStatus) => void send({ isPrivate: false, status });
  return {
    sentCount,
    sendPrivateMessage,
    sendMessageWithStatus,
    sendMessageWithCurrentMode: isPrivate ? sendPrivateMessage : sendMessageWithStatus,
  };
}
