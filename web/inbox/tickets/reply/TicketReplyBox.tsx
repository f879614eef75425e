/*
 * Shows the reply area of one ticket in two layers. The outer component loads the ticket and picks
 * the key that decides whether the current editor is kept or a new one is mounted; the memoized
 * inner one holds the Slate editor and its draft. Edits flow from Slate into the outer layer's
 * touch callback and the saved draft. A send comes up from the composer and goes through
 * `deliverReply`, which is handed the clean-up, the update request and the clearing of the editor
 * as callbacks. The inbox store carries the draft's transaction ID from the composer's change
 * reports to that request.
 */
import { memo, type RefCallback, useCallback, useContext, useRef } from "react";
import { Slate } from "slate-react";
import { showMissingByUrl } from "@/composer/ticket/attachments/inline-attachments";
import { toEditableDocument } from "@/composer/ticket/editable-document";
import { isSignatureBlock } from "@/composer/ticket/signature-block";
import { getPlainText } from "@/conversation/ticket-text/rich-text-document";
import { useReuseUntouched } from "@/foundation/react/ReuseUntouched";
import { useLatest } from "@/foundation/react/use-latest";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket, TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { updateTicket } from "@/services/fernholt/tickets/tickets.update";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { TicketComposerLayoutContext } from "./layout/TicketComposerLayoutProvider";
import { EmailMismatchBanner } from "./recipients/EmailMismatchBanner";
import { useReplyToAddress } from "./recipients/use-reply-to-address";
import { deliverReply } from "./reply-delivery";
import { TicketMessageBoxWithSuggestions } from "./suggestions/TicketMessageBoxWithSuggestions";
import { ticketSuggestions } from "./suggestions/ticket-reply-suggestions";
import styles from "./TicketReplyBox.module.css";
import { TicketReplyComposer } from "./TicketReplyComposer";
import type { TicketSendRequest } from "./ticket-composer-context";
import { useHasDraft, useTicketDraft } from "./use-ticket-draft";

interface TicketReplyBoxProps {
  /** Full or short. */
  ticketID: string;
  /** The e-mail address of the ticket's customer record. */
  customerEmail?: string;
  /**
   * While set, the composer ignores any switch between reply and note.
   */
  forceNoteMode?: boolean;
  editorModeTooltipText?: string;
  /**
   * Called after a successful delivery only, with the request as the composer made it.
   */
  onSent?: (request: TicketSendRequest) => void;
}

/** The reply area under a ticket's thread. It keeps the draft and sends the message. */
export function TicketReplyBox({ ticketID, ...others }: TicketReplyBoxProps) {
  const { data: ticket } = useSuspenseTicket(ticketID);
  const layout = useContext(TicketComposerLayoutContext);
  // An editor that has been used is never another ticket's, so text, undo history and late responses can't reach it.
  // Each gets the caret when its ticket is opened, which alone is no use.
  const { key, touch, listeners } = useReuseUntouched(ticket.ID, !useHasDraft(ticket.ID));
  const { onFocusCapture: _, ...uses } = listeners;
  const latestTouch = useLatest(touch);
  // Depends on the ref and not on `touch` itself, so a new `touch` doesn't give `ReplyBox` a
  // changed prop and undo its memoization.
  const onEdit = useCallback(() => latestTouch.current(), [latestTouch]);
  return (
    <div className={styles.box} style={{ maxHeight: layout?.messageBoxWrapperMaxHeight }} {...uses}>
      <ReplyBox
        key={key}
        ticket={ticket}
        onEdit={onEdit}
        ticketMessageBoxContainerRef={layout?.ticketMessageBoxContainerRef}
        {...others}
      />
    </div>
  );
}

interface ReplyBoxProps extends Omit<TicketReplyBoxProps, "ticketID"> {
  ticket: Ticket;
  /** The document has changed. */
  onEdit: () => void;
  ticketMessageBoxContainerRef?: RefCallback<HTMLElement>;
}

/** Memoized, because the layout changes with every line that the reply gains. */
const ReplyBox = memo(function ReplyBox({ ticket, onEdit, onSent, ...options }: ReplyBoxProps) {
  const ticketID = ticket.ID;
  const { editor, saveDraft, clearEditor } = useTicketDraft(ticketID);
  const replyToAddress = useReplyToAddress(ticket);
  // Null until the composer has mounted. The composer fills it, so it has to be read when sending
  // and not while rendering.
  const cleanUpRef = useRef<() => Promise<TicketAttachment[]>>(null);

  // Slate calls this for changes of content, not for a mere move of the caret, so clicking around
  // neither marks the editor as used nor saves a draft.
  function handleValueChange(document: RichTextDocument): void {
    onEdit();
    saveDraft(document);
  }

  // Takes the blocks before the first await, so that clearing the editor or typing during the
  // delivery can't change what is sent or reported.
  async function handleSend(request: TicketSendRequest): Promise<boolean> {
    // A note goes out without a signature: a paragraph followed by a signature block leaves just
    // the paragraph if `isPrivate` is true, and both blocks if it is false.
    const blocks = editor.children.filter((node) => !(request.isPrivate && isSignatureBlock(node)));
    const richTextObj = toEditableDocument(blocks);
    const isSent = await deliverReply(
      ticketID,
      { richTextObj, isPrivate: request.isPrivate },
      {
        // Also for an agent who opens the next ticket at once.
        cleanUp: cleanUpRef.current,
        send(files) {
          const message = { richTextObj: showMissingByUrl(richTextObj, files) };
          // Read from the store at the moment of sending, so an ID that was stored after the last
          // render still counts.
          const transactionID = useInboxTicketsStore.getState().getDraftTransactionID(ticketID);
          // `message` and `transactionID` come after the spread and so win over fields of the same
          // name in the request.
          return updateTicket({ ticketID, data: { ...request, message, transactionID } });
        },
        clearEditor,
      },
    );
    if (!isSent) return false;
    // Public replies still have their signature in `blocks`. It is dropped here, so that the
    // suggestions get only the text above or below it.
    const ownText = getPlainText(blocks.filter((node) => !isSignatureBlock(node)));
    ticketSuggestions.sendReplySuggestionsEvent(ticketID, ownText.trim());
    onSent?.(request);
    return true;
  }

  // Slate reads `initialValue` at mount only. Passing the editor's own children keeps the content
  // it already holds.
  return (
    <Slate editor={editor} initialValue={editor.children} onValueChange={handleValueChange}>
      <TicketReplyComposer
        {...options}
        ticketID={ticketID}
        requesterAddress={ticket.requester.email}
        replyToAddress={replyToAddress}
        otherRecipients={ticket.cc}
        className={styles.composer}
        cleanUpRef={cleanUpRef}
        onSend={handleSend}
        onChange={({ transactionID }) => {
          // A change may come without an ID, as when just the mode is switched; the stored ID must
          // survive that.
          if (transactionID) useInboxTicketsStore.getState().setDraftTransactionID(ticketID, transactionID);
        }}
      >
        <EmailMismatchBanner ticket={ticket} />
        <TicketMessageBoxWithSuggestions ticketID={ticketID} />
      </TicketReplyComposer>
    </Slate>
  );
});
