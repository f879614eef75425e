/*
 * Draws the controls of one message box and offers two ways to change its mode: the switch and a
 * keyboard shortcut. Both end in `chooseMode`, which passes the mode to the caller and then
 * reports it for tracking. The mode itself is held by the caller, so nothing changes here until a
 * new `editorMode` comes back. `disabled` turns off the hooks' enabled flags and reaches the
 * passed buttons through `ToolbarContext`.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type ReactNode, type Ref, useMemo, useRef } from "react";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { type MessageBox, useMessageBox } from "@/stores/message-boxes";
import { EditorModeSwitch, trackModeChange } from "./EditorModeSwitch";
import { isNoteMode } from "./is-note-mode";
import styles from "./MessageBoxToolbar.module.css";
import { ToolbarContext } from "./toolbar-context";

interface MessageBoxToolbarProps {
  "aria-label": string;
  ref?: Ref<HTMLDivElement>;
  editor: MessageBox;
  showEditorModeSwitch?: boolean;
  editorMode: EditorMode;
  setEditorMode: (mode: EditorMode) => void;
  isMessageModeDisabled?: boolean;
  editorModeTooltipText?: string;
  disabled?: boolean;
  middleButtons?: ReactNode;
  rightButtons?: ReactNode;
}

/** The row under an editor: the mode on the left, the tools, the sending on the right. It adapts to its width. */
export function MessageBoxToolbar({
  "aria-label": label,
  ref,
  editor,
  showEditorModeSwitch = true,
  editorMode,
  setEditorMode,
  isMessageModeDisabled,
  editorModeTooltipText,
  disabled = false,
  middleButtons,
  rightButtons,
}: MessageBoxToolbarProps) {
  const toolbarRef = useRef<HTMLDivElement>(null);
  // `useMessageBox` needs the element as well as the caller, so one merged ref fills both.
  const attach = useMergeRefs([toolbarRef, ref]);
  function chooseMode(mode: EditorMode): void {
    setEditorMode(mode);
    trackModeChange(mode);
  }
  function switchMode(): void {
    // Supervised counts as a note mode, so from there the shortcut goes to Message, as it does
    // from Note; any other mode goes to Note. With `isMessageModeDisabled` it changes nothing in
    // either direction, but the editor still gets the focus.
    if (!isMessageModeDisabled) chooseMode(isNoteMode(editorMode) ? EditorMode.Message : EditorMode.Note);
    editor.focus();
  }
  useMessageBox(editor, !disabled, toolbarRef);
  useShortcut(ShortcutName.ToggleEditorMode, switchMode, !disabled);
  // Keeps the same object between renders, so that the context's readers update only when
  // `disabled` changes.
  const context = useMemo(() => ({ disabled }), [disabled]);
  return (
    <ToolbarContext value={context}>
      <div ref={attach} className={styles.toolbar} role="toolbar" aria-label={label}>
        {showEditorModeSwitch && (
          <EditorModeSwitch
            editorMode={editorMode}
            setEditorMode={chooseMode}
            isMessageModeDisabled={isMessageModeDisabled}
            tooltipText={editorModeTooltipText}
            disabled={disabled}
          />
        )}
        <div className={styles.middle}>{middleButtons}</div>
        {rightButtons}
      </div>
    </ToolbarContext>
  );
}
