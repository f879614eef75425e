import {
  type ComponentProps,
  type FormEvent,
  type KeyboardEvent,
  useCallback,
  useEffect,
  useMemo,
  useRef,
} from "react";
import { Editor, type Path } from "slate";
import { Editable, ReactEditor, useSlateStatic } from "slate-react";
import { classNames } from "@/design-system/class-names";
import { isInputKey } from "@/foundation/keyboard/is-text-key";
import { getLatinLetter } from "@/foundation/keyboard/keyboard-keys";
import { handleFormattingShortcut } from "./formatting/formatting-shortcuts";
import type { ImageHandlers } from "./images/InlineImage";
import { leaveImage } from "./images/with-inline-images";
import styles from "./TicketEditable.module.css";
import { ElementStateContext, renderElement, renderLeaf } from "./TicketElement";

export interface TicketEditableProps extends ImageHandlers, ComponentProps<typeof Editable> {
  "data-testid"?: string;
  /** The link whose editor is open because it has just been inserted. The parent shares it with the toolbars. */
  justInsertedLinkPath: Path | null;
  setJustInsertedLinkPath: (path: Path | null) => void;
}

/**
 * The text area of a ticket editor. It goes inside a `Slate` whose editor is from `createTicketEditor`. With the flag
 * `TicketsNodeEditor`, replies are written in `nodes/NodeTicketEditable` instead, a second editor on the same model.
 */
export function TicketEditable({
  justInsertedLinkPath,
  setJustInsertedLinkPath,
  onImageUpload,
  onImageDelete,
  setIsUploading,
  onKeyDown,
  onBlur,
  className,
  ...others
}: TicketEditableProps) {
  const editor = useSlateStatic();
  const elementState = useMemo(
    () => ({
      forceOpenEditLinkPath: justInsertedLinkPath,
      clearForceOpenEditLinkPath: () => setJustInsertedLinkPath(null),
      onImageUpload,
      onImageDelete,
      setIsUploading,
    }),
    [justInsertedLinkPath, setJustInsertedLinkPath, onImageUpload, onImageDelete, setIsUploading],
  );

  const { readOnly } = others;
  useEffect(() => {
    // Slate misses that the text loses the focus by this, and would take it from another field later.
    if (readOnly) ReactEditor.blur(editor);
  }, [editor, readOnly]);

  const announced = useRef<InputEvent>(null);
  // Slate attaches its element anew whenever this function changes.
  const announce = useCallback((event: InputEvent) => {
    announced.current = event;
  }, []);

  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): boolean {
    if (editor.cannedResponses.preventArrowKeysWhenSelectingCannedResponse(event)) return true;
    // The browser would select the image alone.
    const isSelectAll = (event.ctrlKey || event.metaKey) && getLatinLetter(event) === "A";
    if (event.key === "Enter" || isSelectAll || isInputKey(event.nativeEvent)) leaveImage(editor);
    onKeyDown?.(event);
    if (!event.defaultPrevented) handleFormattingShortcut(event, editor, setJustInsertedLinkPath);
    // Slate would otherwise take a stopped propagation for a handled key.
    return event.defaultPrevented;
  }

  /** Text expanders and the like write at the caret without the event by which Slate learns of an input. */
  function takeUnannouncedText({ nativeEvent }: FormEvent<HTMLDivElement>): void {
    const { inputType, data } = nativeEvent as InputEvent;
    const isAnnounced = announced.current?.defaultPrevented === false;
    announced.current = null;
    if (!isAnnounced && inputType === "insertText" && data) Editor.insertText(editor, data);
  }

  return (
    <ElementStateContext value={elementState}>
      <Editable
        spellCheck
        {...others}
        className={classNames(styles.editable, className)}
        renderElement={renderElement}
        renderLeaf={renderLeaf}
        onKeyDown={handleKeyDown}
        onDOMBeforeInput={announce}
        onInput={takeUnannouncedText}
        // Slate takes any result, such as a form's promise, for a handled blur, and would fetch the focus back.
        onBlur={(event) => void onBlur?.(event)}
      />
    </ElementStateContext>
  );
}
