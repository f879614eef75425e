/*
 * Holds the files of a reply, uploads and deletes them through a transaction, and keeps the tiles
 * in line with them. The list lives in the store for an existing ticket and in local state for a
 * form, and the handlers alter it through `change`. `useAttachmentTiles` then compares the list
 * with the tiles and adds or removes what differs. Both hooks share `shownIds`: an uploaded file
 * must be entered there before it joins the list, because it already has a tile.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { useSlateStatic } from "slate-react";
import { useFileUpload } from "@/composer/attachments/file-upload-context";
import { describeUploadFailure, type UploadedFile } from "@/composer/attachments/uploaded-file";
import { isInlineAttachment } from "@/composer/ticket/attachments/inline-attachments";
import { mapTransactionAttachmentToUploadedFile } from "@/composer/ticket/attachments/map-transaction-attachment-to-uploaded-file";
import { useTransactionAttachments } from "@/composer/ticket/attachments/use-transaction-attachments";
import { isSignatureBlock } from "@/composer/ticket/signature-block";
import { getImages } from "@/conversation/ticket-text/rich-text-document";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { useLatest } from "@/foundation/react/use-latest";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { getAttachmentId } from "@/services/fernholt/transactions/transactions.update";
import { isNote } from "@/stores/inbox-tickets/reply-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { asUpload, countUpload } from "./reply-activity";
import type { CannedResponseFiles } from "./ticket-composer-context";

/**
 * One shared array, so that the selector returns the same reference each time. A new `[]` per call
 * would look like a change to the store's subscribers.
 */
const NONE: TicketAttachment[] = [];

interface ReplyAttachmentsOptions {
  ticketID?: string;
  replyKey: string;
  onChange?: (change: { transactionID: string }) => void;
}

/**
 * The files of a reply. A ticket's are part of its draft, and get there even when their upload ends after the agent
 * has left the ticket.
 */
