import type { FileEvent } from "@/services/agent-chat/chat.types";
import { newId } from "../../core/ids";
import { ServiceError } from "../../core/service-error";
import { OWN_ORIGIN } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import type { StoredFile } from "./files.state";
import { readImageSize } from "./image-size";

const FILES_PATH = "/services/quintaro/files/";
const MAX_CHAT_FILE_SIZE = 10 * 1024 * 1024;

export const getFileUrl = (id: string, name: string): string =>
  `${OWN_ORIGIN}${FILES_PATH}${id}/${encodeURIComponent(name)}`;

/** Stores the file and returns its URL. */
export function storeFile({ files }: Workspace, file: StoredFile, id = newId()): string {
  files.set(id, file);
  return getFileUrl(id, file.name);
}

/** Stores an uploaded file and returns its URL. */
export const storeUpload = async (workspace: Workspace, file: File): Promise<string> =>
  storeFile(workspace, { name: file.name, type: file.type, content: new Uint8Array(await file.arrayBuffer()) });

/** Stores a file that an agent or a customer sends in a chat. */
export function storeLimitedUpload(workspace: Workspace, file: File): Promise<string> {
  if (file.size > MAX_CHAT_FILE_SIZE) {
    throw new ServiceError("entity_too_large", "The file is larger than 10 MB", { status: 413 });
  }
  return storeUpload(workspace, file);
}

type FileDescription = Pick<
  FileEvent,
  "url" | "name" | "content_type" | "size" | "width" | "height" | "thumbnail_url" | "thumbnail2x_url"
>;

/** Describes the file at a URL: in full if it is stored here, otherwise by its name only. */
export function describeFile({ files }: Workspace, url: string): FileDescription {
  const { pathname } = new URL(url);
  const [id = "", name = ""] = pathname.split(FILES_PATH)[1]?.split("/") ?? [];
  const file = files.get(id);
  if (!file) return { url, name: decodeURIComponent(name || (pathname.split("/").at(-1) ?? "file")) };
  const size = readImageSize(file);
  return {
    url,
    name: file.name,
    content_type: file.type,
    size: file.content.byteLength,
    ...(size && { ...size, thumbnail_url: url, thumbnail2x_url: url }),
  };
}

/** Stores an image that was imported with `?inline`, and returns its URL. */
export function storeInlinePng(workspace: Workspace, name: string, dataUrl: string, id: string): string {
  const content = new Uint8Array(Buffer.from(dataUrl.replace(/^data:.*?,/, ""), "base64"));
  return storeFile(workspace, { name, type: "image/png", content }, id);
}
