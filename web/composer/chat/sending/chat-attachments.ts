import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { type AttachmentStore, type Attachments, createAttachmentStore } from "../../attachments/attachment-store";
import { restoreFile, type UploadedFile } from "../../attachments/uploaded-file";

/** The files that were attached in this tab, with their uploads and thumbnails. */
const own = createAttachmentStore();
/** The others, which a reload or another tab has left in the draft, by id. */
const restored = new Map<string, UploadedFile>();
/** The last result by chat, for as long as nothing changes. */
const results = new Map<string, { sources: unknown[]; attachments: Attachments }>();

const isUploaded = ({ uploadStatus }: UploadedFile) => uploadStatus === "uploaded";

function read(chatId: string): Attachments {
  const { files, uploadErrors } = own.read(chatId);
  const stored = useInboxChatsStore.getState().getDraftFiles(chatId);
  const sources = [files, uploadErrors, stored];
  const last = results.get(chatId);
  if (last?.sources.every((source, index) => source === sources[index])) return last.attachments;

  const kept = files.filter((file) => !isUploaded(file) || stored.some(({ id }) => id === file.id));
  const others = stored.filter(({ id }) => !files.some((file) => file.id === id));
  for (const file of others) if (!restored.has(file.id)) restored.set(file.id, restoreFile(file));
  const attachments = { files: [...kept, ...others.flatMap(({ id }) => restored.get(id) ?? [])], uploadErrors };
  results.set(chatId, { sources, attachments });
  return attachments;
}

/**
 * Each chat's unsent files. They outlive the composer, which queued chats and other sections don't render. Once they are
 * uploaded, they belong to the chat's draft, which all tabs share and a reload keeps.
 */
export const chatAttachments: AttachmentStore = {
  read,
  subscribe(listener) {
    const stops = [own.subscribe(listener), useInboxChatsStore.subscribe(listener)];
    return () => {
      for (const stop of stops) stop();
    };
  },
  change(chatId, getChange) {
    const changed = { ...read(chatId), ...getChange(read(chatId)) };
    const uploaded = changed.files.filter(isUploaded).map(({ id, bucketUrl, originalFile: { name, type, size } }) => ({
      id,
      url: bucketUrl,
      name,
      type,
      size,
    }));
    // The draft comes first: without it, a file that has just been uploaded would count as removed.
    useInboxChatsStore.getState().setDraftFiles(chatId, uploaded);
    own.change(chatId, () => changed);
  },
  clear(chatId) {
    useInboxChatsStore.getState().setDraftFiles(chatId, []);
    own.clear(chatId);
    results.delete(chatId);
  },
};
