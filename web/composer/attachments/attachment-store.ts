/*
 * Keeps the attachments of each scope in one record, so that changing one scope leaves the others
 * alone. It also frees the thumbnails' object URLs when a scope is cleared.
 */
import { omit } from "es-toolkit";
import { createStore } from "zustand/vanilla";
import type { UploadError } from "./file-upload-context";
import type { UploadedFile } from "./uploaded-file";

export interface Attachments {
  files: UploadedFile[];
  uploadErrors: UploadError[];
}

/**
 * Shared by all scopes without an entry, so repeated reads return the same object and subscribers
 * see no change. It must not be mutated.
 */
const NONE: Attachments = { files: [], uploadErrors: [] };

/**
 * Only "blob:" URLs hold browser memory; a restored file's address is left alone.
 */
export function releaseThumbnail({ url }: UploadedFile): void {
  if (url?.startsWith("blob:")) URL.revokeObjectURL(url);
}

/** The attachments of the messages that are being written, by scope: the conversation that they are for. */
export interface AttachmentStore {
  subscribe: (listener: () => void) => () => void;
  read: (scope: string) => Attachments;
  change: (scope: string, getChange: (current: Attachments) => Partial<Attachments>) => void;
  clear: (scope: string) => void;
}

export function createAttachmentStore(): AttachmentStore {
  const store = createStore<Record<string, Attachments>>(() => ({}));
  const read = (scope: string) => store.getState()[scope] ?? NONE;
  return {
    subscribe: store.subscribe,
    read,
    change(scope, getChange) {
      // `setState` merges this one key into the record, and fields that `getChange` leaves out
      // keep their values.
      store.setState({ [scope]: { ...read(scope), ...getChange(read(scope)) } });
    },
    clear(scope) {
      // Comes before the removal, after which `read` would find no files to release.
      read(scope).files.forEach(releaseThumbnail);
      // The `true` replaces the state. A merge would bring the omitted scope back.
      store.setState((all) => omit(all, [scope]), true);
    },
  };
}
