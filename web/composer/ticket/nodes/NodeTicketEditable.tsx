/*
 * Runs a Lexical editor on top of the surrounding Slate document. The outer component sets up the
 * Lexical context and plugins; `Content` then ties that editor to the Slate model, which remains
 * the document that the rest of the composer reads. While mounted, it publishes `model.view`,
 * through which model commands such as `toggleLink` reach Lexical. Keys pass the canned responses
 * first, then the caller's handler, then the shortcuts here.
 */
import { LinkNode } from "@lexical/link";
import { ListItemNode, ListNode } from "@lexical/list";
import { LexicalComposer } from "@lexical/react/LexicalComposer";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { ContentEditable } from "@lexical/react/LexicalContentEditable";
import { LexicalErrorBoundary } from "@lexical/react/LexicalErrorBoundary";
import { HistoryPlugin } from "@lexical/react/LexicalHistoryPlugin";
import { ListPlugin } from "@lexical/react/LexicalListPlugin";
import { RichTextPlugin } from "@lexical/react/LexicalRichTextPlugin";
import { HeadingNode, QuoteNode } from "@lexical/rich-text";
import { mergeRegister } from "@lexical/utils";
import { FORMAT_TEXT_COMMAND } from "lexical";
import { type KeyboardEvent, useEffectEvent, useLayoutEffect } from "react";
import { IS_FOCUSED } from "slate-dom";
import { useSlateStatic } from "slate-react";
import marks from "@/conversation/ticket-text/MarkedText.module.css";
import { classNames } from "@/design-system/class-names";
import { registerLinkHandling } from "@/design-system/rich-text/link-handling";
import { useRichTextToolbarState } from "@/design-system/rich-text/use-rich-text-toolbar-state";
import { getLatinLetter } from "@/foundation/keyboard/keyboard-keys";
import { logError } from "@/foundation/observability/log-error";
import type { RichTextMark } from "@/services/fernholt/tickets/rich-text.types";
import { ComposerLinkPopover } from "../../links/ComposerLinkPopover";
import { toggleList } from "../formatting/formats";
import { hasModifier } from "../formatting/formatting-shortcuts";
import links from "../links/LinkElement.module.css";
import type { TicketEditableProps } from "../TicketEditable";
import editable from "../TicketEditable.module.css";
import { $loadSelection, registerModelSync } from "./model-sync";
import { ImageHandlersContext } from "./NodeInlineImage";
import styles from "./NodeTicketEditable.module.css";
import { registerEditing } from "./register-editing";
import { TicketImageNode, TicketLineBreakNode, TicketOpaqueNode, TicketSignatureNode } from "./ticket-nodes";

export const NODE_EDITOR_CONFIG = {
  namespace: "ticket-reply",
  nodes: [
    HeadingNode,
    QuoteNode,
    ListNode,
    ListItemNode,
    LinkNode,
    TicketLineBreakNode,
    TicketImageNode,
    TicketOpaqueNode,
    TicketSignatureNode,
  ],
  theme: { link: links.link, text: { ...marks, underlineStrikethrough: styles["underline-strikethrough"] } },
  // Logging without rethrowing lets Lexical try to recover instead of taking down the composer.
  // The conversion test overrides this, so that errors fail there.
  onError: (error: Error) => logError("Error in the ticket editor:", error),
};

/**
 * Keys have the form that `handleShortcut` builds, and Shift is part of them: with the modifier,
 * Shift and X give "shift+X" and strike the text through, while X alone matches nothing and is
 * left to the browser as cut.
 */
const MARK_SHORTCUTS: Record<string, RichTextMark> = { B: "bold", I: "italic", E: "code", "shift+X": "strikethrough" };
/** With Shift, which changes the character, so by key code. */
const LIST_SHORTCUTS: Record<string, "numbered-list" | "bulleted-list"> = {
  Digit7: "numbered-list",
  Digit8: "bulleted-list",
};

