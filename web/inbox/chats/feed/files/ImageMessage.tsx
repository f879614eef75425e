import { lazy, Suspense, useState } from "react";
import { ImageBubble } from "@/conversation/ImageBubble";
import { safeLink } from "@/foundation/links/safe-link";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { type EventRendererProps, getBubbleKind, TIME_TOOLTIP_DELAY } from "../event-renderer";
import { MessageGroupFooter } from "../messages/MessageGroupFooter";
import { FileTooltip } from "./FileTooltip";

const ImageViewer = lazy(async () => ({ default: (await import("../image-viewer/ImageViewer")).ImageViewer }));

interface ImageMessageProps extends EventRendererProps<FileEvent> {
  onError: () => void;
}

export function ImageMessage({ event, author, isLastEvent, isLastGroup, isSeen, onError }: ImageMessageProps) {
  const [isViewed, setIsViewed] = useState(false);
  const url = safeLink(event.url) ?? undefined;
  const thumbnail = safeLink(event.thumbnail_url) ?? url;
  const sharpThumbnail = safeLink(event.thumbnail2x_url) ?? url;
  const alt = event.alternative_text || event.name;
  const tooltip = <FileTooltip event={event} />;
  return (
    <>
      <ImageBubble
        src={thumbnail}
        srcSet={`${thumbnail} 1x, ${sharpThumbnail} 2x`}
        fullSizeSrc={url}
        alt={alt}
        width={event.width}
        height={event.height}
        kind={getBubbleKind(event, author)}
        tooltipContent={!isLastEvent && tooltip}
        tooltipDelay={TIME_TOOLTIP_DELAY}
        footer={
          isLastEvent && (
            <MessageGroupFooter event={event} isLastGroup={isLastGroup} isSeen={isSeen} timeTooltipContent={tooltip} />
          )
        }
        onClick={() => setIsViewed(true)}
        onError={onError}
      />
      {isViewed && url && (
        <Suspense fallback={null}>
          <ImageViewer
            image={{
              url,
              alt,
              fileName: event.name,
              size: event.size,
              authorName: author.name,
              authorAvatarUrl: author.avatar,
              placeholderUrl: thumbnail === url ? undefined : thumbnail,
              width: event.width,
              height: event.height,
            }}
            onClose={() => setIsViewed(false)}
          />
        </Suspense>
      )}
    </>
  );
}
