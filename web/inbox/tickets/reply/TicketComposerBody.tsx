/*
 * Lays out the box in which a reply or note is written and connects its parts to the composer
 * context. The text and selection come from the surrounding Slate editor, everything about the
 * ticket from `useTicketComposer`, and uploads from `useFileUpload`, so all three providers have
 * to be above it. Keys and dropped files arrive here first and are passed on to the composer, the
 * text or the attachments.
 */
import { type CSSProperties, type DragEvent, type KeyboardEvent, useCallback, useState } from "react";
import { Range } from "slate";
import { useSlateSelector } from "slate-react";
import { useFileUpload } from "@/composer/attachments/file-upload-context";
import { isImageFile } from "@/composer/ticket/images/with-inline-images";
import { isInitialDocument } from "@/composer/ticket/signature-block";
import { MessageBoxPlaceholder } from "@/composer/toolbar/MessageBoxPlaceholder";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { TicketCannedResponses } from "./canned-responses/TicketCannedResponses";
import { ReplyEditable } from "./ReplyEditable";
import { RecipientsBar } from "./recipients/RecipientsBar";
import styles from "./TicketComposerBody.module.css";
import { useTicketComposer } from "./ticket-composer-context";
import { TicketComposerToolbar } from "./toolbar/TicketComposerToolbar";
import { useComposerMinimizing } from "./use-composer-minimizing";

/**
 * Each list of placeholders runs from the longest wording to the shortest; keep that order when
 * adding one.
 */
const REPLY_PLACEHOLDERS = [
  "Write a reply, or type / for actions and # for canned responses",
  "Write a reply, or type / for actions",
  "Write a reply",
];
/**
 * `slice(1)` leaves out the longest reply text, so this list has two wordings with the suggestion
 * key, followed by the two shorter ones without it.
 */
const SUGGESTION_PLACEHOLDERS = [
  "Write a reply, or type Space for a suggestion, / for actions and # for canned responses",
  "Write a reply, or type Space for a suggestion and / for actions",
  ...REPLY_PLACEHOLDERS.slice(1),
];
const NOTE_PLACEHOLDERS = ["Write a note that only your team can see", "Write a private note"];

/**
 * Both refinement components are loaded when they are first rendered, which needs an open
 * refinement or a selection. Each has its own `ContentBoundary` below, apart from the text area.
 */
const TicketInlineRefinement = lazyWithRetry(
  async () => (await import("./refinement/TicketInlineRefinement")).TicketInlineRefinement,
);
const TicketInlineTextActions = lazyWithRetry(
  async () => (await import("./refinement/TicketInlineTextActions")).TicketInlineTextActions,
);

interface TicketComposerBodyProps {
  /** Whether the placeholder names the key that asks for a reply suggestion. */
  offersSuggestion?: boolean;
  /** Runs first; preventing the default keeps the key from the composer. */
  onKeyDown?: (event: KeyboardEvent) => void;
}

