import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { PlainTextPlugin } from "@lexical/react/LexicalPlainTextPlugin";
import { type ClipboardEvent, type DragEvent, type MouseEvent, type ReactNode, useLayoutEffect, useState } from "react";
import { isBehind } from "@/design-system/focus/typing";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { AttachmentTiles } from "../attachments/AttachmentTiles";
import { useFileUpload } from "../attachments/file-upload-context";
import { hasEditorFocus } from "../editor/editor-text";
import { MessageBoxPlaceholder } from "../toolbar/MessageBoxPlaceholder";
import { usePrefixWidth } from "../toolbar/use-prefix-width";
import styles from "./MessageBoxFrame.module.css";

interface MessageBoxFrameProps {
  isInternalNote: boolean;
  /** From the longest wording to the shortest. */
  placeholders: readonly [string, ...string[]];
  plugins: ReactNode;
  toolbar: ReactNode;
  onFocusChange: (isFocused: boolean) => void;
  disabled?: boolean;
  refinementState?: "loading" | "success";
  /** Tiles beside those of the files. */
  extraAttachments?: (isTooltipDisabled: boolean) => ReactNode;
  warningMessage?: string;
  /** Stands in front of the first line, which is indented by its width. */
  editorPrefix?: ReactNode;
  editorSuffix?: ReactNode;
}

const hasFiles = (event: DragEvent) => event.dataTransfer.types.includes("Files");

/** The box around the editor of a chat: text, attachments, toolbar. */
export function MessageBoxFrame({
  isInternalNote,
  placeholders,
  plugins,
  toolbar,
  onFocusChange,
  disabled = false,
  refinementState,
  extraAttachments,
  warningMessage,
  editorPrefix,
  editorSuffix,
}: MessageBoxFrameProps) {
  const [editor] = useLexicalComposerContext();
  const { handleFilesUpload } = useFileUpload();
  const [isDropTarget, setIsDropTarget] = useState(false);
  const { prefixRef, prefixWidth } = usePrefixWidth(Boolean(editorPrefix));

  // At once, so that no key lands in a text that takes none any more.
  useLayoutEffect(() => editor.setEditable(!disabled), [editor, disabled]);

  /** A click anywhere in the box refocuses the editor, unless it opened a menu or a picker. */
  function returnToEditor({ target }: MouseEvent): void {
    // What this click opens is on the page only once the click has been rendered.
    queueMicrotask(() => {
      const hasOpened =
        (target instanceof Element && target.closest('[aria-expanded="true"]') !== null) ||
        isBehind(editor.getRootElement());
      if (!hasOpened && !hasEditorFocus(editor)) editor.focus();
    });
  }

  function takePastedFiles(event: ClipboardEvent): void {
    const files = [...event.clipboardData.files];
    if (files.length > 0) handleFilesUpload(files, "paste");
  }

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the click only restores focus, which keyboard users don't lose.
    <section
      id={TourTarget.ChatMessageBox}
      className={styles.frame}
      aria-label="Message editor"
      data-message-box=""
      aria-disabled={disabled}
      data-note={isInternalNote}
      data-refinement={refinementState}
      data-drop-target={isDropTarget}
      onClick={returnToEditor}
      onDragOver={(event) => {
        if (!hasFiles(event)) return;
        event.preventDefault();
        setIsDropTarget(true);
      }}
      onDragLeave={({ currentTarget, relatedTarget }) => {
        if (!(relatedTarget instanceof Node && currentTarget.contains(relatedTarget))) setIsDropTarget(false);
      }}
      onDropCapture={(event) => {
        if (!hasFiles(event)) return;
        event.preventDefault();
        event.stopPropagation();
        setIsDropTarget(false);
        handleFilesUpload([...event.dataTransfer.files], "drag_and_drop");
      }}
    >
      {plugins}
      <div className={styles.editor} style={{ "--message-box-prefix-width": `${prefixWidth}px` }}>
        {editorPrefix && (
          <div ref={prefixRef} className={styles.prefix}>
            {editorPrefix}
          </div>
        )}
        <PlainTextPlugin
          contentEditable={
            <ContentEditable
              className={styles.input}
              ariaLabel="Message editor placeholder"
              aria-placeholder={placeholders[0]}
              // It also tells who reads a text that has been begun.
              aria-description={placeholders[0]}
              placeholder={
                <div className={styles.placeholder}>
                  <MessageBoxPlaceholder placeholder={placeholders} />
                </div>
              }
              onFocus={() => onFocusChange(true)}
              onBlur={() => onFocusChange(false)}
              onPaste={takePastedFiles}
            />
          }
          ErrorBoundary={LexicalErrorBoundary}
        />
      </div>
      {editorSuffix}
      <AttachmentTiles extraAttachments={extraAttachments} />
      {warningMessage && (
        <p role="status" className={styles.warning}>
          {warningMessage}
        </p>
      )}
      {toolbar}
    </section>
  );
}
