/*
 * Keeps files in the workspace under an id and describes them again from their address.
 * `storeFile` puts the id right after `FILES_PATH`, and `describeFile` splits the address at the
 * same path to get it back, so the two must agree on that layout.
 */
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { invalid } from "../service-error";
import { OWN_ORIGIN } from "../services/wire";
import { newId } from "./ids";
import { readPictureSize } from "./picture-size";
import type { StoredFile, Workspace } from "./workspace.types";

const FILES_PATH = "/services/quintaro/files/";

/** Keeps the file and returns its address. */
export function storeFile({ files }: Workspace, file: StoredFile, id = newId()): string {
  // An id that is already in use has its file replaced.
  files.set(id, file);
  return `${OWN_ORIGIN}${FILES_PATH}${id}/${encodeURIComponent(file.name)}`;
}

type FileDescription = Pick<
  FileEvent,
  "url" | "name" | "content_type" | "size" | "width" | "height" | "thumbnail_url" | "thumbnail2x_url"
>;

/** What an event says about the file at an address: all that is known of our own files, the name of others. */
export function describeFile({ files }: Workspace, address: string): FileDescription {
  const isOwn = address.startsWith(`${OWN_ORIGIN}/`);
  const url = URL.canParse(address) ? new URL(address) : undefined;
  // Addresses under our own origin pass whatever their scheme; others need http or https.
  if (!url || !(isOwn || /^https?:$/.test(url.protocol))) throw invalid("`url` must be a web address");
  // A path ending in `files/ab1/my%20cat.png` gives the id `ab1` and the name `my%20cat.png`,
  // which is still encoded.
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
