import { useMergeRefs } from "@floating-ui/react";
import { type ClipboardEvent, type FocusEvent, type KeyboardEvent, type Ref, useLayoutEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { isComposing } from "@/foundation/keyboard/is-composing";
import styles from "./TagInput.module.css";

interface TagContentEditableProps {
  ref?: Ref<HTMLSpanElement>;
  value: string;
  disabled?: boolean;
  onStart: () => void;
  /** Editing ended with this text. */
  onEnd: (text: string) => void;
  /** Returns focus to the tag, which ends editing. */
  onLeave: () => void;
  onRemove: () => void;
}

/** A text that is edited in place. It is set and read as text alone, so nothing in it can act as markup. */
export function TagContentEditable({
  ref,
  value,
  disabled = false,
  onStart,
  onEnd,
  onLeave,
  onRemove,
}: TagContentEditableProps) {
  const own = useRef<HTMLSpanElement>(null);
  const attach = useMergeRefs([own, ref]);
  const isRemoved = useRef(false);
  useLayoutEffect(() => {
    if (own.current && own.current.textContent !== value) own.current.textContent = value;
  }, [value]);

  function handleKeyDown(event: KeyboardEvent<HTMLSpanElement>) {
    if (event.key === "Enter" && (event.ctrlKey || event.metaKey) && !isComposing(event)) {
      // The shortcut submits the surrounding form, which must include the new text.
      flushSync(onLeave);
      return;
    }
    event.stopPropagation();
    if (isComposing(event)) return;
    const { currentTarget: element } = event;
    if (event.key === "Enter") {
      event.preventDefault();
      onLeave();
    } else if (event.key === "Escape") {
      event.preventDefault();
      element.textContent = value;
      onLeave();
    } else if (event.key === "Backspace" && !element.textContent) {
      event.preventDefault();
      isRemoved.current = true;
      onRemove();
    }
  }

  function handlePaste(event: ClipboardEvent) {
    event.preventDefault();
    const selection = getSelection();
    if (!selection?.rangeCount) return;
    selection.deleteFromDocument();
    const text = document.createTextNode(event.clipboardData.getData("text/plain"));
    selection.getRangeAt(0).insertNode(text);
    selection.collapse(text, text.length);
  }

  function handleBlur(event: FocusEvent<HTMLSpanElement>) {
    const text = event.currentTarget.textContent ?? "";
    if (!isRemoved.current) onEnd(text);
    isRemoved.current = false;
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it is a text box as soon as it can be edited.
    <span
      ref={attach}
      {...(!disabled && { role: "textbox", "aria-label": value })}
      contentEditable={!disabled}
      tabIndex={-1}
      className={styles["tag-input__tag__content"]}
      onFocus={onStart}
      onBlur={handleBlur}
      onKeyDown={handleKeyDown}
      onPaste={handlePaste}
    />
  );
}
