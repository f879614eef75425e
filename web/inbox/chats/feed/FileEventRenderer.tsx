/*
 * Chooses between a picture and a file card by the extension in the file's name, not by its
 * content. A picture also needs a link that safeLink accepts.
 */
import { useState } from "react";
import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { safeLink } from "@/foundation/links/safe-link";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "./event-renderer";
import { FileMessage } from "./FileMessage";
import { ImageMessage } from "./ImageMessage";

/** A picture is shown, unless it can't be loaded; every other file is a card. */
export function FileEventRenderer(props: EventRendererProps<FileEvent>) {
  // Stays set while the component is mounted, so a picture that failed once remains a card and
  // isn't requested again.
  const [hasFailed, setHasFailed] = useState(false);
  const { name, url } = props.event;
  const isImage = fileTypeOfExtension(fileExtension(name)) === "image" && safeLink(url) !== null;
  return isImage && !hasFailed ? (
    <ImageMessage {...props} onError={() => setHasFailed(true)} />
  ) : (
    <FileMessage {...props} />
  );
}