/** The node-based engine's counterpart of `TicketEditable`. It edits the document of the surrounding `Slate`. */
export function NodeTicketEditable(props: TicketEditableProps) {
  // Passed on by context, because the images are rendered by Lexical's plugin and can't be given
  // props from here. The provider must therefore enclose `RichTextPlugin`.
  const { onImageUpload, onImageDelete, setIsUploading } = props;
  return (
    <LexicalComposer initialConfig={NODE_EDITOR_CONFIG}>
      <ImageHandlersContext value={{ onImageUpload, onImageDelete, setIsUploading }}>
        <RichTextPlugin
          contentEditable={
            <div className={styles.frame}>
              <Content {...props} />
            </div>
          }
          ErrorBoundary={LexicalErrorBoundary}
        />
      </ImageHandlersContext>
      <HistoryPlugin />
      <ListPlugin />
      <ComposerLinkPopover />
    </LexicalComposer>
  );
}

function Content({ ref, className, readOnly, onKeyDown, onFocus, onBlur, ...props }: TicketEditableProps) {
  const [editor] = useLexicalComposerContext();
  const model = useSlateStatic();
  const toolbar = useRichTextToolbarState();
  // `model.view` is built once per editor and model, so it needs a function that still calls the
  // toolbar of the latest render.
  const toggleLink = useEffectEvent(() => toolbar.insertLink());

  useLayoutEffect(() => editor.setEditable(!readOnly), [editor, readOnly]);
  useLayoutEffect(() => {
    model.view = {
      getRootElement: () => editor.getRootElement(),
      focus() {
        // Focus first, then selection: the model keeps its selection while a menu has the focus,
        // and loading it puts the caret back where the agent left it.
        editor.getRootElement()?.focus({ preventScroll: true });
        editor.update(() => $loadSelection(model));
      },
      toggleMark: (mark) => editor.dispatchCommand(FORMAT_TEXT_COMMAND, mark),
      toggleLink: () => toggleLink(),
    };
    return mergeRegister(
      registerModelSync(editor, model),
      registerEditing(editor, model),
      registerLinkHandling(editor),
      () => {
        // With no view, `toggleLink` works on the Slate document again instead of calling an
        // editor that is gone.
        model.view = undefined;
      },
    );
  }, [editor, model]);

  function handleShortcut(event: KeyboardEvent): void {
    // For example, Shift with B gives "shift+B", which has no entry. Such a key falls through to
    // the return below and keeps its default action.
    const key = `${event.shiftKey ? "shift+" : ""}${getLatinLetter(event)}`;
    const [mark, list] = [MARK_SHORTCUTS[key], event.shiftKey && LIST_SHORTCUTS[event.code]];
    if (mark) model.view?.toggleMark(mark);
    else if (list) toggleList(model, list);
    else if (key === "K") model.view?.toggleLink();
    // This engine has no underline.
    else if (key !== "U") return;
    event.preventDefault();
    // The application has shortcuts on the same keys.
    event.stopPropagation();
  }

  // Bound to the capture phase, so it runs before Lexical's own key listener. Lexical also knows
  // Ctrl+B; if a handled key got through to it, bold would be toggled twice and nothing would
  // change.
  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    // An image's dialog is a React child, but its keys are its own.
    if (
      event.target !== event.currentTarget ||
      model.cannedResponses.preventArrowKeysWhenSelectingCannedResponse(event)
    )
      return;
    onKeyDown?.(event);
    // A caller that has used the key says so with `preventDefault`, and then no shortcut runs.
    if (!event.defaultPrevented && !readOnly && hasModifier(event)) handleShortcut(event);
  }

  return (
    <ContentEditable
      ref={ref}
      aria-label={props["aria-label"]}
      aria-invalid={props["aria-invalid"]}
      data-testid={props["data-testid"]}
      className={classNames(editable.editable, className)}
      onKeyDownCapture={handleKeyDown}
      onFocus={(event) => {
        // Slate's `ReactEditor.isFocused` reads this map, which Slate's own editable would
        // normally fill. It is set before `onFocus`, so that the callback already sees the new
        // state.
        IS_FOCUSED.set(model, true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        IS_FOCUSED.delete(model);
        onBlur?.(event);
      }}
    />
  );
}
