import { MessageBubble } from "@/conversation/MessageBubble";
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { fileBaseName, fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { Block } from "@/icons/lib/Block";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { MessageGroupFooter } from "../messages/MessageGroupFooter";
import { FileCard } from "./FileCard";
import { FileSecurityGate } from "./FileSecurityGate";
import { FileTooltip } from "./FileTooltip";
import { type FileSafetyStatus, getFileSafetyStatus } from "./file-safety";

interface FileMessageProps extends EventRendererProps<FileEvent> {
  safetyStatus?: FileSafetyStatus;
}

/** A file that the customer or a teammate has sent, ready to be downloaded unless it is held back. */
export function FileMessage({
  event,
  author,
  isLastEvent,
  isLastGroup,
  isSeen,
  safetyStatus = getFileSafetyStatus(event, author),
}: FileMessageProps) {
  const extension = fileExtension(event.name);
  const type = fileTypeOfExtension(extension);
  const isHeld = safetyStatus !== "none";
  const tooltip = <FileTooltip event={event} />;
  return (
    <MessageBubble
      kind={getBubbleKind(event, author)}
      tooltipContent={!isLastEvent && tooltip}
      tooltipDelay={TIME_TOOLTIP_DELAY}
      footer={
        isLastEvent && (
          <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} timeTooltipContent={tooltip} />
        )
      }
    >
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
