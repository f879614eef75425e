/*
 * Puts a file card into a message bubble. The type derived from the file name's extension sets the
 * icon and the colour, while the author and the event decide the kind of bubble. Only the last
 * event of a group gets the footer, so a group of several files shows it once.
 */
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { MessageBubble } from "@/inbox/conversation/MessageBubble";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "./event-renderer";
import { FileCard } from "./FileCard";
import { FileTooltip } from "./FileTooltip";
import { MessageGroupFooter } from "./MessageGroupFooter";

/** A file that the customer or a teammate has sent, ready to be downloaded. */
export function FileMessage({ event, author, isLastEvent, isLastGroup, isSeen }: EventRendererProps<FileEvent>) {
  // Kept as written for the type lookup; the card gets it in capitals, so "pdf" reads "PDF".
  const extension = fileExtension(event.name);
  const type = fileTypeOfExtension(extension);
  return (
    <MessageBubble
      kind={getBubbleKind(event, author)}
      tooltipContent={<FileTooltip event={event} />}
      tooltipDelay={TIME_TOOLTIP_DELAY}
      footer={isLastEvent && <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} />}
    >
      <FileCard
        icon={fileTypeIcon(type)}
        name={fileBaseName(event.name)}
        extension={extension.toUpperCase()}
        backgroundColor={fileTypeColor(type)}
        href={event.url}
      />
    </MessageBubble>
  );
}
