import { difference } from "es-toolkit";
import { useId, useLayoutEffect, useMemo, useRef } from "react";
import { isNotFound } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { useLatest } from "@/foundation/react/use-latest";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { transactionQuery } from "@/services/fernholt/transactions/transactions.get";
import type { TransactionOwner } from "@/services/fernholt/transactions/transactions.instance";
import {
  createTransaction,
  deleteAttachment,
  getAttachmentId,
  mergeAttachments,
  uploadAttachments,
} from "@/services/fernholt/transactions/transactions.update";
import { findUnusedAttachments } from "./inline-attachments";

interface TransactionOptions {
  type: TransactionOwner["type"];
  ticketID?: string;
  cannedResponseID?: string;
  agentID?: string;
  /** The hook follows later changes too: a draft's transaction is used up by a send, or created in another tab. */
  initialTransactionID?: string;
  /** Called once for each transaction that is created. */
  onChange?: (change: { transactionID: string }) => void;
  /** Called when the service no longer has the transaction, and so its files. The next upload creates another. */
  onExpired?: () => void;
}

interface MergeOptions {
  onSuccess?: (attachments: TicketAttachment[]) => void;
  cannedResponseIDOverride?: string;
  agentIDOverride?: string;
  openNewTransaction?: boolean;
}

/** The creations in flight, by ticket or else by editor. A ticket's composer can be reopened before its one ends. */
const creations = new Map<string, Promise<string>>();

function getOwner({ type, ticketID, cannedResponseID, agentID }: TransactionOptions): TransactionOwner {
  if (type === "ticket") return { type, ticketID };
  return type === "agent" ? { type, agentID } : { type, cannedResponseID };
}

async function logFailure<Result>(operation: string, run: () => Promise<Result>): Promise<Result> {
  try {
    return await run();
  } catch (error) {
    logError(`Error in ${operation}:`, error);
    throw error;
  }
}

/**
 * Keeps the files of the document being written in a transaction, which is created on first use. It serves one
 * document: mount it afresh for another. The returned object never changes.
 */
export function useTransactionAttachments(options: TransactionOptions) {
  const latest = useLatest(options);
  const { initialTransactionID } = options;
  const currentId = useRef(initialTransactionID);
  const editorId = useId();

  useLayoutEffect(() => {
    currentId.current = initialTransactionID;
  }, [initialTransactionID]);

  return useMemo(() => {
    function ensureTransaction(forceNew = false): Promise<string> {
      if (currentId.current && !forceNew) return Promise.resolve(currentId.current);
      const key = latest.current.ticketID ?? editorId;
      const creation =
        creations.get(key) ??
        createTransaction(getOwner(latest.current))
          .then(({ ID }) => {
            currentId.current = ID;
            latest.current.onChange?.({ transactionID: ID });
            return ID;
          })
          .finally(() => creations.delete(key));
      creations.set(key, creation);
      return creation;
    }

    async function handleRemoveFile(attachmentID?: string): Promise<void> {
      if (currentId.current && attachmentID) await deleteAttachment(currentId.current, attachmentID);
    }

    async function deleteTransactionAttachments(attachmentIDs: string[]): Promise<void> {
      await Promise.all(attachmentIDs.map(handleRemoveFile));
    }

    /** What the transaction holds now; nothing while there is none, or when it has expired. */
    async function getTransactionAttachments(): Promise<TicketAttachment[]> {
      const id = currentId.current;
      try {
        return id ? (await transactionQuery.fetch(id)).attachments : [];
      } catch (error) {
        if (!isNotFound(error)) throw error;
        if (currentId.current === id) {
          currentId.current = undefined;
          latest.current.onExpired?.();
        }
        return [];
      }
    }

    /** An old draft's transaction may have expired; the files then go into a new one. */
    async function addToTransaction(add: (id: string) => Promise<TicketAttachment[]>, forceNew = false) {
      const id = await ensureTransaction(forceNew);
      try {
        return await add(id);
      } catch (error) {
        // A merge also gets a 404 for a missing source, so the transaction itself is checked.
        if (isNotFound(error)) await getTransactionAttachments();
        if (currentId.current === id || !isNotFound(error)) throw error;
        return add(await ensureTransaction());
      }
    }

    return {
      handleRemoveFile,
      deleteTransactionAttachments,
      getTransactionAttachments,

      handleFileUpload: (file: File, onProgress?: (fraction: number) => void) =>
        logFailure("handleFileUpload", async () => {
          const [attachment] = await addToTransaction((id) => uploadAttachments(id, [file], onProgress));
          return { remoteID: attachment?.ID ?? "", bucketUrl: attachment?.url ?? "" };
        }),

      handleMergeAttachments: ({ onSuccess, openNewTransaction, ...overrides }: MergeOptions = {}) =>
        logFailure("handleMergeAttachments", async () => {
          const source = {
            cannedResponseID: overrides.cannedResponseIDOverride ?? latest.current.cannedResponseID,
            agentID: overrides.agentIDOverride ?? latest.current.agentID,
          };
          const merged = await addToTransaction((id) => mergeAttachments(id, source), openNewTransaction);
          onSuccess?.(merged);
        }),

      /** Deletes the attachments that the document no longer shows, except those with the given IDs. Returns the rest. */
      async cleanUpDeletedInlineImages(
        document: RichTextDocument,
        keptIds: readonly string[],
      ): Promise<TicketAttachment[]> {
        const stored = await getTransactionAttachments();
        const unused = findUnusedAttachments(stored, document, keptIds);
        await deleteTransactionAttachments(unused.map(getAttachmentId));
        return difference(stored, unused);
      },
    };
  }, [latest, editorId]);
}

export type TransactionAttachments = ReturnType<typeof useTransactionAttachments>;
