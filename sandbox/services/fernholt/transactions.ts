/*
 * Holds uploaded or copied files until something is saved with them. A client opens a transaction,
 * adds files to it by form or by copying from a record, and then names its ID in the request that
 * saves the ticket, message or record. That request calls takeAttachments, which hands over the
 * list and deletes the transaction, so each one can be used once. The last route works on canned
 * responses that are saved already, and therefore tells of the change itself.
 */
import type { AttachmentTransaction } from "@/services/fernholt/help-desk.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import type { Backend } from "../../backend";
import { getChoice, getOptionalText, isFields } from "../../fields";
import { ServiceError } from "../../service-error";
import { storeFile } from "../../workspace/files";
import { touch } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { requireEditor } from "./find-agent";

/**
 * 20,971,520 bytes; a file of exactly this size is still accepted.
 */
const MAX_FILE_SIZE = 20 * 1024 * 1024;

/** Takes the files out of a transaction, which ends with that. */
export function takeAttachments({ workspace }: Backend, transactionId: string | undefined): TicketAttachment[] {
  const { transactions } = workspace.helpDesk;
  // An unknown or absent ID gives an empty list and no error, so callers needn't check whether the
  // request names a transaction. A second call with the same ID gets nothing.
  const attachments = transactions.get(transactionId ?? "")?.attachments ?? [];
  transactions.delete(transactionId ?? "");
  return attachments;
}

/** Files wait in transactions until the message, response or signature that they belong to is saved. */
export function defineTransactions(service: Service, backend: Backend): void {
  function find(c: SandboxContext): AttachmentTransaction {
    requireEditor(backend, c);
    const transaction = backend.workspace.helpDesk.transactions.get(c.req.param("id") ?? "");
    if (!transaction) throw new ServiceError("notFound", "Transaction not found", { status: 404 });
    return transaction;
  }

  async function readFiles(c: SandboxContext): Promise<TicketAttachment[]> {
    const { attachments } = await c.req.parseBody({ all: true });
    // One file comes alone and several come as an array; flat brings both into the same form. The
    // filter drops text fields and a missing value.
    const files = [attachments].flat().filter((file) => file instanceof File);
    // All sizes are checked before the first file is stored, so one that is too large leaves
    // nothing behind from the others.
    if (files.some(({ size }) => size > MAX_FILE_SIZE)) {
      throw new ServiceError("requestTooLarge", "A file is larger than 20 MB", { status: 413 });
    }
    return Promise.all(
      files.map(async (file) => {
        const content = new Uint8Array(await file.arrayBuffer());
        const url = storeFile(backend.workspace, { name: file.name, type: file.type, content });
        return { ID: newId(), cid: newId(), name: file.name, url };
      }),
    );
  }

  /** Copies the files of a canned response or of an agent's signature. */
  async function copyFiles(c: SandboxContext): Promise<TicketAttachment[]> {
    const body = await readJson(c);
    const { agents, cannedResponses } = backend.workspace.helpDesk.records;
    // If both IDs are given, the canned response wins and the agent is ignored.
    const sourceId = getOptionalText(body, "cannedResponseID") ?? getOptionalText(body, "agentID");
    const source: unknown = [...cannedResponses, ...agents].find(({ ID }) => ID === sourceId);
    if (!isFields(source)) throw new ServiceError("notFound", "There is nothing to copy from", { status: 404 });
    const attachments = Array.isArray(source.attachments) ? (source.attachments as TicketAttachment[]) : [];
    // A copy gets its own ID so that it can be removed by itself. It keeps cid and url, so the
    // content isn't stored a second time.
    return attachments.map((attachment) => ({ ...attachment, ID: newId() }));
  }

  service.post("/v1/transactions", async (c) => {
    requireEditor(backend, c);
    // Only checks the type, which isn't kept in the transaction.
    getChoice(await readJson(c), "type", ["ticket", "cannedResponse", "agent"]);
    const transaction: AttachmentTransaction = { ID: newId(), attachments: [] };
    backend.workspace.helpDesk.transactions.set(transaction.ID, transaction);
    return answer(c, transaction, 201);
  });
  service.get("/v1/transactions/:id", (c) => answer(c, find(c)));
  service.post("/v1/transactions/:id/attachments", async (c) => {
    const transaction = find(c);
    // The content type decides where files come from: JSON names a record to copy from, anything
    // else is read as a form.
    const isJson = c.req.header("Content-Type")?.includes("json");
    const added = await (isJson ? copyFiles(c) : readFiles(c));
    // The list is read after the await, so files added by another request in the meantime are
    // kept. The answer names only the new ones.
    transaction.attachments = [...transaction.attachments, ...added];
    return answer(c, added, 201);
  });
  service.delete("/v1/transactions/:id/attachments/:attachmentId", (c) => {
    const transaction = find(c);
    const id = c.req.param("attachmentId");
    // The path may name a file by its ID or by its cid.
    transaction.attachments = transaction.attachments.filter(({ ID, cid }) => ID !== id && cid !== id);
    return answer(c);
  });

  service.delete("/v1/cannedResponses/:id/attachments/:attachmentId", (c) => {
    requireEditor(backend, c);
    const { cannedResponses } = backend.workspace.helpDesk.records;
    const response = cannedResponses.find(({ ID }) => ID === c.req.param("id"));
    const attachment = response?.attachments.find(({ ID }) => ID === c.req.param("attachmentId"));
    // An unknown response and an unknown attachment give the same 404.
    if (!response || !attachment) throw new ServiceError("notFound", "Attachment not found", { status: 404 });
    // Has to come before the event, whose record should already lack the attachment.
    response.attachments = response.attachments.filter((other) => other !== attachment);
    backend.helpDeskEvents.emit("recordChanged", {
      target: "cannedResponses",
      action: "update",
      record: touch(response),
    });
    return answer(c);
  });
}
