/*
 * Collects files for a help desk record that is still being written. A client opens a transaction,
 * fills it with uploads or with copies from a canned response or signature, and may remove some
 * again. Saving the record passes the transaction's id to `takeAttachments`, which hands over the
 * files and deletes the transaction. All routes work on the workspace's one map of transactions
 * and require the right to write.
 */
import { z } from "zod";
import type { AttachmentTransaction } from "@/services/fernholt/help-desk.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { found, ServiceError } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi, type HelpDeskCaller, requireEditor } from "../../../services/fernholt";
import { storeUpload } from "../../files/files";

const MAX_FILE_SIZE = 20 * 1024 * 1024;

/** A viewer who may write notes may attach files to them. */
function requireWriter(caller: HelpDeskCaller): void {
  // The setting is enough by itself; everyone else must pass as an editor.
  if (!caller.agent.settings?.canSendPrivateMsgAsViewer) requireEditor(caller);
}

/**
 * Also fails for a transaction that has ended, since taking its files deletes it.
 */
const findTransaction = ({ helpDesk }: Workspace, id: string): AttachmentTransaction =>
  found(helpDesk.transactions.get(id), "Transaction");

function storeFiles(workspace: Workspace, files: File[]): Promise<TicketAttachment[]> {
  // All sizes are checked before anything is stored, so one file that is too large refuses the
  // whole upload. A file of exactly 20 MB still passes.
  if (files.some(({ size }) => size > MAX_FILE_SIZE)) {
    throw new ServiceError("requestTooLarge", "A file is larger than 20 MB", { status: 413 });
  }
  // Calls `storeUpload` directly, as the variant for chats would refuse files above 10 MB. The
  // result keeps the order of the upload.
  return Promise.all(
    files.map(async (file) => ({
      ID: newId(),
      cid: newId(),
      name: file.name,
      type: file.type,
      size: file.size,
      url: await storeUpload(workspace, file),
    })),
  );
}

/** Copies the files of a canned response or of an agent's signature. */
function copyFiles({ helpDesk: { records } }: Workspace, sourceId: string): TicketAttachment[] {
  const source = found(
    [...records.cannedResponses, ...records.agents].find(({ ID }) => ID === sourceId),
    "Source",
  );
  // Only a canned response has `shortcuts`, which tells it from an agent. An agent without a
  // signature brings no files.
  const attachments = "shortcuts" in source ? source.attachments : (source.signature?.attachments ?? []);
  // The copy gets an `ID` of its own but keeps its `cid`, by which a repeated copy is recognized.
  // It also keeps the URL, so the content isn't stored twice.
  return attachments.map((attachment) => ({ ...attachment, ID: newId(), external: true }));
}

// A transaction holds files until the message, canned response or signature that they belong to is saved.
export const endpoints = [
  fernholtApi.post("/v1/transactions", {
    authorize: requireWriter,
    body: z.object({ type: z.enum(["ticket", "cannedResponse", "agent"]) }),
    response: wire<AttachmentTransaction>(),
    status: 201,
    handle({ workspace }) {
      const transaction = { ID: newId(), attachments: [] };
      workspace.helpDesk.transactions.set(transaction.ID, transaction);
      return transaction;
    },
  }),

  fernholtApi.get("/v1/transactions/:id", {
    authorize: requireWriter,
    response: wire<AttachmentTransaction>(),
    handle: ({ workspace, params }) => findTransaction(workspace, params.id),
  }),

  fernholtApi.post("/v1/transactions/:id/attachments", {
    authorize: requireWriter,
    acceptsForm: true,
    body: z.union([
      z.object({ attachments: z.union([z.file(), z.array(z.file())]) }),
      z.object({ cannedResponseID: z.string() }),
      z.object({ agentID: z.string() }),
    ]),
    response: wire<TicketAttachment[]>(),
    status: 201,
    async handle({ workspace, params, body }) {
      const transaction = findTransaction(workspace, params.id);
      // `flat` turns a single file into a list and leaves a list as it is.
      const added =
        "attachments" in body
          ? await storeFiles(workspace, [body.attachments].flat())
          : copyFiles(workspace, "agentID" in body ? body.agentID : body.cannedResponseID);
      // A source that is copied twice brings its files once.
      const kept = transaction.attachments.filter(({ cid }) => !added.some((file) => file.cid === cid));
      // The present files are read only after the upload has been awaited, so those that another
      // request added meanwhile are kept. Uploads get a fresh `cid`, so the same file sent twice
      // appears twice.
      transaction.attachments = [...kept, ...added];
      return added;
    },
  }),

  fernholtApi.delete("/v1/transactions/:id/attachments/:attachmentId", {
    authorize: requireWriter,
    // The id may be an attachment's `ID` or its `cid`. One that matches nothing changes nothing,
    // but the transaction itself must exist.
    handle({ workspace, params: { id, attachmentId } }) {
      const transaction = findTransaction(workspace, id);
      transaction.attachments = transaction.attachments.filter(
        ({ ID, cid }) => ID !== attachmentId && cid !== attachmentId,
      );
    },
  }),
];
