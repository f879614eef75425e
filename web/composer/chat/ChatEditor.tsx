import { createEmptyHistoryState, registerHistory } from "@lexical/history";
import { LinkNode } from "@lexical/link";
import {
  createLexicalComposerContext,
  LexicalComposerContext,
  type LexicalComposerContextWithEditor,
} from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { createEditor } from "lexical";
import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from "react";
import { singleton } from "@/foundation/config/singleton";
import { logError } from "@/foundation/observability/log-error";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { createEditorSession, type EditorSession } from "../editor/editor-session";
import { hasEditorFocus } from "../editor/editor-text";
import { UNDO_MERGE_DELAY } from "../editor/undo-merge-delay";
import { registerDraftSync } from "./draft-sync";

/** The page's one chat editor. Node types that plugins need are registered here. */
const getSharedContext = singleton(
  (): LexicalComposerContextWithEditor => [
    createEditor({
      namespace: "ChatMessageBox",
      nodes: [LinkNode],
      onError: (error) => logError("Error in the message editor:", error),
    }),
    createLexicalComposerContext(null, null),
  ],
);

interface Visit {
  chatId: string;
  session: EditorSession;
  context: LexicalComposerContextWithEditor;
}

const VisitContext = createContext<Visit | null>(null);

function startVisit(chatId: string): Visit {
  const [editor, composerContext] = getSharedContext();
  const session = createEditorSession(editor);
  return { chatId, session, context: [session.editor, composerContext] };
}

/** Hands the editor over to a chat, with its draft and an empty undo history, before the browser paints. */
function Handover({ visit: { chatId, session }, threadId }: { visit: Visit; threadId: string }) {
  useLayoutEffect(() => {
    const markInUse = () => useInboxChatsStore.getState().markDraftInUse(chatId, threadId);
    markInUse();
    // Typing counts as use, so that another tab's clean-up spares a chat that has been open for long.
    return useInboxChatsStore.subscribe((state, previous) => {
      if (state.draftThreads !== previous.draftThreads || state.draftMessages !== previous.draftMessages) markInUse();
    });
  }, [chatId, threadId]);

  useLayoutEffect(() => {
    const [editor] = getSharedContext();
    // Keys meant for the previous chat must not land in this one. While its text is being refined, a click takes the focus
    // from the editor, but not the caret.
    const hasCaret = editor.getRootElement()?.contains(getSelection()?.anchorNode ?? null);
    if (hasCaret || hasEditorFocus(editor)) editor.blur();
    const stopDraftSync = registerDraftSync(editor, chatId);
    const history = { ...createEmptyHistoryState(), current: { editor, editorState: editor.getEditorState() } };
    session.open();
    return mergeRegister(stopDraftSync, registerHistory(editor, history, UNDO_MERGE_DELAY), session.close);
  }, [chatId, session]);

  return null;
}

interface ChatEditorProps {
  chatId: string;
  threadId: string;
  children: ReactNode;
}

/** Provides the editor that all chats share. Its children stay mounted when the chat changes, except in `ChatScope`. */
export function ChatEditor({ chatId, threadId, children }: ChatEditorProps) {
  const [visit, setVisit] = useState(() => startVisit(chatId));
  if (visit.chatId !== chatId) setVisit(startVisit(chatId));
  return (
    <LexicalComposerContext value={getSharedContext()}>
      <Handover visit={visit} threadId={threadId} />
      <VisitContext value={visit}>{children}</VisitContext>
    </LexicalComposerContext>
  );
}

/**
 * Holds whatever belongs to one chat: plugins, tools, the send button. Its children are remounted for each chat,
 * and the editor that they get from `useLexicalComposerContext` stops working when the chat is left.
 */
export function ChatScope({ children }: { children: ReactNode }) {
  const visit = useContext(VisitContext);
  if (!visit) throw new Error("ChatScope must be inside ChatEditor.");
  return (
    <LexicalComposerContext key={visit.chatId} value={visit.context}>
      {children}
    </LexicalComposerContext>
  );
}
