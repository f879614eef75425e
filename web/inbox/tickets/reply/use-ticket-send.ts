/*
 * Puts the composer's send actions behind one guarded call of `onSend`. Every sender goes through
 * `send`, which gives up while a send for the same `replyKey` is running or the message isn't
 * ready, tidies the document, and counts a send only if `onSend` resolves to true. The editor
 * comes from context, so the hook has to run inside the composer's `Slate`.
 */
import { useState } from "react";
import { useSlateStatic } from "slate-react";
import { isDocumentEmpty } from "@/composer/ticket/signature-block";
import { removeRunningCommand } from "@/composer/ticket/use-action-picker-trigger";
import { removeUnusedTrigger } from "@/composer/ticket/with-canned-responses";
import { showNotSent } from "@/composer/toolbar/show-not-sent";
import { logError } from "@/foundation/observability/log-error";
import type { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { showSendFailure, useIsSending } from "./reply-delivery";
import type { TicketSendRequest } from "./ticket-composer-context";

/** Clears the document after a success. Returns false if another tab is sending it. */
export type SendReply = (request: TicketSendRequest) => Promise<boolean>;

interface TicketSendOptions {
  replyKey: string;
  isPrivate: boolean;
  hasFiles: boolean;
  /** Whether the message isn't ready yet, as while a file is uploading. */
  isBusy: boolean;
  onSend?: SendReply;
}

export function useTicketSend({ replyKey, isPrivate, hasFiles, isBusy, onSend }: TicketSendOptions) {
  const editor = useSlateStatic();
  const isSending = useIsSending(replyKey);
  const [sentCount, setSentCount] = useState(0);

  async function send(request: TicketSendRequest): Promise<void> {
    if (!onSend || isSending) return;
    if (isBusy) return showNotSent();
    // Both removals come before the check for emptiness, so that the check and `onSend` see the
    // document they leave behind.
    removeUnusedTrigger(editor);
    removeRunningCommand(editor);
    if (isDocumentEmpty(editor.children) && !hasFiles) return;
    try {
      // A false result changes nothing here; a rejection is logged and shown.
      if (await onSend(request)) setSentCount((count) => count + 1);
    } catch (error) {
      logError("Error in handleSendMessage:", error);
      showSendFailure(replyKey);
    }
  }

  // Takes no status: as `sendMessageWithCurrentMode` it drops the one a caller passes.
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