/** The box in which a reply is written: recipients, text, attachments and toolbars. */
export function TicketComposerBody({ offersSuggestion = false, onKeyDown }: TicketComposerBodyProps) {
  const composer = useTicketComposer();
  const { editorRef, ticketMessageBoxContainerRef, isReadOnly, addressBarRecipients } = composer;
  const { handleFilesUpload } = useFileUpload();
  // Held in state instead of a ref, because the minimizing hook and the inline refinement need a
  // new render once the element exists.
  const [editable, setEditable] = useState<HTMLElement | null>(null);
  const minimizing = useComposerMinimizing(editable, addressBarRecipients !== undefined);
  const isInitial = useSlateSelector((editor) => isInitialDocument(editor.children));
  // A mere caret is a collapsed range and doesn't count, so the inline actions wait for selected
  // text.
  const hasSelection = useSlateSelector(({ selection }) => selection !== null && Range.isExpanded(selection));
  const hasInlineActions = useEnvironmentFlag(EnvironmentFlag.TicketsInlineTextActions);
  const inlineOption = composer.inlineRefinement.option;

  // Stable between renders, since React would otherwise call the old ref with null and the new one
  // with the element on each render. `editorRef` gets the whole frame, not just the text area.
  const setContainer = useCallback(
    (element: HTMLElement | null) => {
      editorRef.current = element;
      ticketMessageBoxContainerRef?.(element);
    },
    [editorRef, ticketMessageBoxContainerRef],
  );

  /** Images dropped on the text go into it; any other dropped file is attached. */
  function handleDrop(event: DragEvent): void {
    const isOnText = event.target instanceof Node && editable?.contains(event.target);
    const dropped = [...event.dataTransfer.files];
    // The browser would open a file that is dropped beside the text or on a read-only box. A drop
    // on writable text isn't prevented here.
    if (dropped.length > 0 && (!isOnText || isReadOnly)) event.preventDefault();
    // With `photo.png` and `label.pdf` dropped on the text, only `label.pdf` is attached here;
    // dropped on the toolbar, both are.
    const attached = dropped.filter((file) => !(isOnText && isImageFile(file)));
    if (attached.length > 0 && !isReadOnly) handleFilesUpload(attached, "drag_and_drop");
  }

  const replyPlaceholders = offersSuggestion ? SUGGESTION_PLACEHOLDERS : REPLY_PLACEHOLDERS;
  const placeholders = composer.isPrivate ? NOTE_PLACEHOLDERS : replyPlaceholders;
  // A placeholder from the context replaces the lists and doesn't depend on `isInitial`. The lists
  // themselves are used only while the document is still in its initial state.
  const placeholder = composer.placeholder ?? (isInitial && <MessageBoxPlaceholder placeholder={placeholders} />);
  // Loading wins over an earlier success. With neither, the value is false, which becomes
  // undefined below so that the attribute is left out.
  const refinement = composer.isRefinementLoading ? "loading" : composer.isRefinementSuccess && "success";
  return (
    <section
      ref={setContainer}
      aria-label="Message editor"
      data-message-box=""
      className={classNames(styles.frame, composer.className)}
      style={{ "--ticketing-message-box-min-visible-lines": composer.minVisibleLines } as CSSProperties}
      data-note={composer.isPrivate}
      data-error={composer.hasError}
      data-refinement={refinement || undefined}
      onDragOver={(event) => event.dataTransfer.types.includes("Files") && event.preventDefault()}
      onDrop={handleDrop}
    >
      <ContentBoundary>
        <TicketCannedResponses />
      </ContentBoundary>
      {addressBarRecipients && (
        <RecipientsBar
          {...addressBarRecipients}
          ticketID={composer.ticketID}
          customerEmail={composer.customerEmail}
          otherRecipients={composer.otherRecipients}
          heightControl={minimizing.canMinimize ? minimizing : undefined}
        />
      )}
      <div className={styles.editor} data-minimized={minimizing.isMinimized}>
        <ReplyEditable
          ref={setEditable}
          {...composer.imageHandlers}
          aria-label={composer.isPrivate ? "Private note" : "Reply"}
          aria-invalid={composer.hasError}
          data-testid="message-box"
          className={styles.editable}
          readOnly={isReadOnly}
          justInsertedLinkPath={composer.justInsertedLinkPath}
          setJustInsertedLinkPath={composer.setJustInsertedLinkPath}
          onKeyDown={(event) => {
            // `handleKeyDown` is called in either case, with the same event, so `defaultPrevented`
            // is what tells it that the key has been taken.
            if (!event.defaultPrevented) onKeyDown?.(event);
            composer.handleKeyDown(event);
          }}
          onFocus={composer.handleMessageBoxFocus}
          onBlur={composer.onEditorBlur}
        />
        {placeholder && !inlineOption && <div className={styles.placeholder}>{placeholder}</div>}
        {inlineOption && editable && (
          <ContentBoundary>
            <TicketInlineRefinement option={inlineOption} editable={editable} />
          </ContentBoundary>
        )}
        {hasSelection && hasInlineActions && (
          <ContentBoundary>
            <TicketInlineTextActions isReadOnly={isReadOnly} />
          </ContentBoundary>
        )}
      </div>
      <TicketComposerToolbar disabled={isReadOnly} />
    </section>
  );
}
