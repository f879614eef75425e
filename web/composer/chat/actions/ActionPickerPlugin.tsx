/*
 * Decides how long the action picker is open. It opens while the text matches the trigger, but
 * choosing an option removes that trigger. For an action that takes time, the text at its start is
 * therefore remembered, and the picker stays for as long as the text remains the same.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useState } from "react";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ACTION_PICKER_PATTERN } from "../../action-picker/action-picker-trigger";
import { LazyEditorMenu } from "../../editor/editor-menus";
import { getEditorText } from "../../editor/editor-text";
import { useEditorTrigger } from "../../editor/editor-trigger";
import { useEditorTextSnapshot } from "../../editor/use-editor-text-snapshot";
import type { ChatActionsProps } from "./use-chat-composer-actions";

const ChatActionPicker = lazyWithRetry(async () => (await import("./ChatActionPicker")).ChatActionPicker);

/** Opens the action picker on "/". While an action runs in it, it stays open until the agent writes on. */
export function ActionPickerPlugin(props: ChatActionsProps) {
  const [editor] = useLexicalComposerContext();
  const { query, dismiss } = useEditorTrigger(editor, ACTION_PICKER_PATTERN);
  // Undefined means that nothing runs. An empty string is a valid value: running an action from a
  // lone "/" leaves an empty editor.
  const [textAtRun, setTextAtRun] = useState<string>();
  const isRunning = useEditorTextSnapshot(editor, (text) => text === textAtRun);
  // Forgets the run once the text differs. Otherwise typing a letter and deleting it again would
  // bring the picker back.
  if (textAtRun !== undefined && !isRunning) setTextAtRun(undefined);
  if (query === null && !isRunning) return null;

  async function showRun(run: Promise<void>): Promise<void> {
    setTextAtRun(getEditorText(editor));
    await run;
    setTextAtRun(undefined);
  }
  // Resets both reasons for being open, since either one alone would keep the picker on the page.
  function close(): void {
    setTextAtRun(undefined);
    dismiss();
  }
  return (
    <LazyEditorMenu onFailure={close}>
      <ChatActionPicker {...props} query={query ?? ""} onRun={showRun} onDismiss={close} />
    </LazyEditorMenu>
  );
}
