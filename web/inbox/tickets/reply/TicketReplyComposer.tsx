/*
 * Gathers the state of one message from hooks for mode, attachments, signature, typing, refinement
 * and sending, and hands it to the children as a single context value. `replyKey` ties together
 * the parts that live in shared stores. Uploads and refinements combine into one busy flag that
 * holds back sending, while a refinement or a running send makes the editor read-only. Key presses
 * pass through the parent's handler and the inline refinement before they can trigger a send.
 */
import {
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useId,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import type { Path } from "slate";
import { useSlateSelector, useSlateStatic } from "slate-react";
import { FileUploadProvider } from "@/composer/attachments/FileUploadProvider";
import { hasModifier } from "@/composer/ticket/formatting/formatting-shortcuts";
import { isDocumentEmpty } from "@/composer/ticket/signature-block";
import { ActionPlacementProvider } from "@/composer/toolbar/action-placement";
import { isNoteMode } from "@/composer/toolbar/is-note-mode";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { TicketStatus } from "@/services/fernholt/fernholt-api.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { useTicketRefinement } from "./refinement/use-ticket-refinement";
import { useReplyActivity } from "./reply-activity";
import {
  type TicketComposerChange,
  TicketComposerContext,
  type TicketComposerOptions,
  type TicketComposerState,
} from "./ticket-composer-context";
import { type ReplyAttachments, useAttachmentTiles, useReplyAttachments } from "./use-reply-attachments";
import { useTicketEditorMode } from "./use-ticket-editor-mode";
import { type SendReply, useTicketSend } from "./use-ticket-send";
import { useTicketSignature } from "./use-ticket-signature";
import { useTicketTypingNotifications } from "./use-ticket-typing-notifications";

/**
 * The inherited options are passed on into the context; the props listed here stay with the
 * composer.
 */
export interface TicketReplyComposerProps extends TicketComposerOptions {
  /** The recipients bar needs both addresses. */
  requesterAddress?: string;
  replyToAddress?: string;
  /** Without it there is no send button. */
  onSend?: SendReply;
  /**
   * Each report may hold only the field that changed, so a receiver has to check for the one it
   * wants.
   */
  onChange?: (change: TicketComposerChange) => void;
  onBlur?: () => void;
  /** Runs first; preventing the default keeps the key from the composer. */
  onKeyDown?: (event: KeyboardEvent<HTMLDivElement>) => void;
  /**
   * Called after mounting and then whenever the value flips, not on every render.
   */
  onCanSendChange?: (canSend: boolean) => void;
  uploadingCallback?: (isUploading: boolean) => void;
  /** To be called before the message is sent: leaves only its own files in the transaction, and returns them. */
  cleanUpRef?: Ref<() => Promise<TicketAttachment[]>>;
  children?: ReactNode;
}

/**
 * The state of a reply or note being written, for `TicketComposerBody` to show. It goes inside a `Slate`, serves one
 * ticket (key it by the ticket), and suspends until the agent and the license are loaded.
 */
export function TicketReplyComposer({
  requesterAddress,
  replyToAddress,
  onSend,
  onChange,
  onBlur,
  onKeyDown,
  onCanSendChange,
  uploadingCallback,
  cleanUpRef,
  children,
  ...options
}: TicketReplyComposerProps) {
  const { ticketID, forceNoteMode = false } = options;
  const editorRef = useRef<HTMLElement>(null);
  const formId = useId();
  // Without a ticket the generated form ID serves as the key, which keeps several such composers
  // on one page apart in the shared stores.
  const replyKey = ticketID ?? formId;
  const editor = useSlateStatic();
  const [justInsertedLinkPath, setJustInsertedLinkPath] = useState<Path | null>(null);

  // The selector yields a boolean, so it asks for a render when the text becomes empty or stops
  // being so, not for every letter typed.
  const hasNoText = useSlateSelector((current) => isDocumentEmpty(current.children));
  const { editorMode, isPrivate, setIsPrivate } = useTicketEditorMode({ ticketID, forceNoteMode });
  const files = useReplyAttachments({ ticketID, replyKey, onChange });
  const { insertSignature, removeSignature } = useTicketSignature(replyKey, files.transaction, isPrivate);
  const typing = useTicketTypingNotifications({ ticketID, isPrivate, isEmpty: hasNoText });
  // The presence of the key is what counts, whatever value is stored under it.
  const isUploading = useReplyActivity((state) => replyKey in state.uploads);
  const refinement = useInboxTicketsStore((state) => state.refinementStates[replyKey]);
  const isRefinementLoading = refinement === "loading";
  const refining = useTicketRefinement(replyKey, isPrivate);
  const isBusy = isUploading || isRefinementLoading || refining.inlineRefinement.option !== undefined;
  const hasFiles = files.attachments.length > 0;
  // Files alone are enough: no text and one attachment gives (true && false) || false, so the
  // button is enabled. During the upload `isBusy` turns the result to true.
  const disableSendButton = (hasNoText && !hasFiles) || isBusy;

  // Effect events see the latest callbacks without being dependencies, so a parent that passes a
  // new function on each render doesn't cause another report.
  const reportCanSend = useEffectEvent((canSend: boolean) => onCanSendChange?.(canSend));
  const reportUploading = useEffectEvent((value: boolean) => uploadingCallback?.(value));
  useEffect(() => reportCanSend(!disableSendButton), [disableSendButton]);
  useEffect(() => reportUploading(isUploading), [isUploading]);

  // Has no dependency list on purpose of staying current: the handle is set again after each
  // render, and the parent calls the latest `cleanUp`.
  useImperativeHandle(cleanUpRef, () => files.cleanUp);
  const { sendMessageWithCurrentMode, sentCount, ...send } = useTicketSend({
    replyKey,
    isPrivate,
    hasFiles,
    isBusy,
    onSend,
  });
  // An upload is left out here, so the agent can go on writing while files are still on their way.
  const isReadOnly = isRefinementLoading || send.isSending;

  function beginReply(): void {
    // The focus may come before the editor's last change is rendered.
    if (!isPrivate && isDocumentEmpty(editor.children)) insertSignature();
  }

  function handleEditorModeChange(mode: EditorMode): void {
    const isNote = isNoteMode(mode);
    // The last condition matters for the signature: choosing the reply mode while already in it
    // would otherwise insert one again.
    if (isReadOnly || forceNoteMode || isNote === isPrivate) return;
    if (isNote) removeSignature();
    else insertSignature();
    setIsPrivate(isNote);
    onChange?.({ isPrivate: isNote });
  }

  // The order counts. Word jumps are kept from the page even during a refinement, then the parent
  // and the inline refinement get the key, and sending comes last.
  function handleKeyDown(event: KeyboardEvent<HTMLDivElement>): void {
    // These move the caret by a word; the page would open another ticket.
    if (event.altKey && (event.key === "ArrowLeft" || event.key === "ArrowRight")) event.stopPropagation();
    // During input method composition, Enter confirms the characters being composed and must not
    // send the message.
    if (isRefinementLoading || isComposing(event)) return;
    onKeyDown?.(event);
    refining.inlineRefinement.handleKeyDown(event);
    // Either handler above can claim the key by preventing its default. Enter without the modifier
    // is left to the editor.
    if (event.defaultPrevented || !onSend || event.key !== "Enter" || !hasModifier(event)) return;
    event.preventDefault();
    sendMessageWithCurrentMode(TicketStatus.Pending);
  }

  // Later entries win, so the values computed here replace any of the same name from the options
  // or the hooks.
  const state: TicketComposerState = {
    ...options,
    ...send,
    ...refining,
    editorRef,
    editorMode,
    isPrivate,
    handleEditorModeChange,
    beginReply,
    hasSendAction: onSend !== undefined,
    disableSendButton,
    isReadOnly,
    isRefinementLoading,
    isRefinementSuccess: refinement === "success",
    addressBarRecipients:
      requesterAddress && replyToAddress && !isPrivate ? { requesterAddress, replyToAddress } : undefined,
    handleCannedResponsesMergeAttachments: files.handleCannedResponsesMergeAttachments,
    imageHandlers: files.imageHandlers,
    justInsertedLinkPath,
    setJustInsertedLinkPath,
    handleKeyDown,
    // Focus is what starts a reply, so the signature is put in before the typing handler runs.
    handleMessageBoxFocus() {
      beginReply();
      typing.handleTypingFocus();
    },
    onEditorBlur() {
      typing.handleTypingBlur();
      onBlur?.();
    },
  };

  return (
    <FileUploadProvider onUpload={files.uploadFile} onRemove={files.handleRemoveAttachment}>
      <AttachmentTilesSync files={files} sentCount={sentCount} />
      <TicketComposerContext value={state}>
        <ActionPlacementProvider>{children}</ActionPlacementProvider>
      </TicketComposerContext>
    </FileUploadProvider>
  );
}

/**
 * Renders nothing. It is a component of its own because `TicketReplyComposer` renders
 * `FileUploadProvider` itself, and a hook can read a context only from below its provider.
 */
function AttachmentTilesSync({ files, sentCount }: { files: ReplyAttachments; sentCount: number }) {
  useAttachmentTiles(files, sentCount);
  return null;
}