export function useReplyAttachments({ ticketID, replyKey, onChange }: ReplyAttachmentsOptions) {
  const editor = useSlateStatic();
  const [formAttachments, setFormAttachments] = useState(NONE);
  const draftAttachments = useInboxTicketsStore((state) => state.draftAttachments[ticketID ?? ""] ?? NONE);
  const attachments = ticketID ? draftAttachments : formAttachments;
  // The memoized handlers outlive a render, so they read the current list through this and not
  // from their closure.
  const latest = useLatest(attachments);
  const isShown = useRef(true);
  useEffect(() => {
    // Set on each run and not just initially, because React's Strict Mode runs the clean-up and
    // then the effect again on the same ref.
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  // Counts the times files were lost to an expired transaction. `cleanUp` compares the count
  // before and after its wait, so no flag has to be reset.
  const lossCount = useRef(0);
  const initialTransactionID = useInboxTicketsStore((state) => state.draftTransactionIDs[replyKey]);
  const transaction = useTransactionAttachments({
    type: "ticket",
    ticketID,
    initialTransactionID,
    onChange,
    onExpired() {
      // Forgotten even when nothing was lost, so that the draft doesn't come back to the expired
      // transaction.
      useInboxTicketsStore.getState().setDraftTransactionID(replyKey, undefined);
      // Images in the signature don't belong to the draft's files, so they don't count as a loss.
      const images = getImages(editor.children.filter((node) => !isSignatureBlock(node)));
      if (attachments.length === 0 && !images.some(({ url }) => url)) return;
      lossCount.current++;
      // `handlers` is declared further down. This works because the callback runs after the render
      // has assigned it.
      handlers.change(() => []);
      showToast({ kind: "error", content: "The files in this draft have expired. Add them again." });
    },
  });

  // The two sets below live as long as this memo. Another ticket, reply key or transaction starts
  // with empty ones.
  const handlers = useMemo(() => {
    /** The attachments that have had a tile. */
    const shownIds = new Set<string>();
    // Keyed by the file itself, because a remote ID exists only once the upload has ended.
    const removedWhileUploading = new WeakSet<File>();

    // Works on the list as it is at the time of the call. If B and C finish uploading one after
    // the other beside A, the second update starts from A and B, and neither is lost.
    function change(update: (current: TicketAttachment[]) => TicketAttachment[]): void {
      const store = useInboxTicketsStore.getState();
      if (ticketID) store.setDraftAttachments(ticketID, update(store.draftAttachments[ticketID] ?? NONE));
      else setFormAttachments(update);
    }

    // What can't be deleted now is deleted by the clean-up before sending.
    const deleteFile = (id: string) =>
      transaction.handleRemoveFile(id).catch((error) => logError("Failed to remove attachment:", error));

    return {
      shownIds,
      change,

      /** Leaves only the message's own files in its transaction, and returns them. Rejects when they have expired. */
      async cleanUp(): Promise<TicketAttachment[]> {
        // The transaction may expire during the wait below, which empties the list. Without this
        // comparison the message could go out without its files.
        const lossesBefore = lossCount.current;
        const keptIds = latest.current.map(getAttachmentId);
        const files = await transaction.cleanUpDeletedInlineImages(editor.children, keptIds);
        if (lossCount.current > lossesBefore) throw new Error("The draft's transaction has expired.");
        return files;
      },
      imageHandlers: {
        onImageUpload: transaction.handleFileUpload,
        onImageDelete: deleteFile,
        setIsUploading: (isUploading: boolean) => countUpload(replyKey, isUploading),
      },

      uploadFile: (file: File) =>
        asUpload(replyKey, async () => {
          const { getState } = useInboxTicketsStore;
          // Read before the upload, since the mode may change while it runs.
          const wasNote = ticketID !== undefined && isNote(getState(), ticketID);
          const stored = await transaction.handleFileUpload(file).catch((error) => {
            // The tile that would show the failure has gone with the composer.
            if (ticketID && !isShown.current) showToast({ kind: "error", content: describeUploadFailure(file, error) });
            // Thrown on in either case, so the steps below run only for a stored file.
            throw error;
          });
          const { name, type, size } = file;
          // Must come before `change`, or the tile effect would take the file for a new one and
          // add a second tile.
          shownIds.add(stored.remoteID);
          // The tile was removed during the upload, so the stored file is deleted and never joins
          // the draft.
          if (removedWhileUploading.has(file)) {
            void deleteFile(stored.remoteID);
            return stored;
          }
          // Another tab may have begun a reply since, with which the customer would get the file.
          if (wasNote && getState().emptyBoxMode[ticketID] === "note") getState().setMessageBoxMode(ticketID, "note");
          change((current) => [...current, { ID: stored.remoteID, url: stored.bucketUrl, name, type, size }]);
          return stored;
        }),

      handleRemoveAttachment({ remoteID, originalFile }: UploadedFile): void {
        // Noted before the check below, which returns early for a file that has no remote ID yet.
        // `uploadFile` finds the mark when the upload ends and deletes the file then.
        removedWhileUploading.add(originalFile);
        // A file that has already left the list isn't deleted a second time.
        if (!remoteID || !latest.current.some((attachment) => getAttachmentId(attachment) === remoteID)) return;
        change((current) => current.filter((attachment) => getAttachmentId(attachment) !== remoteID));
        void deleteFile(remoteID);
      },

      handleCannedResponsesMergeAttachments({ id, richTextObj }: CannedResponseFiles): void {
        // Merged files are not entered in `shownIds`, which is how the tile effect knows to add
        // tiles for them.
        const onSuccess = (merged: TicketAttachment[]) =>
          change((current) => [...current, ...merged.filter((file) => !isInlineAttachment(file, richTextObj))]);
        asUpload(replyKey, () => transaction.handleMergeAttachments({ cannedResponseIDOverride: id, onSuccess })).catch(
          () => showToast({ kind: "error", content: "Couldn't add the canned response's attachments." }),
        );
      },
    };
  }, [editor, ticketID, replyKey, transaction, latest]);

  return { attachments, transaction, ...handlers };
}

export type ReplyAttachments = ReturnType<typeof useReplyAttachments>;

/** Keeps the tiles in step with the attachments, which also come from a draft, a canned response or another tab. */
export function useAttachmentTiles({ attachments, shownIds }: ReplyAttachments, sentCount: number): void {
  const upload = useFileUpload();
  const { files, appendUploadedFiles, removeFile } = upload;

  // A failed upload belongs to the message that has just been sent, not to the next one.
  const dropFailures = useEffectEvent(() => {
    for (const { id } of upload.uploadErrors) upload.dismissError(id);
    for (const { id, uploadStatus } of files) if (uploadStatus === "failed") removeFile(id);
  });
  // Zero means that nothing has been sent yet. The effect event sees the current files without
  // making them a dependency, so failures are dropped after a send and not whenever a file
  // changes.
  useEffect(() => {
    if (sentCount > 0) dropFailures();
  }, [sentCount]);

  useEffect(() => {
    const ids = attachments.map(getAttachmentId);
    // Has to be worked out before the next line enters the IDs, after which nothing would count as
    // new.
    const added = attachments.filter((attachment) => !shownIds.has(getAttachmentId(attachment)));
    for (const id of ids) shownIds.add(id);
    if (added.length > 0) appendUploadedFiles(added.map(mapTransactionAttachmentToUploadedFile));
    // With tiles A and B and attachments A and C, C was appended above and B goes here. A tile
    // without a remote ID stays, as its upload hasn't produced an attachment to compare with.
    for (const { id, remoteID } of files) if (remoteID && !ids.includes(remoteID)) removeFile(id);
  }, [attachments, shownIds, files, appendUploadedFiles, removeFile]);
}
