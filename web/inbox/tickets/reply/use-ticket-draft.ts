import { useCallback, useEffect, useRef } from "react";
import { replaceDocument } from "@/composer/ticket/editor-commands";
import { getImageUploads, settleLocalImages } from "@/composer/ticket/images/image-uploads";
import { isDocumentEmpty } from "@/composer/ticket/signature-block";
import { removeRunningCommand } from "@/composer/ticket/use-action-picker-trigger";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { hasDraft } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { forgetModeOnceLeft, shownDrafts } from "./reply-activity";
import { useReplyEditor } from "./use-reply-editor";

const readDraft = (ticketID: string) => useInboxTicketsStore.getState().getDraftMessage(ticketID);

/** Whether anything is stored for the ticket's next message. */
export const useHasDraft = (ticketID: string): boolean =>
  useInboxTicketsStore((state) => hasDraft(state, ticketID) || ticketID in state.draftTransactionIDs);

/** Points the draft's images at their stored files as their uploads end, for a draft that no editor shows any more. */
function finishUploadsInDraft(ticketID: string): void {
  const settle = () => {
    const draft = readDraft(ticketID);
    if (draft && !shownDrafts.has(ticketID))
      useInboxTicketsStore.getState().setDraftMessage(ticketID, settleLocalImages(draft));
  };
  for (const upload of getImageUploads(readDraft(ticketID) ?? [])) upload.then(settle, settle);
}

/** An editor whose document is the ticket's draft: it saves every change, and shows those made in another tab. */
export function useTicketDraft(ticketID: string) {
  const storedDraft = useRef(readDraft(ticketID));
  const editor = useReplyEditor(storedDraft.current);
  /** The document as it was loaded. Saving it back would overwrite what another tab has typed since. */
  const loadedDocument = useRef(editor.children);

  const saveDraft = useCallback(
    (document: RichTextDocument): void => {
      const draft = isDocumentEmpty(document) ? undefined : document;
      if (document === loadedDocument.current || draft === storedDraft.current) return;
      storedDraft.current = draft;
      const { setDraftMessage, clearDraftMessage } = useInboxTicketsStore.getState();
      if (draft) setDraftMessage(ticketID, draft);
      else clearDraftMessage(ticketID);
    },
    [ticketID],
  );

  useEffect(() => {
    function followStore(): void {
      const draft = readDraft(ticketID);
      if (draft === storedDraft.current) return;
      storedDraft.current = draft;
      replaceDocument(editor, draft);
      loadedDocument.current = editor.children;
    }
    followStore();
    shownDrafts.add(ticketID);
    const unsubscribe = useInboxTicketsStore.subscribe(followStore);
    return () => {
      // Slate tells nobody of a change to an editor that is gone.
      if (removeRunningCommand(editor)) saveDraft(editor.children);
      unsubscribe();
      shownDrafts.delete(ticketID);
      finishUploadsInDraft(ticketID);
      forgetModeOnceLeft(ticketID);
    };
  }, [editor, ticketID, saveDraft]);

  /** For what isn't part of the draft: a signature alone. The editor may be gone by then. */
  function clearEditor(): void {
    replaceDocument(editor);
    loadedDocument.current = editor.children;
  }

  return { editor, saveDraft, clearEditor };
}
