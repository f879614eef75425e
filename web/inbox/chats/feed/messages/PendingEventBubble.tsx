/*
 * Shows a message that isn't yet part of the thread, from its entry in the inbox store. A pending
 * entry has a "Sending..." footer and a timer that turns it into a failed one; a failed entry has
 * an error footer, which may offer a retry. Both ways out of a state go through the store, and the
 * new status comes back as a prop.
 */
import { useEffect } from "react";
import { MessageBubble } from "@/conversation/MessageBubble";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { noop } from "@/foundation/async/noop";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ChatType, EventVisibility } from "@/services/agent-chat/chat.types";
import { retryPendingEvent } from "@/services/agent-chat/sending/deliver-pending-event";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useThreadContext } from "../thread-context";
import { MessageText } from "./MessageText";
import styles from "./PendingEventBubble.module.css";

/** Longer than any send takes: the entry is from another tab that was closed while sending. */
const ABANDONED_AFTER = 25_000;

/** A message that is being sent or has failed to send. */
export function PendingEventBubble({ event }: { event: PendingEvent }) {
  const { id, payload, status } = event;
  const { chatId, threadId } = useThreadContext();

  // The count starts when the bubble mounts or its status turns to pending, not when the message
  // was written, so a retry gets the full time again. Leaving the pending state or unmounting
  // clears the timer; without that, a late one could overwrite a newer status.
  useEffect(() => {
    if (status !== "pending") return;
    // Only the status in the store changes here; a send that is still under way isn't cancelled.
    const giveUp = () => useInboxChatsStore.getState().updatePendingEvent(chatId, threadId, id, { status: "error" });
    const timer = setTimeout(giveUp, ABANDONED_AFTER);
    return () => clearTimeout(timer);
  }, [chatId, threadId, id, status]);

  return (
    <MessageBubble
      kind={payload.visibility === EventVisibility.Agents ? "internal" : "agent"}
      className={status === "error" ? styles["pending-event__bubble"] : undefined}
      footer={status === "pending" ? "Sending..." : <FailedEventFooter event={event} />}
    >
      <MessageText text={payload.text} formatting={payload.formatting} />
    </MessageBubble>
  );
}

/**
 * Retrying needs an active thread, the agent's own chat and a connection. The context and the
 * connection are read by hooks, so the button comes and goes as they change while the error stays.
 */
function FailedEventFooter({ event }: { event: PendingEvent }) {
  const { threadId, isThreadActive, chatType } = useThreadContext();
  const isOnline = useConnectivityStatus().throttledConnectionStatus === ConnectionStatus.Online;
  return (
    <span className={styles.footer}>
      <span className={styles["pending-event__error-status"]}>
        <Icon source={AlertCircle} size="small" />
        Not sent
      </span>
      {isThreadActive && chatType === ChatType.My && isOnline && (
        <Button
          kind="link"
          size="2xs"
          className={styles["pending-event__try-again-button"]}
          onClick={() => {
            // A repeated failure is shown by the entry itself.
            retryPendingEvent(threadId, event).catch(noop);
          }}
        >
          Try again
        </Button>
      )}
    </span>
  );
}
