import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";

import { ACTION_PICKER_PATTERN } from "../../action-picker/action-picker-trigger";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { useEditorTrigger } from "../../editor/editor-trigger";
import type { ChatActionsProps } from "./use-chat-composer-actions";

const ChatActionPicker = lazyWithRetry(async () => (await import("./ChatActionPicker")).ChatActionPicker);

/** Opens the action picker on "/". */
export function ActionPickerPlugin(props: ChatActionsProps) {
  const [editor] = useLexicalComposerContext();
  const { query, dismiss } = useEditorTrigger(editor, ACTION_PICKER_PATTERN);
  if (query === null) return null;
  return (
    <LazyEditorMenu onFailure={dismiss}>
      <ChatActionPicker {...props} query={query} onDismiss={dismiss} />
    </LazyEditorMenu>
  );
}
