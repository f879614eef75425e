/*
 * Decides which of two offers stands above the editor and when a key press may request an AI
 * reply. The suggestion in the store drives both: once there is one, its card appears, the canned
 * responses are hidden and the key is released. The sample chat counts as having both features,
 * whatever the settings say.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { COMMAND_PRIORITY_LOW, KEY_DOWN_COMMAND } from "lexical";
import { useEffect } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { isSampleChatId } from "@/services/analytics/chats/track-sample-chat-step";
import { useGetReplySuggestionsAgent } from "@/services/copilot/internal-agents";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useChatReplySuggestionsStore } from "@/stores/reply-suggestions";
import { getEditorText } from "../../editor/editor-text";
import { isSuggestionKey } from "../../reply-suggestions/reply-suggestion-action";
import { runOnDemand } from "../run-on-demand";
import { useChatEditorMode } from "../use-chat-editor-mode";

/**
 * Both components are imported when they are first rendered, so a chat that shows neither doesn't
 * load them.
 */
const ReplySuggestionCard = lazyWithRetry(async () => (await import("./ReplySuggestionCard")).ReplySuggestionCard);
const SuggestedResponses = lazyWithRetry(async () => (await import("./SuggestedResponses")).SuggestedResponses);

/** What is offered above the message box: an AI reply, or else canned responses. Must be inside `ChatScope`. */
export function ChatSuggestions({ chatId, threadId }: { chatId: string; threadId: string }) {
  const [editor] = useLexicalComposerContext();
  const suggestion = useChatReplySuggestionsStore((state) => state.suggestions[chatId]);
  const isSample = isSampleChatId(chatId);
  const showsResponses = useInboxChatsStore((state) => state.showEventCannedResponses) || isSample;
  const isRefiningInline = useInboxChatsStore((state) => state.getAiRefinementState(threadId).inlineOption !== null);
  const { isInternalNote } = useChatEditorMode(chatId, threadId);
  const hasAgent = useGetReplySuggestionsAgent() !== undefined || isSample;
  // The key is taken only while a request makes sense: not for a note, during inline refinement or
  // when a suggestion is already there.
  const takesKey = hasAgent && !suggestion && !isInternalNote && !isRefiningInline;

  useEffect(() => {
    if (!takesKey) return;
    function onKeyDown(event: KeyboardEvent): boolean {
      // Returning false leaves the key to other handlers. Even a single space counts as text here,
      // and a key that belongs to an input method's composition is left alone.
      if (!isSuggestionKey(event) || event.isComposing || getEditorText(editor) !== "") return false;
      event.preventDefault();
      runOnDemand(import("./chat-reply-suggestions"), ({ requestChatSuggestion }) =>
        requestChatSuggestion(chatId, AnalyticsPlacement.TOOLBAR, true),
      );
      return true;
    }
    // The returned function unregisters the command, so the key is given up as soon as `takesKey`
    // turns false or the chat changes.
    return editor.registerCommand(KEY_DOWN_COMMAND, onKeyDown, COMMAND_PRIORITY_LOW);
  }, [editor, chatId, takesKey]);

  // The responses are hidden by a prop and not unmounted, so they remember which ones were used
  // while a suggestion covers them. The key by thread makes that memory start afresh with a new
  // thread.
  return (
    <>
      {showsResponses && (
        <AfterFirstScreen>
          <ContentBoundary>
            <SuggestedResponses
              key={threadId}
              chatId={chatId}
              threadId={threadId}
              isHidden={Boolean(suggestion) || isInternalNote}
            />
          </ContentBoundary>
        </AfterFirstScreen>
      )}
      {suggestion && (
        <ContentBoundary>
          <ReplySuggestionCard chatId={chatId} threadId={threadId} suggestion={suggestion} />
        </ContentBoundary>
      )}
    </>
  );
}
