import { omit } from "es-toolkit";
import { createStore } from "zustand/vanilla";
import type { UploadError } from "./file-upload-context";
import type { UploadedFile } from "./uploaded-file";

interface Attachments {
  files: UploadedFile[];
  uploadErrors: UploadError[];
}

const NONE: Attachments = { files: [], uploadErrors: [] };

export function releaseThumbnail({ url }: UploadedFile): void {
  if (url?.startsWith("blob:")) URL.revokeObjectURL(url);
}

export type AttachmentStore = ReturnType<typeof createAttachmentStore>;

/** The attachments of the messages that are being written, by scope: the conversation that they are for. */
export function createAttachmentStore() {
  const store = createStore<Record<string, Attachments>>(() => ({}));
  const read = (scope: string): Attachments => store.getState()[scope] ?? NONE;
  return {
    subscribe: store.subscribe,
    read,
    change(scope: string, getChange: (current: Attachments) => Partial<Attachments>): void {
      store.setState({ [scope]: { ...read(scope), ...getChange(read(scope)) } });
    },
    clear(scope: string): void {
      read(scope).files.forEach(releaseThumbnail);
      store.setState((all) => omit(all, [scope]), true);
    },
  };
}
