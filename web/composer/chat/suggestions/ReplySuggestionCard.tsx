/*
 * Shows an AI reply and puts it into the editor by click or by Ctrl/Cmd+Enter, or dismisses it by
 * button or Escape. The text on the card is the text that is inserted. Inserting doesn't send: the
 * reply joins the draft and is reported as used, with a flag that tells the shortcut from the
 * click.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { COMMAND_PRIORITY_HIGH, COMMAND_PRIORITY_LOW, KEY_ENTER_COMMAND, KEY_ESCAPE_COMMAND } from "lexical";
import { useEffect, useEffectEvent } from "react";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { isSampleChatId, trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import type { ReplySuggestion } from "@/stores/reply-suggestions";
import { isEditorMenuOpen } from "../../editor/editor-menus";
import { appendText } from "../../editor/editor-text";
import { SuggestionCard } from "../../reply-suggestions/SuggestionCard";
import { claimsUseShortcut, isSuggestionReady } from "../../reply-suggestions/suggestion-flow";
import { splitTextByLinks } from "../../reply-suggestions/text-links";
import { toMessageText } from "../to-message-text";
import { chatSuggestions, requestChatSuggestion } from "./chat-reply-suggestions";
import styles from "./suggestions.module.css";

/**
 * Segments without a URL stay plain strings, so React escapes them and markup in a reply shows as
 * text.
 */
function ReplySuggestionText({ text }: { text: string }) {
  return splitTextByLinks(text).map((segment, index) =>
    segment.url ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: the segments of a text never move.
      <a key={index} href={segment.url} target="_blank" rel="noopener noreferrer">
        {segment.text}
      </a>
    ) : (
      segment.text
    ),
  );
}

interface ReplySuggestionCardProps {
  chatId: string;
  threadId: string;
  suggestion: ReplySuggestion<string>;
}

export function ReplySuggestionCard({ chatId, threadId, suggestion }: ReplySuggestionCardProps) {
  const [editor] = useLexicalComposerContext();
  const text = toMessageText(suggestion.response);

  function insert(isShortcut: boolean): void {
    // Guards both ways in. A suggestion that isn't ready or a read-only editor leaves the text,
    // the refinement state and the usage report untouched.
    if (!isSuggestionReady(suggestion) || !editor.isEditable()) return;
    appendText(editor, text);
    useInboxChatsStore.getState().setAiRefinementState(threadId, { success: true });
    chatSuggestions.markUsed(chatId, text, isShortcut);
  }

  function close(): void {
    chatSuggestions.close(chatId);
    editor.focus();
  }

  // The effect below registers its handlers once per editor. Effect events let those handlers see
  // the current suggestion and text instead of the ones from the first render.
  const insertByKey = useEffectEvent(() => insert(true));
  const onEnter = useEffectEvent((event: KeyboardEvent | null): boolean => {
    // Plain Enter is passed on and reaches the send button's handler, which has a lower priority.
    // So does Ctrl+Enter when the suggestion doesn't claim it.
    if ((!event?.ctrlKey && !event?.metaKey) || !claimsUseShortcut(suggestion)) return false;
    event.preventDefault();
    // Lexical runs command handlers inside an editor update. The microtask puts the insertion
    // after that update.
    queueMicrotask(() => insertByKey());
    return true;
  });
  const onEscape = useEffectEvent((): boolean => {
    // With a menu open, Escape is left to the menu, so one press doesn't close both.
    if (isEditorMenuOpen(editor)) return false;
    close();
    return true;
  });
  useEffect(
    () =>
      mergeRegister(
        editor.registerCommand(KEY_ENTER_COMMAND, (event) => onEnter(event), COMMAND_PRIORITY_HIGH),
        editor.registerCommand(KEY_ESCAPE_COMMAND, () => onEscape(), COMMAND_PRIORITY_LOW),
      ),
    [editor],
  );

  return (
    <div className={styles.area}>
      <SuggestionCard
        location="inbox"
        suggestion={suggestion}
        onUse={() => insert(false)}
        onClose={close}
        onRetry={() => {
          // Clicking the retry button moves the focus to the card, so it is handed back to the
          // editor.
          editor.focus();
          requestChatSuggestion(chatId, AnalyticsPlacement.POPOVER);
        }}
        onAddSource={() => trackSampleChatStep(isSampleChatId(chatId), "add_source_button_clicked")}
        onSourceClick={chatSuggestions.trackSourceOpened}
      >
        <ReplySuggestionText text={text} />
      </SuggestionCard>
    </div>
  );
}
