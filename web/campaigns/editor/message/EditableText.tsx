/*
 * Edits plain text in place with Lexical and shows a counter, an error for text that is too long
 * and a notice for text left blank. The outer component creates the editor from the first value,
 * and Field, inside its context, links it to the form. From then on text flows one way, from the
 * editor through report to onChange; the value that comes back is used for counting and checks,
 * not written into the editor.
 */
import { LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { PlainTextPlugin } from "@lexical/react/LexicalPlainTextPlugin";
import { $createLineBreakNode, $createParagraphNode, $createTextNode, $getRoot } from "lexical";
import { type KeyboardEvent, useEffect, useEffectEvent, useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { FieldError } from "@/design-system/field/FieldError";
import { logError } from "@/foundation/observability/log-error";
import { campaignEditorMessages } from "../form/editor-messages";
import styles from "./EditableText.module.css";

interface EditableTextProps {
  label: string;
  /** The editor starts with this text and owns it from then on. */
  value: string;
  onChange: (text: string) => void;
  /** Longer text is marked, not refused, so that a paste loses nothing. */
  maxLength: number;
  placeholder: string;
  contentClassName?: string;
  autoFocus?: boolean;
}

/**
 * Must run where Lexical allows changes to its state, as in the initial editorState callback. All
 * lines go into one paragraph, because Lexical puts two line breaks between paragraphs when it
 * reads the text back. "a\n\nb" becomes "a", two breaks and "b", and so reads back unchanged.
 */
function $setText(text: string): void {
  const nodes = text
    .split("\n")
    .flatMap((line, index) => [
      ...(index > 0 ? [$createLineBreakNode()] : []),
      ...(line ? [$createTextNode(line)] : []),
    ]);
  $getRoot().append($createParagraphNode().append(...nodes));
}

/** Plain text that is edited where it shows, with a character counter. */
export function EditableText(props: EditableTextProps) {
  return (
    <LexicalComposer
      initialConfig={{
        namespace: "EditableText",
        editorState: () => $setText(props.value),
        onError: (error) => logError("The campaign text editor failed:", error),
      }}
    >
      <Field {...props} />
    </LexicalComposer>
  );
}

/**
 * Has to be rendered inside LexicalComposer, or the context hook throws.
 */
function Field({ label, value, onChange, maxLength, placeholder, contentClassName, autoFocus }: EditableTextProps) {
  const [editor] = useLexicalComposerContext();
  const [hasFocus, setHasFocus] = useState(false);
  const [isShaking, setIsShaking] = useState(false);
  const counterId = useId();

  // An effect event sees the latest value and onChange, so the listener below needn't be
  // registered again on each render. Text equal to the value isn't reported, which spares the form
  // a change that isn't one.
  const report = useEffectEvent((text: string) => {
    if (text !== value) onChange(text);
  });
  // The register call returns its own removal, which the effect hands back as its cleanup.
  useEffect(() => editor.registerTextContentListener((text) => report(text)), [editor]);
  useEffect(() => {
    if (!autoFocus) return;
    // The menu that added the field gives the focus back to its button as it closes.
    const frame = requestAnimationFrame(() => editor.focus(() => editor.getRootElement()?.focus()));
    // Stops a field that is removed before the next frame from taking the focus.
    return () => cancelAnimationFrame(frame);
  }, [editor, autoFocus]);

  function shakeAtLimit({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) {
    // Printable keys have a name of one character, unlike "Enter" or "Backspace", and shortcuts
    // such as Ctrl+C are left out. At 80 of 80 characters a letter shakes the counter but is still
    // typed.
    if (value.length >= maxLength && key.length === 1 && !ctrlKey && !metaKey && !altKey) setIsShaking(true);
  }

  // Text at exactly the limit is valid: 80 of 80 passes and 81 is marked.
  const isTooLong = value.length > maxLength;
  // Spaces alone count as blank. The notice waits until the focus leaves, so that it doesn't show
  // while the user is about to type.
  const isLeftBlank = !hasFocus && value.trim() === "";
  const hasError = isTooLong || isLeftBlank;
  return (
    <div>
      <div className={classNames(styles.field, hasError && styles["field--error"], contentClassName)}>
        <PlainTextPlugin
          ErrorBoundary={LexicalErrorBoundary}
          contentEditable={
            <ContentEditable
              className={styles.text}
              aria-label={label}
              aria-invalid={hasError}
              aria-describedby={counterId}
              aria-placeholder={placeholder}
              placeholder={<div className={styles.placeholder}>{placeholder}</div>}
              onFocus={() => setHasFocus(true)}
              onBlur={() => setHasFocus(false)}
              onKeyDownCapture={shakeAtLimit}
            />
          }
        />
        <HistoryPlugin />
        <span
          id={counterId}
          aria-live="polite"
          hidden={!hasFocus && !hasError}
          className={classNames(styles.counter, isShaking && styles["counter--shaking"])}
          onAnimationEnd={() => setIsShaking(false)}
        >
          {isLeftBlank ? campaignEditorMessages.emptyField : `${value.length}/${maxLength}`}
        </span>
      </div>
      {isTooLong && <FieldError>{campaignEditorMessages.tooLong}</FieldError>}
    </div>
  );
}
