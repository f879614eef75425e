/*
 * Tells whether there is nothing to send: the text must be blank or a bare command, and none of
 * the attached files may be sendable.
 */
import type { LexicalEditor } from "lexical";
import { useFileUpload } from "../attachments/file-upload-context";
import { getSendableFiles } from "../attachments/uploaded-file";
import { useEditorTextSnapshot } from "./use-editor-text-snapshot";

/** Whether the text is blank, or only a menu prefix followed by a command word. */
export function isBlankOrCommand(text: string, commandPrefix?: string): boolean {
  const trimmed = text.trim();
  // With the prefix "/", "/help" counts as empty, but "/help me" doesn't.
  return trimmed === "" || (Boolean(commandPrefix) && trimmed.startsWith(commandPrefix ?? "") && !/\s/.test(trimmed));
}

export function useIsEditorEmpty(editor: LexicalEditor, commandPrefix?: string): boolean {
  const { files } = useFileUpload();
  const isBlank = useEditorTextSnapshot(editor, (text) => isBlankOrCommand(text, commandPrefix));
  return isBlank && getSendableFiles(files).length === 0;
}
