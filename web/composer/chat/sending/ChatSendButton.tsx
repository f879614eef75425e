/*
 * Folds the state of the editor, uploads, toolbar, connection and running send into one blocked
 * flag, which governs both the button and Enter in the editor. Both paths end in the same `send`.
 * It and the key handler read the newest state through `latest`, so the command isn't registered
 * again whenever that state changes.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import {
  $getSelection,
  $isRangeSelection,
  COMMAND_PRIORITY_LOW,
  INSERT_LINE_BREAK_COMMAND,
  KEY_ENTER_COMMAND,
} from "lexical";
import { useCallback, useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { useConnectivityStatus } from "@/services/realtime/use-connectivity-status";
import { useIsRtmInTrouble } from "@/services/realtime/use-realtime-availability";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useFileUpload } from "../../attachments/file-upload-context";
import { isEditorMenuOpen } from "../../editor/editor-menus";
import { getEditorText } from "../../editor/editor-text";
import { useEditorTextSnapshot } from "../../editor/use-editor-text-snapshot";
import { isBlankOrCommand, useIsEditorEmpty } from "../../editor/use-is-editor-empty";
import { SendButton } from "../../toolbar/SendButton";
import { showNotSent } from "../../toolbar/show-not-sent";
import { useToolbarDisabled } from "../../toolbar/toolbar-context";
import { removeUnusedTrigger } from "../canned-responses/canned-response-trigger";
import { useSendChatMessage } from "./use-send-chat-message";

interface ChatSendButtonProps {
  chatId: string;
  threadId: string;
  isNote: boolean;
}

/** Sends by click and by Enter. */
export function ChatSendButton({ chatId, threadId, isNote }: ChatSendButtonProps) {
  const [editor] = useLexicalComposerContext();
  const visibility = isNote ? EventVisibility.Agents : EventVisibility.All;
  const { sendMessage, isSending, hasForms } = useSendChatMessage(editor, chatId, threadId, visibility);
  // Queued forms count as content, so they can go out without text. For a note `hasForms` is
  // false, so forms alone don't enable the button there.
  const isEmpty = useIsEditorEmpty(editor) && !hasForms;
  const isRefiningInline = useInboxChatsStore((state) => state.getAiRefinementState(threadId).inlineOption !== null);
  const { isUploading } = useFileUpload();
  const toolbar = useToolbarDisabled();
  const isOnline = useConnectivityStatus().throttledConnectionStatus === ConnectionStatus.Online;
  const isInTrouble = useIsRtmInTrouble();
  // The next text may follow at once. It waits for its turn.
  const isAlreadySending = useEditorTextSnapshot(editor, isBlankOrCommand) && isSending;
  // While a send runs, its files and forms may still be attached. Without new text, a second send
  // would take them again, which `isAlreadySending` prevents.
  const isBlocked =
    isEmpty || isUploading || toolbar.disabled || !isOnline || isInTrouble || isAlreadySending || isRefiningInline;

  const latest = useLatest({ isBlocked, hasContent: !isEmpty && !isSending, sendMessage });
  const send = useCallback(() => {
    if (!latest.current.isBlocked) void latest.current.sendMessage();
  }, [latest]);

  useEffect(
    () =>
      editor.registerCommand(
        KEY_ENTER_COMMAND,
        (event) => {
          // Comes before every branch, so the browser's own line break can't slip in when the send
          // is blocked.
          event?.preventDefault();
          // An open menu takes Enter before the editor sees it. One that is still loading must not let it through.
          if (isEditorMenuOpen(editor) && !event?.shiftKey) return true;
          const { isBlocked, hasContent } = latest.current;
          if (isBlocked) {
            // `hasContent` is false during a send, so the text is checked too: "hi" typed
            // meanwhile and then blocked still gets the notice, while a repeated Enter on an empty
            // editor stays silent.
            if (!event?.shiftKey && (hasContent || getEditorText(editor).trim())) showNotSent();
          } else if ($isRangeSelection($getSelection())) {
            if (event?.shiftKey) editor.dispatchCommand(INSERT_LINE_BREAK_COMMAND, false);
            else send();
          }
          // Marks the command as handled, so that Lexical's default Enter handler doesn't also
          // insert a paragraph.
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
    [editor, latest, send],
  );

  return (
    <SendButton
      disabled={isBlocked}
      onClick={() => {
        // Has to come before `send`, because `sendMessage` reads the editor's text as soon as it
        // starts.
        removeUnusedTrigger(editor);
        send();
      }}
    />
  );
}
