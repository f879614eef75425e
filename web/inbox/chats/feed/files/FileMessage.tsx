/*
 * Puts a file's card into a message bubble and adds the accept-or-reject gate below it while the
 * file is held back. One status drives the icon, the colour, the disabled card and the gate, so
 * they change together.
 */
import { MessageBubble } from "@/conversation/MessageBubble";
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { Block } from "@/icons/lib/Block";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import { FileCard } from "./FileCard";
import { FileSecurityGate } from "./FileSecurityGate";
import { FileTooltip } from "./FileTooltip";
import { type FileSafetyStatus, getFileSafetyStatus } from "./file-safety";

interface FileMessageProps extends EventRendererProps<FileEvent> {
  /**
   * Given for images, whose status also depends on a workspace setting; otherwise it is derived
   * from the event and its author.
   */
  safetyStatus?: FileSafetyStatus;
}

/** A file that the customer or a teammate has sent, ready to be downloaded unless it is held back. */
export function FileMessage(props: FileMessageProps) {
  // The default reads `event` and `author`, so both have to be destructured before it.
  const { event, author, safetyStatus = getFileSafetyStatus(event, author) } = props;
  const extension = fileExtension(event.name);
  const type = fileTypeOfExtension(extension);
  // "held" and "rejected" both disable the card, which then ignores the `href` it still receives.
  const isHeld = safetyStatus !== "none";
  const slots = useBubbleSlots(props, <FileTooltip event={event} />);
  return (
    <MessageBubble {...slots}>
      <FileCard
        icon={safetyStatus === "rejected" ? Block : fileTypeIcon(type)}
        name={fileBaseName(event.name)}
        extension={extension.toUpperCase()}
        backgroundColor={isHeld ? undefined : fileTypeColor(type)}
        href={event.url}
        disabled={isHeld}
      />
      {isHeld && <FileSecurityGate event={event} />}
    </MessageBubble>
  );
}
