/*
 * Sets up a Lexical editor that starts from markdown and reports its states to the caller, who
 * converts them back when needed. The outer component builds the configuration and the composer;
 * the inner one is rendered inside the composer, because the hook that hands out the editor works
 * just there. Behaviour is added in two ways: effects that register handlers on the editor, and
 * plugin components that are mounted depending on the props. Read-only mode uses the same editor
 * without the toolbar and the editing plugins, and treats links differently.
 */
import { AutoFocusPlugin } from "@lexical/react/LexicalAutoFocusPlugin";
import { type InitialConfigType, LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { EditorRefPlugin } from "@lexical/react/LexicalEditorRefPlugin";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { ListPlugin } from "@lexical/react/LexicalListPlugin";
import { MarkdownShortcutPlugin } from "@lexical/react/LexicalMarkdownShortcutPlugin";
import { OnChangePlugin } from "@lexical/react/LexicalOnChangePlugin";
import { RichTextPlugin } from "@lexical/react/LexicalRichTextPlugin";
import type { EditorState, LexicalEditor } from "lexical";
import { type FocusEvent, type Ref, useEffect, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { importMarkdownIntoEditor } from "@/design-system/rich-text/editor-markdown";
import { keepFocusOnEscape } from "@/design-system/rich-text/escape-handling";
import { FloatingLinkEditor } from "@/design-system/rich-text/FloatingLinkEditor";
import { registerLinkHandling } from "@/design-system/rich-text/link-handling";
import { markdownTransformers, richTextNodes } from "@/design-system/rich-text/markdown-transformers";
import { tableImport } from "@/design-system/rich-text/table-import";
import { registerWhitespaceFormatTransform } from "@/design-system/rich-text/whitespace-format";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { logError } from "@/foundation/observability/log-error";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import styles from "./ArticleEditor.module.css";
import { ArticleToolbar, type ArticleToolbarOption } from "./ArticleToolbar";
import { FlattenHeadingsPlugin } from "./FlattenHeadingsPlugin";
import { PasteLinkPlugin } from "./PasteLinkPlugin";
import { PreviewLinksPlugin } from "./PreviewLinksPlugin";

interface ArticleEditorProps {
  /** Markdown, read once. */
  initialContent?: string;
  /** Called after each change of the content. `convertToMarkdown` reads the state. */
  onChange?: (state: EditorState) => void;
  /**
   * Called when the text itself loses the focus, which includes a move to the toolbar.
   */
  onBlur?: () => void;
  /**
   * Receives the Lexical editor, for callers that need to act on it directly.
   */
  editorRef?: Ref<LexicalEditor>;
  placeholder?: string;
  /**
   * May change after mounting: an effect passes it on to the editor, and the toolbar and plugins
   * are swapped with it.
   */
  readOnly?: boolean;
  /**
   * On by default, with the caret at the start of the content.
   */
  autoFocus?: boolean;
  withBorder?: boolean;
  fullWidth?: boolean;
  /** Keeps headings out of the content. */
  flattenHeadings?: boolean;
  /** The toolbar above the content, or floating below it. */
  variant?: "default" | "floatingToolbar";
  /**
   * Without it the toolbar shows all its controls.
   */
  toolbarOptions?: readonly ArticleToolbarOption[];
  animatedToolbar?: boolean;
  /**
   * Shows the toolbar while the focus is in the text or in the toolbar itself. It has no effect in
   * read-only mode.
   */
  showToolbarOnFocus?: boolean;
  /**
   * Sets the limit that the counter shows, without enforcing it; longer content is still accepted
   * and reported. The floating toolbar has no counter.
   */
  maxCharacters?: number;
  /**
   * Passed on to the counter, so it does nothing without `maxCharacters`.
   */
  characterCountThreshold?: number;
}

/** Edits markdown as formatted text. */
export function ArticleEditor(props: ArticleEditorProps) {
  const { initialContent, readOnly = false } = props;
  // The composer takes this configuration at its first render and ignores later ones. A change of
  // `readOnly` therefore needs the effect in `ArticleField`, and new `initialContent` needs a new
  // mount. Empty content is treated like missing content, and the editor starts blank.
  const initialConfig: InitialConfigType = {
    namespace: "ArticleEditor",
    nodes: richTextNodes,
    html: { import: tableImport },
    editable: !readOnly,
    theme: {
      text: {
        bold: styles["text-bold"],
        italic: styles["text-italic"],
        underline: styles["text-underline"],
        strikethrough: styles["text-strikethrough"],
        underlineStrikethrough: styles["text-underline-strikethrough"],
      },
      link: styles["text-link"],
    },
    editorState: initialContent ? () => importMarkdownIntoEditor(initialContent) : undefined,
    // Lexical hands its errors to this callback; they are logged and not thrown on to React.
    onError: (error) => logError("Error in the article editor:", error),
  };
  return (
    <LexicalComposer initialConfig={initialConfig}>
      <ArticleField {...props} />
    </LexicalComposer>
  );
}

/**
 * Holds the defaults of the props. `readOnly` has its default in the outer component as well,
 * since the configuration is built there from the raw props.
 */
function ArticleField({
  onChange,
  onBlur,
  editorRef,
  placeholder,
  readOnly = false,
  autoFocus = true,
  withBorder = false,
  fullWidth = true,
  flattenHeadings = false,
  variant = "default",
  toolbarOptions,
  animatedToolbar = false,
  showToolbarOnFocus = false,
  maxCharacters,
  characterCountThreshold,
}: ArticleEditorProps) {
  const [editor] = useLexicalComposerContext();
  const [hasFocus, setHasFocus] = useState(false);
  // What this registration and the next two return is handed to React as the cleanup, so they end
  // with the component or when the editor changes.
  useEffect(() => registerLinkHandling(editor), [editor]);
  useEffect(() => keepFocusOnEscape(editor), [editor]);
  useEffect(() => registerWhitespaceFormatTransform(editor), [editor]);
  // Keeps the editor in step with the prop after mounting, when the `editable` of the
  // configuration no longer counts.
  useEffect(() => editor.setEditable(!readOnly), [editor, readOnly]);

  // React's blur event bubbles, so this also runs when the focus moves between the text and the
  // toolbar. `relatedTarget` is the element that gets the focus: inside the wrapper nothing
  // changes, while outside it, or with null, the editor counts as left.
  const handleBlur = ({ currentTarget, relatedTarget }: FocusEvent) => {
    if (!currentTarget.contains(relatedTarget)) setHasFocus(false);
  };
  const isFloating = variant === "floatingToolbar";
  // Read-only mode wins over the focus setting. With `showToolbarOnFocus`, the toolbar is
  // unmounted whenever the focus leaves the wrapper, and its state starts afresh at the next
  // focus.
  const toolbar = !readOnly && (!showToolbarOnFocus || hasFocus) && (
    <ArticleToolbar
      isFloating={isFloating}
      isAnimated={animatedToolbar}
      hasHeadings={!flattenHeadings}
      options={toolbarOptions}
      {...{ maxCharacters, characterCountThreshold }}
    />
  );
  // The wrapper contains both the text and the toolbar, so that one pair of focus handlers covers
  // them. `onChange` is not called for mere caret moves, because selection changes are ignored.
  // The plugins for pasted links, markdown shortcuts and link editing are left out of a preview,
  // which gets the plugin for its links instead.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches whether its content has focus.
    <div
      className={classNames(
        styles.editor,
        withBorder && styles["editor--with-border"],
        !fullWidth && styles["editor--narrow"],
      )}
      onFocus={() => setHasFocus(true)}
      onBlur={handleBlur}
    >
      {readOnly && (
        <Tag size="sm" leftNode={<Icon source={VisibilityOn} size="xsmall" />}>
          Preview
        </Tag>
      )}
      <div className={styles.editor__container}>
        <RichTextPlugin
          contentEditable={
            <ContentEditable
              className={styles.editor__content}
              aria-label="Article editor"
              aria-multiline
              onBlur={onBlur}
            />
          }
          placeholder={
            placeholder ? (
              <Text as="div" size="lg" className={styles.editor__placeholder}>
                {placeholder}
              </Text>
            ) : null
          }
          ErrorBoundary={LexicalErrorBoundary}
        />
      </div>
      {/* After the text, which Tab leads to from the field before it. Unless it floats, it is shown above. */}
      {toolbar}
      <HistoryPlugin />
      <ListPlugin />
      {flattenHeadings && <FlattenHeadingsPlugin />}
      {onChange && <OnChangePlugin ignoreSelectionChange onChange={onChange} />}
      {editorRef && <EditorRefPlugin editorRef={editorRef} />}
      {readOnly ? (
        <PreviewLinksPlugin />
      ) : (
        <>
          <PasteLinkPlugin />
          <MarkdownShortcutPlugin transformers={markdownTransformers} />
          <FloatingLinkEditor />
        </>
      )}
      {autoFocus && <AutoFocusPlugin defaultSelection="rootStart" />}
    </div>
  );
}
