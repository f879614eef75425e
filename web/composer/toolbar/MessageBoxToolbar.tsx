import { useMergeRefs } from "@floating-ui/react";
import { type ReactNode, type Ref, useMemo, useRef } from "react";
import { useDraft } from "@/design-system/focus/drafts";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { type MessageBox, switchMessageBox, useMessageBox } from "@/stores/message-boxes";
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
  const attach = useMergeRefs([toolbarRef, ref]);
  function chooseMode(mode: EditorMode): void {
    setEditorMode(mode);
    trackModeChange(mode);
  }
  const setIsNote = (isNote: boolean) => chooseMode(isNote ? EditorMode.Note : EditorMode.Message);
  useMessageBox(
    { ...editor, isNote: isNoteMode(editorMode), setIsNote: isMessageModeDisabled ? undefined : setIsNote },
    toolbarRef,
  );
  // Also while a reply is being sent, since the agent writes on.
  useShortcut(ShortcutName.ToggleEditorMode, switchMessageBox, !disabled || editor.isBusy);
  useDraft(() => toolbarRef.current?.closest("section"), editor.focus, { isEnabled: !disabled, isForCustomer: true });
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
