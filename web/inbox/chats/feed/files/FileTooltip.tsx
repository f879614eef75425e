/*
 * Lists a file's time, full name and size; a size of 0 is still formatted, since only `undefined`
 * reads as unknown.
 */
import { fileSizeLabel } from "@/foundation/files/file-name";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { getTimeWithSeconds } from "../event-renderer";

export function FileTooltip({ event }: { event: FileEvent }) {
  return (
    <>
      <div>{getTimeWithSeconds(event)}</div>
      <div>{event.name}</div>
      <div>({event.size === undefined ? "Unknown size" : fileSizeLabel(event.size)})</div>
    </>
  );
}
