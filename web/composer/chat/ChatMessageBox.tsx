/*
 * Draws the message box of one chat. Data about the chat, its channel, the editor mode, a running
 * refinement and queued forms is read through hooks, reduced to flags and texts, and handed to the
 * frame and its toolbar. The frame's editor is the one that all chats share, so the text field
 * itself survives a change of chat. The plugins and the toolbar's button slots are each wrapped in
 * `ChatScope`, which remounts them per chat and throws unless a `ChatEditor` is above.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useMemo } from "react";
import { type ChatSummary, ChatType } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { focusAtOnce } from "../editor/editor-text";
import { useEditorTextSnapshot } from "../editor/use-editor-text-snapshot";
import { InlineRefinementLabel } from "../refinement/InlineRefinementLabel";
import { findRefinementOption, INLINE_REFINEMENT_PLACEHOLDERS } from "../refinement/refinement-options";
import { MessageBoxToolbar } from "../toolbar/MessageBoxToolbar";
import { ChatToolbarActions } from "./actions/ChatToolbarActions";
import { ChatScope } from "./ChatEditor";
import { ChatMessageBoxPlugins } from "./ChatMessageBoxPlugins";
import { QueuedFormTiles } from "./forms/QueuedFormTiles";
import { usePendingForms } from "./forms/use-pending-forms";
import { MessageBoxFrame } from "./MessageBoxFrame";
import { ChatSendButton } from "./sending/ChatSendButton";
import { useChatChannelRules } from "./use-chat-channel-rules";
import { useChatEditorMode } from "./use-chat-editor-mode";
import { useComposerCleanUp } from "./use-composer-clean-up";

interface ChatMessageBoxProps {
  chatId: string;
  threadId: string;
  /**
   * Called when the editor gains the focus; the frame also reports its loss, which is dropped
   * here.
   */
  onFocus: () => void;
}

/**
 * The frame also gives the first entry to assistive technology as the field's description, so it
 * has to make sense alone.
 */
const NOTE_PLACEHOLDERS = ["Write a note that only your team sees", "Write a note", "Note"] as const;

const getMessagePlaceholders = (customerName: string) =>
  [
    `Write a message to ${customerName}. Type / for actions, # for canned responses`,
    `Write a message to ${customerName}`,
    "Write a message",
    "Message",
  ] as const;

/**
 * Only a supervised chat that is no longer live counts here. A chat of another type that isn't
 * live yields false, so its box stays usable.
 */
const describeChat = (summary: ChatSummary) => ({
  customerName: getCustomerName(summary),
  hasSupervisedChatEnded: !isLive(summary) && getChatType(summary) === ChatType.Supervised,
});

/** Where an agent answers the customer of a chat, or leaves a note for the team. */
export function ChatMessageBox({ chatId, threadId, onFocus }: ChatMessageBoxProps) {
  const [editor] = useLexicalComposerContext();
  // The defaults apply while there is no summary: the placeholder says "the customer" and the box
  // isn't blocked.
  const { customerName = "the customer", hasSupervisedChatEnded = false } =
    chatSummaryQuery.useSelection(chatId, describeChat).data ?? {};
  const { mode, setMode, isModeFixed, isInternalNote } = useChatEditorMode(chatId, threadId);
  const { maxLength, noteOnlyChannelName } = useChatChannelRules(chatId);
  // True from the limit itself, not only beyond it: with a limit of 100, 99 characters give false
  // and 100 give true. Null means that the channel has no limit, so the warning stays away.
  const isAtLimit = useEditorTextSnapshot(editor, (text) => maxLength !== null && text.length >= maxLength);
  const refinement = useInboxChatsStore((state) => state.getAiRefinementState(threadId));
  const { pendingForms, removePendingForm } = usePendingForms(chatId, threadId);
  useComposerCleanUp(chatId);

  // Goes to both the frame, which makes the shared editor read-only, and the toolbar, so that text
  // and buttons are blocked together.
  const disabled = refinement.loading || hasSupervisedChatEnded;
  const messagePlaceholders = useMemo(() => getMessagePlaceholders(customerName), [customerName]);
  // An inline refinement option outranks both sets of placeholders, for messages and notes alike,
  // and puts its label in front of the text.
  const inlineOption = findRefinementOption(refinement.inlineOption);
  const placeholders = isInternalNote ? NOTE_PLACEHOLDERS : messagePlaceholders;
  // Spread into every scoped child, so that plugins, actions and send button agree on chat, thread
  // and mode.
  const chat = { chatId, threadId, isNote: isInternalNote };

  // Loading wins over success if the refinement state has both. Queued forms show only in message
  // mode; switching to a note hides their tiles without removing the forms.
  return (
    <MessageBoxFrame
      isInternalNote={isInternalNote}
      disabled={disabled}
      refinementState={refinement.loading ? "loading" : refinement.success ? "success" : undefined}
      placeholders={inlineOption ? INLINE_REFINEMENT_PLACEHOLDERS : placeholders}
      editorPrefix={inlineOption && <InlineRefinementLabel option={inlineOption} />}
      warningMessage={isAtLimit ? "You've reached the maximum message length." : undefined}
      onFocusChange={(isFocused) => isFocused && onFocus()}
      extraAttachments={
        !isInternalNote && pendingForms.length > 0
          ? (isTooltipDisabled) => (
              <QueuedFormTiles
                forms={pendingForms}
                isTooltipDisabled={isTooltipDisabled}
                onRemove={removePendingForm}
              />
            )
          : undefined
      }
      plugins={
        <ChatScope>
          <ChatMessageBoxPlugins {...chat} />
        </ChatScope>
      }
      toolbar={
        <MessageBoxToolbar
          aria-label="Message box toolbar"
          editor={{ conversationId: chatId, focus: () => focusAtOnce(editor) }}
          editorMode={mode}
          setEditorMode={setMode}
          isMessageModeDisabled={isModeFixed}
          editorModeTooltipText={noteOnlyChannelName && `${noteOnlyChannelName} chats allow internal notes only`}
          disabled={disabled}
          middleButtons={
            <ChatScope>
              <ChatToolbarActions {...chat} />
            </ChatScope>
          }
          rightButtons={
            <ChatScope>
              <ChatSendButton {...chat} />
            </ChatScope>
          }
        />
      }
    />
  );
}
