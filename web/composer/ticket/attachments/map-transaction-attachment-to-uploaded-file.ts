import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";
import { getAttachmentId } from "@/services/fernholt/transactions/transactions.update";
import type { UploadedFile } from "../../attachments/uploaded-file";

/** A stored attachment as a tile that is already uploaded. */
export function mapTransactionAttachmentToUploadedFile(attachment: TicketAttachment): UploadedFile {
  const { name, type, size = 0, url } = attachment;
  const id = getAttachmentId(attachment);
  const extension = fileExtension(name);
  return {
    id,
    remoteID: id,
    // The file is empty, but its tile shows the real size.
    originalFile: Object.defineProperty(new File([], name, { type }), "size", { value: size }),
    fileName: fileBaseName(name),
    extension,
    fileType: fileTypeOfExtension(extension),
    uploadStatus: "uploaded",
    url,
    bucketUrl: url,
    placement: "toolbar",
  };
}
