/*
 * Shows an image event in a bubble and connects it to the image viewer. The same sources feed
 * both, and while the image is withheld neither gets any, though the bubble still receives the
 * event's width and height.
 */
import { ImageBubble } from "@/conversation/ImageBubble";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { useImageViewer } from "../image-viewer/use-image-viewer";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import { FileTooltip } from "./FileTooltip";
import { getImageSources } from "./image-sources";

interface ImageMessageProps extends EventRendererProps<FileEvent> {
  /** Only reserves the image's space. */
  isWithheld: boolean;
  onError: () => void;
}

export function ImageMessage(props: ImageMessageProps) {
  const { event, author, isWithheld, onError } = props;
  const slots = useBubbleSlots(props, <FileTooltip event={event} />);
  // Being withheld gives `false` and having no usable URL gives `undefined`; the empty object
  // turns both into missing sources, so the destructuring can't throw.
  const { src, srcSet, image } = (!isWithheld && getImageSources(event, author, event.name)) || {};
  const { open, viewer } = useImageViewer(image);
  return (
    <>
      <ImageBubble
        {...slots}
        src={src}
        srcSet={srcSet}
        fullSizeSrc={image?.url}
        alt={image?.alt ?? ""}
        width={event.width}
        height={event.height}
        onClick={open}
        onError={onError}
      />
      {viewer}
    </>
  );
}
