import type { LexicalEditor } from "lexical";
import { useFileUpload } from "../attachments/file-upload-context";
import { getSendableFiles } from "../attachments/uploaded-file";
import { useEditorTextSnapshot } from "./use-editor-text-snapshot";

/** Whether the text says nothing yet: it is blank, or only a command word after the prefix that opens a menu. */
export function isBlankOrCommand(text: string, commandPrefix?: string): boolean {
  const trimmed = text.trim();
  return trimmed === "" || (Boolean(commandPrefix) && trimmed.startsWith(commandPrefix ?? "") && !/\s/.test(trimmed));
}

export function useIsEditorEmpty(editor: LexicalEditor, commandPrefix?: string): boolean {
  const { files } = useFileUpload();
  const isBlank = useEditorTextSnapshot(editor, (text) => isBlankOrCommand(text, commandPrefix));
  return isBlank && getSendableFiles(files).length === 0;
}
