/*
 * Turns typing in the editor into two signals: an indicator through the realtime hook and a
 * throttled text preview for supervisors. The typing listener decides when to call the callbacks
 * given to it here. A single effect ties both to one chat, thread and mode, and restarts when any
 * of them changes.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { throttle } from "es-toolkit";
import { useEffect, useEffectEvent } from "react";
import { logError } from "@/foundation/observability/log-error";
import { useLatest } from "@/foundation/react/use-latest";
import { isCurrentAgent } from "@/services/accounts/is-current-agent";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSupervisor } from "@/services/agent-chat/chats/chat-users";
import { sendSneakPeekMulticast } from "@/services/agent-chat/sending/chat-events.send";
import { readThread } from "@/services/agent-chat/threads/threads";
import { useTypingIndicator } from "@/services/realtime/use-typing-indicator";
import { registerTypingListener } from "./typing-listener";

interface TypingPluginProps {
  chatId: string;
  threadId: string;
  isInternalNote: boolean;
}

/**
 * In milliseconds. During a burst of keys the first text goes out at once and the latest one
 * follows, while those in between are dropped.
 */
const SNEAK_PEEK_INTERVAL = 1000;

/**
 * Leaves out the current agent, who may be a supervisor too. A chat without a loaded summary gives
 * an empty list, and then no preview is sent.
 */
function getSupervisorIds(chatId: string): string[] {
  const users = chatSummaryQuery.read(chatId)?.users ?? [];
  return users.filter((user) => isSupervisor(user) && !isCurrentAgent(user.id)).map((user) => user.id);
}

/** Sends the typing indicator to the customer and a preview to supervisors. Notes send neither. */
export function TypingPlugin({ chatId, threadId, isInternalNote }: TypingPluginProps) {
  const [editor] = useLexicalComposerContext();
  const indicator = useTypingIndicator(chatId);
  // An effect event calls the indicator of the latest render without being a dependency, so a new
  // indicator object doesn't restart the listener.
  const startTyping = useEffectEvent(() => void indicator.startTyping());
  const stopTyping = useEffectEvent(() => void indicator.stopTyping());
  // The cleanup below belongs to an older render, in which `isInternalNote` was false. Only this
  // ref tells it that the mode has since changed.
  const isNote = useLatest(isInternalNote);

  useEffect(() => {
    if (isInternalNote) return;
    const showText = throttle((message: string) => {
      const recipients = getSupervisorIds(chatId);
      if (recipients.length === 0) return;
      sendSneakPeekMulticast({ threadId, isTyping: true, message, recipients }).catch((error: unknown) =>
        logError("Supervisors can't see what is typed", error, {
          extra: { threadId, action: "throttledSendMulticast" },
        }),
      );
    }, SNEAK_PEEK_INTERVAL);
    const stopListening = registerTypingListener(editor, {
      isThreadActive: () => readThread(chatId, threadId)?.active === true,
      startTyping: () => startTyping(),
      stopTyping: () => stopTyping(),
      showText,
    });
    // Listening stops first, so that no later text can replace the final one. Turning into a note
    // sends an empty preview; otherwise a pending preview is dropped.
    return () => {
      stopListening();
      // What has become a note isn't a message that somebody is typing.
      if (isNote.current) showText("");
      else showText.cancel();
    };
  }, [editor, chatId, threadId, isInternalNote, isNote]);

  return null;
}
