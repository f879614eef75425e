import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { lazy, useEffect } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useWidgetsStore } from "@/stores/widgets";
import { appendText } from "../editor/editor-text";
import { MaxLengthPlugin } from "../editor/MaxLengthPlugin";
import { TextTrimPlugin } from "../editor/TextTrimPlugin";
import { ActionPickerPlugin } from "./actions/ActionPickerPlugin";
import { CannedResponsesPlugin } from "./canned-responses/CannedResponsesPlugin";
import { EmojiInlinePickerPlugin, EmojiPickerPlugin } from "./emoji/EmojiPlugins";
import { TypingPlugin } from "./TypingPlugin";
import { isFormattingAllowed, useChatChannelRules } from "./use-chat-channel-rules";

const TextFormattingPlugin = lazy(async () => ({
  default: (await import("./formatting/TextFormattingPlugin")).TextFormattingPlugin,
}));

/** How long the box shows that an AI text has arrived. */
const REFINEMENT_SUCCESS_DURATION = 2000;

/** Appends the text that an application's widget sends. */
function WidgetEventPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(() => {
    // A message that is waiting already was meant for another chat.
    useWidgetsStore.getState().clearMessageBoxMessage();
    return useWidgetsStore.subscribe(({ messageBoxMessage, clearMessageBoxMessage }) => {
      if (messageBoxMessage === null) return;
      clearMessageBoxMessage();
      appendText(editor, messageBoxMessage);
    });
  }, [editor]);
  return null;
}

/** Ends the success state of a refinement after a while, or as soon as the text changes. */
function RefinementSuccessPlugin({ threadId }: { threadId: string }) {
  const [editor] = useLexicalComposerContext();
  const isSuccess = useInboxChatsStore((state) => state.getAiRefinementState(threadId).success);
  useEffect(() => {
    if (!isSuccess) return;
    const end = () => useInboxChatsStore.getState().setAiRefinementState(threadId, { success: false });
    const timer = setTimeout(end, REFINEMENT_SUCCESS_DURATION);
    // Reading commits the pending update that holds the refined text, which must not count as a change.
    editor.read(() => {});
    const stopListening = editor.registerTextContentListener(end);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [editor, threadId, isSuccess]);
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
  const { maxLength } = useChatChannelRules(chatId);
  const hasRichText = useEnvironmentFlag(EnvironmentFlag.ChatsRichText);
  return (
    <>
      <TypingPlugin chatId={chatId} threadId={threadId} isInternalNote={isNote} />
      <RefinementSuccessPlugin threadId={threadId} />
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
            isFormattingEnabled={isFormattingAllowed(chatId, isNote)}
            isInlineToolbarEnabled={isFormattingAllowed(chatId, false)}
          />
        </ContentBoundary>
      )}
    </>
  );
}
