/*
 * Builds a text field on Lexical that exchanges plain text with its parent. The outer component
 * creates the editor from the first value; the inner one lives in the editor's context, registers
 * the key, paste and pill handling and renders the field with its picker. A hook between them
 * carries text in both directions and remembers what was exchanged last, so that neither side
 * echoes the other. Whether the user is editing decides when a value from outside may replace the
 * text, and the picker counts as part of the field for that.
 */
import { LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { RichTextPlugin } from "@lexical/react/LexicalRichTextPlugin";
import { SKIP_DOM_SELECTION_TAG } from "lexical";
import { type CSSProperties, type FocusEvent, useEffect, useEffectEvent, useId, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { FieldError } from "@/design-system/field/FieldError";
import { FieldLabel } from "@/design-system/field/FieldLabel";
import { fieldNotesId } from "@/design-system/field/FormFieldWrapper";
import { keepFocusOnEscape } from "@/design-system/rich-text/escape-handling";
import { $readText, $writeText } from "@/design-system/rich-text/text-form";
import { logError } from "@/foundation/observability/log-error";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { $createLine } from "./editor-value";
import { registerTagEditing, registerTextEditing } from "./register-tag-editing";
import { VariableTagNode } from "./VariableTagNode";
import styles from "./variable-editor.module.css";
import { isInVariablePicker, WorkflowVariableTagPicker } from "./WorkflowVariableTagPicker";

interface VariableTagEditorProps {
  /** Tells this field from the others. */
  namespace: string;
  /** Plain text, with each reference as `${path}`. */
  value: string;
  /**
   * Called when the text differs from the one exchanged last, so moving the caret or taking over a
   * value from outside does not call it.
   */
  onChange: (value: string) => void;
  /** Without any, the field is plain text. */
  variableSources?: readonly VariableSource[];
  label?: string;
  ariaLabel?: string;
  placeholder?: string;
  singleLine?: boolean;
  /** Only in a field of several lines. */
  lineNumbers?: boolean;
  /**
   * Has a visible effect only together with line numbers: lines that the value lacks are drawn as
   * empty numbered ones.
   */
  minimumLineCount?: number;
  error?: boolean;
  /**
   * Marks the field as invalid even without `error`, and takes precedence over `errorMessageId` as
   * its description.
   */
  errorMessage?: string;
  /** Of an error text that is shown elsewhere. */
  errorMessageId?: string;
  onFocus?: (event: FocusEvent) => void;
  /** The focus left the field and its picker. */
  onBlur?: () => void;
  className?: string;
  editorShellClassName?: string;
  contentEditableClassName?: string;
}

/**
 * One shared array keeps its identity between renders. A new one in each render would make the
 * effects that depend on the sources run, and register their handlers, every time.
 */
const NO_SOURCES: readonly VariableSource[] = [];

/** A text field in which references to earlier steps of the workflow are pills. */
export function VariableTagEditor(props: VariableTagEditorProps) {
  const { namespace, value, variableSources = NO_SOURCES } = props;
  return (
    <LexicalComposer
      initialConfig={{
        namespace: `VariableTagEditor:${namespace}`,
        nodes: [VariableTagNode],
        theme: { paragraph: styles.line },
        // Lexical uses this only when it creates the editor; later values come in through
        // useEditorValue.
        editorState: () => $writeText(value, $createLine(variableSources)),
        onError: (error) => logError("Error in a field with variables:", error),
      }}
    >
      <VariableTagField {...props} />
    </LexicalComposer>
  );
}

/**
 * Keeps the field and its parent's value in sync. A value that came from outside waits while the user is in the field:
 * the parent may write what was typed in another way.
 */
function useEditorValue(
  { value, onChange, variableSources = NO_SOURCES }: VariableTagEditorProps,
  isEditing: boolean,
): void {
  const [editor] = useLexicalComposerContext();
  // Gives the listener below the latest onChange, so it need not be registered again when the
  // parent passes a new function.
  const report = useEffectEvent(onChange);
  // The text last sent to or taken from the parent. When the user types "ab", the listener stores
  // and reports it; the parent then passes "ab" back, and the second effect finds it equal and
  // leaves the editor and its caret alone.
  const exchanged = useRef(value);

  useEffect(
    () =>
      editor.registerUpdateListener(({ editorState }) => {
        const text = editorState.read($readText);
        // Lexical also calls the listener when only the selection has changed.
        if (text === exchanged.current) return;
        exchanged.current = text;
        report(text);
      }),
    [editor],
  );

  useEffect(() => {
    // The effect depends on isEditing, so it runs again when the user leaves and then takes over a
    // value that has been waiting.
    if (isEditing || value === exchanged.current) return;
    // Has to come before the update: the listener then reads the same text back and does not
    // report the parent's own value to it.
    exchanged.current = value;
    // Without the tag, Lexical could move the browser's selection into this field, although the
    // user has just gone elsewhere.
    editor.update(() => $writeText(value, $createLine(variableSources)), { tag: SKIP_DOM_SELECTION_TAG });
  }, [editor, value, variableSources, isEditing]);
}

function VariableTagField(props: VariableTagEditorProps) {
  const {
    value,
    variableSources: sources = NO_SOURCES,
    label,
    ariaLabel = label ?? "Variable editor",
    placeholder,
    singleLine = false,
    lineNumbers = false,
    minimumLineCount = 1,
    errorMessage,
    errorMessageId,
    onFocus,
    onBlur,
  } = props;
  const [editor] = useLexicalComposerContext();
  const id = useId();
  const [isEditing, setIsEditing] = useState(false);
  useEditorValue(props, isEditing);
  // New sources register the handling again, because pasted text is matched against the sources
  // given here.
  useEffect(() => registerTextEditing(editor, { singleLine, sources }), [editor, singleLine, sources]);
  useEffect(() => keepFocusOnEscape(editor), [editor]);
  const hasSources = sources.length > 0;
  // Without sources the text holds no pills, so their keys and clicks, and indenting with Tab, are
  // not registered at all.
  useEffect(
    () => (hasSources ? registerTagEditing(editor, { singleLine }) : undefined),
    [editor, singleLine, hasSources],
  );

  function endEditing(): void {
    setIsEditing(false);
    onBlur?.();
  }

  const hasError = props.error || Boolean(errorMessage);
  const hasLineNumbers = lineNumbers && !singleLine;
  const lineCount = value.split("\n").length;
  // Numbers the lines still missing: the value "a\nb" with a minimum of 4 has two lines, which
  // gives 3 and 4. An empty value counts as one line.
  const missingLines = Array.from({ length: Math.max(0, minimumLineCount - lineCount) }, (_, at) => lineCount + at + 1);
  const picker = hasSources && (
    <WorkflowVariableTagPicker
      sources={sources}
      singleLine={singleLine}
      onClose={() => {
        // When the focus moved from the field into the picker, the blur did not end the editing.
        // It ends here, unless the focus is back in the field.
        if (isEditing && !editor.getRootElement()?.contains(document.activeElement)) endEditing();
      }}
    />
  );
  return (
    <div className={classNames(styles.field, props.className)}>
      {label && (
        <FieldLabel bold htmlFor={id} onClick={() => editor.focus()}>
          {label}
        </FieldLabel>
      )}
      <div
        className={classNames(
          styles.shell,
          singleLine && styles["shell--single-line"],
          hasLineNumbers && styles["shell--numbered"],
          hasError && styles["shell--error"],
          props.editorShellClassName,
        )}
      >
        <div className={styles.area}>
          <RichTextPlugin
            contentEditable={
              <ContentEditable
                id={id}
                className={classNames(styles.content, props.contentEditableClassName)}
                aria-label={ariaLabel}
                aria-multiline={!singleLine}
                aria-invalid={hasError}
                aria-describedby={errorMessage ? fieldNotesId(id) : hasError ? errorMessageId : undefined}
                spellCheck={false}
                onFocus={(event) => {
                  setIsEditing(true);
                  onFocus?.(event);
                }}
                onBlur={({ relatedTarget }) => {
                  // Going to the picker is not leaving: the parent gets no onBlur, and no value
                  // from outside can replace the text while the user chooses. A blur towards
                  // nothing has a null target and does end the editing.
                  if (!isInVariablePicker(relatedTarget)) endEditing();
                }}
              />
            }
            placeholder={placeholder ? <div className={styles.placeholder}>{placeholder}</div> : null}
            ErrorBoundary={LexicalErrorBoundary}
          />
          {hasLineNumbers &&
            missingLines.map((line) => (
              <div
                key={line}
                aria-hidden
                className={styles["missing-line"]}
                style={{ "--line": line } as CSSProperties}
              />
            ))}
        </div>
        {picker}
      </div>
      {errorMessage && (
        <div id={fieldNotesId(id)}>
          <FieldError>{errorMessage}</FieldError>
        </div>
      )}
      <HistoryPlugin />
    </div>
  );
}
