import { createAttachmentStore } from "../../attachments/attachment-store";

/** Each chat's unsent files. They outlive the composer, which queued chats and other sections don't render. */
export const chatAttachments = createAttachmentStore();
