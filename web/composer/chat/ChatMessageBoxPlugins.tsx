/*
 * Mounts the plugins that work on one chat's editor. Each mount belongs to a single visit, because
 * `ChatScope` remounts its children when the chat changes, and effects clean up with it. Two
 * plugins are conditional: the length limit needs a channel that has one, and formatting needs its
 * environment flag. Text from widgets arrives through a store, which acts as a mailbox that is
 * emptied on reading.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useWidgetsStore } from "@/stores/widgets";
import { appendText, focusAtOnce } from "../editor/editor-text";
import { MaxLengthPlugin } from "../editor/MaxLengthPlugin";
import { TextTrimPlugin } from "../editor/TextTrimPlugin";
import { ActionPickerPlugin } from "./actions/ActionPickerPlugin";
import { CannedResponsesPlugin } from "./canned-responses/CannedResponsesPlugin";
import { EmojiInlinePickerPlugin, EmojiPickerPlugin } from "./emoji/EmojiPlugins";
import { RefinementPlugins } from "./refinement/RefinementPlugins";
import { TypingPlugin } from "./TypingPlugin";
import { isFormattingAllowed, useChatChannelRules } from "./use-chat-channel-rules";

/**
 * The import runs when the component is first rendered, so it isn't triggered from here while the
 * flag is off.
 */
const TextFormattingPlugin = lazyWithRetry(
  async () => (await import("./formatting/TextFormattingPlugin")).TextFormattingPlugin,
);

/** Appends the text that an application's widget sends. */
function WidgetEventPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(() => {
    // A message that is waiting already was meant for another chat.
    useWidgetsStore.getState().clearMessageBoxMessage();
    // Subscribed only after the clearing above, so that this change doesn't reach the listener.
    return useWidgetsStore.subscribe(({ messageBoxMessage, clearMessageBoxMessage }) => {
      // The listener runs on any change of the store, including the clearing below. Null ends
      // those calls early.
      if (messageBoxMessage === null) return;
      // Cleared before the text is used: a store change while appending would otherwise find the
      // same message and append it twice.
      clearMessageBoxMessage();
      appendText(editor, messageBoxMessage);
      // The press was in the application's frame, from which the editor's update alone doesn't take the focus.
      if (!isTypingTarget(document.activeElement)) focusAtOnce(editor);
    });
  }, [editor]);
  return null;
}

interface ChatMessageBoxPluginsProps {
  chatId: string;
  threadId: string;
  isNote: boolean;
}

/** Must be inside `ChatScope`. */
export function ChatMessageBoxPlugins(props: ChatMessageBoxPluginsProps) {
  const { chatId, threadId, isNote } = props;
  // Null stands for a channel without a limit, so the check is against null and not for a falsy
  // value.
  const { maxLength } = useChatChannelRules(chatId);
  const hasRichText = useEnvironmentFlag(EnvironmentFlag.ChatsRichText);
  // The two formatting flags differ on purpose in a note: `isFormattingEnabled` follows the
  // current mode, while `isInlineToolbarEnabled` asks as if for a message and so stays the same
  // when the agent switches modes.
  return (
    <>
      <TypingPlugin chatId={chatId} threadId={threadId} isInternalNote={isNote} />
      <RefinementPlugins threadId={threadId} isNote={isNote} />
      <CannedResponsesPlugin chatId={chatId} />
      <ActionPickerPlugin {...props} />
      <EmojiPickerPlugin />
      {maxLength !== null && <MaxLengthPlugin maxLength={maxLength} />}
      <WidgetEventPlugin />
      <TextTrimPlugin />
      <EmojiInlinePickerPlugin />
      {hasRichText && (
        <ContentBoundary>
          <TextFormattingPlugin
            threadId={threadId}
            isNote={isNote}
            isFormattingEnabled={isFormattingAllowed(chatId, isNote)}
            isInlineToolbarEnabled={isFormattingAllowed(chatId, false)}
          />
        </ContentBoundary>
      )}
    </>
  );
}
