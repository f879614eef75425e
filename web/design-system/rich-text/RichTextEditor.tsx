/*
 * Edits a markdown string as formatted text, or shows it as static text when the field context is
 * read-only. The outer component sets up the Lexical editor with the first value; the inner one
 * sits below the composer because its hooks need the editor from context. From then on
 * useMarkdownValue connects value and onChange with the content, while registered handlers take
 * care of blanks, links, Escape and Enter. The toolbar and the link editor work on the same editor
 * through that context, so they must stay inside the composer.
 */
import { type InitialConfigType, LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { ListPlugin } from "@lexical/react/LexicalListPlugin";
import { RichTextPlugin } from "@lexical/react/LexicalRichTextPlugin";
import { type FocusEvent, type ReactNode, useEffect, useId } from "react";
import { logError } from "@/foundation/observability/log-error";
import { classNames } from "../class-names";
import { FieldError } from "../field/FieldError";
import { FieldLabel } from "../field/FieldLabel";
import { fieldNotesId } from "../field/FormFieldWrapper";
import { useFieldContext } from "../field/field-context";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { Text } from "../text/Text";
import { importMarkdownIntoEditor } from "./editor-markdown";
import { keepFocusOnEscape } from "./escape-handling";
import { FloatingLinkEditor } from "./FloatingLinkEditor";
import { registerLineHandling } from "./line-handling";
import { registerLinkHandling } from "./link-handling";
import { richTextNodes } from "./markdown-transformers";
import { RichText } from "./RichText";
import styles from "./RichTextEditor.module.css";
import { type RichTextFormatting, RichTextToolbar } from "./RichTextToolbar";
import { tableImport } from "./table-import";
import { useMarkdownValue } from "./use-markdown-value";
import { registerWhitespaceFormatTransform } from "./whitespace-format";

interface RichTextEditorProps {
  /** Markdown. */
  value: string;
  /**
   * Called for changes to the content, not for a value that was loaded. The caller is expected to
   * pass the markdown back as the value.
   */
  onChange: (markdown: string) => void;
  /** The focus left text and toolbar. */
  onBlur?: () => void;
  labelText?: string;
  placeholder?: string;
  /**
   * Shown between the box and the toolbar. An empty string counts as no error.
   */
  error?: ReactNode;
  /**
   * The accessible name, needed where there is no visible label. Falls back to labelText.
   */
  ariaLabel?: string;
  /**
   * Decides only which buttons the toolbar offers. ListPlugin is mounted in both cases.
   */
  formatting?: RichTextFormatting;
  /**
   * Off by default: Enter then does nothing, and line breaks in pasted text become blanks.
   */
  multiline?: boolean;
  className?: string;
}

/** A field for a short text with bold, italic and links. */
export function RichTextEditor(props: RichTextEditorProps) {
  // Must stay above the early return, since hooks have to run in the same order on each render.
  const { readOnly } = useFieldContext();
  const { value, labelText, className } = props;
  if (readOnly)
    return (
      <div className={classNames(styles["rich-text"], className)}>
        {labelText && <FieldLabel>{labelText}</FieldLabel>}
        {value ? <RichText>{value}</RichText> : <ReadOnlyText />}
      </div>
    );
  // Built on each render, but the composer reads it only when it mounts. A later value reaches the
  // content through useMarkdownValue instead. With an empty value, editorState is undefined and
  // Lexical starts with an empty paragraph of its own.
  const initialConfig: InitialConfigType = {
    namespace: "FormsRichText",
    nodes: richTextNodes,
    html: { import: tableImport },
    theme: {
      text: { bold: styles["text-bold"], italic: styles["text-italic"] },
      link: styles["editor-link"],
    },
    editorState: value ? () => importMarkdownIntoEditor(value) : undefined,
    onError: (error) => logError("Error in the rich text editor:", error),
  };
  return (
    <LexicalComposer initialConfig={initialConfig}>
      <RichTextField {...props} />
    </LexicalComposer>
  );
}

/**
 * The editable element is a div, which a label's htmlFor can't name or focus. That is why
 * ariaLabel defaults to labelText and a click on the label focuses the editor by hand.
 */
function RichTextField({
  value,
  onChange,
  onBlur,
  labelText,
  placeholder,
  error,
  ariaLabel = labelText,
  formatting = "basic",
  multiline = false,
  className,
}: RichTextEditorProps) {
  const [editor] = useLexicalComposerContext();
  const id = useId();
  useMarkdownValue(value, onChange);
  // Each register function returns its own removal, which the effect passes on as cleanup, so that
  // handlers don't pile up when an effect runs again.
  useEffect(() => registerWhitespaceFormatTransform(editor), [editor]);
  useEffect(() => registerLinkHandling(editor), [editor]);
  useEffect(() => keepFocusOnEscape(editor), [editor]);
  // Registered anew when multiline changes, because the handlers hold on to the value they were
  // given.
  useEffect(() => registerLineHandling(editor, multiline), [editor, multiline]);

  // React's blur event bubbles, so this also runs when the focus moves between the text and the
  // buttons. Only a target outside this element, or none at all, is reported.
  const handleBlur = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (!currentTarget.contains(relatedTarget)) onBlur?.();
  };
  // Also guards aria-describedby, because the element with that id exists only while there is an
  // error.
  const hasError = Boolean(error);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches whether its content has focus.
    <div className={classNames(styles["rich-text"], className)} onBlur={handleBlur}>
      {labelText && (
        <FieldLabel htmlFor={id} onClick={() => editor.focus()}>
          {labelText}
        </FieldLabel>
      )}
      <div
        className={classNames(
          styles["rich-text__box"],
          multiline && styles["rich-text__box--multiline"],
          hasError && styles["rich-text__box--error"],
        )}
      >
        <div className={styles["rich-text__container"]}>
          <RichTextPlugin
            contentEditable={
              <ContentEditable
                id={id}
                className={styles["rich-text__content"]}
                aria-label={ariaLabel}
                aria-invalid={hasError}
                aria-multiline={multiline}
                aria-describedby={hasError ? fieldNotesId(id) : undefined}
              />
            }
            placeholder={
              placeholder ? (
                <Text as="div" className={styles["rich-text__placeholder"]}>
                  {placeholder}
                </Text>
              ) : null
            }
            ErrorBoundary={LexicalErrorBoundary}
          />
        </div>
      </div>
      {hasError && (
        <div id={fieldNotesId(id)}>
          <FieldError>{error}</FieldError>
        </div>
      )}
      <RichTextToolbar formatting={formatting} />
      <HistoryPlugin />
      <ListPlugin />
      <FloatingLinkEditor />
    </div>
  );
}
