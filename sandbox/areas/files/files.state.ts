/*
 * Gives every workspace a map of uploaded files by id, held in memory and empty at first.
 */
import type { AreaState } from "../../core/workspace";

export interface StoredFile {
  name: string;
  type: string;
  content: Uint8Array<ArrayBuffer>;
}

interface FilesData {
  files: Map<string, StoredFile>;
}

declare module "../../core/workspace" {
  interface Workspace extends FilesData {}
}

export const state: AreaState<FilesData> = { createSample: () => ({ files: new Map() }) };
