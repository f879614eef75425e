import type { FileEvent } from "@/services/agent-chat/chat.types";
import { newId } from "../../core/ids";
import { OWN_ORIGIN } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import type { StoredFile } from "./files.state";
import { readPictureSize } from "./image-size";

const FILES_PATH = "/services/quintaro/files/";

/** Keeps the file and returns its address. */
export function storeFile({ files }: Workspace, file: StoredFile, id = newId()): string {
  files.set(id, file);
  return `${OWN_ORIGIN}${FILES_PATH}${id}/${encodeURIComponent(file.name)}`;
}

/** Stores an uploaded file and returns its URL. */
export const storeUpload = async (workspace: Workspace, file: File): Promise<string> =>
  storeFile(workspace, { name: file.name, type: file.type, content: new Uint8Array(await file.arrayBuffer()) });

type FileDescription = Pick<
  FileEvent,
  "url" | "name" | "content_type" | "size" | "width" | "height" | "thumbnail_url" | "thumbnail2x_url"
>;

/** What an event says about the file at an address: all that is known of our own files, the name of others. */
export function describeFile({ files }: Workspace, address: string): FileDescription {
  const url = new URL(address);
  const [id = "", name = ""] = url.pathname.split(FILES_PATH)[1]?.split("/") ?? [];
  const file = files.get(id);
  if (!file) return { url: address, name: decodeURIComponent(name || (url.pathname.split("/").at(-1) ?? "file")) };
  const size = readPictureSize(file);
  return {
    url: address,
    name: file.name,
    content_type: file.type,
    size: file.content.byteLength,
    ...(size && { ...size, thumbnail_url: address, thumbnail2x_url: address }),
  };
}
