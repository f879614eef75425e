/*
 * Shows an image inside a `MessageBubble`, with a loader in its place until the browser has loaded
 * it. The loader and the image share one style computed from the given dimensions, so that
 * swapping them doesn't move the feed. Props that aren't about the image go on to the bubble
 * unchanged.
 */
import { useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Image } from "@/icons/lib/Image";
import styles from "./ImageBubble.module.css";
import { getImageSize } from "./image-size";
import { MessageBubble, type MessageBubbleProps } from "./MessageBubble";

interface ImageBubbleProps extends Omit<MessageBubbleProps, "children"> {
  src?: string;
  srcSet?: string;
  /**
   * Only written to a data attribute of the image; nothing here loads it.
   */
  fullSizeSrc?: string;
  alt: string;
  width?: number;
  height?: number;
  /**
   * Makes the image a button; without it, the image is plain.
   */
  onClick?: () => void;
  onError?: () => void;
}

/** An image in a bubble. Its space is reserved before it loads, to avoid layout shift. */
export function ImageBubble({
  src,
  srcSet,
  fullSizeSrc,
  alt,
  width,
  height,
  onClick,
  onError,
  ...bubble
}: ImageBubbleProps) {
  // Only the load event clears this. After an error the loader stays, and the caller learns of it
  // through `onError`.
  const [isLoading, setIsLoading] = useState(true);
  const size = getImageSize(width, height);
  // Width and ratio together fix the height: a size of 300 by 150 gives a ratio of 2, so 150
  // pixels are reserved at full width.
  const place = { width: size.width, aspectRatio: size.width / size.height };
  // Mounted even while hidden, because its own load event is what reveals it.
  const image = (
    <img
      className={styles.image}
      style={place}
      hidden={isLoading}
      src={src}
      srcSet={srcSet}
      data-full-size-src={fullSizeSrc}
      data-testid="message-bubble-image"
      alt={alt}
      onLoad={() => setIsLoading(false)}
      onError={onError}
    />
  );
  return (
    <MessageBubble {...bubble}>
      {isLoading && (
        <div className={styles.loader} style={place} data-testid="message-bubble-image-loader">
          <Icon source={Image} size="large" />
        </div>
      )}
      {onClick ? (
        // The image can't name the button, since it is hidden while it loads.
        <button type="button" className={styles.button} aria-label={`View image ${alt}`.trim()} onClick={onClick}>
          {image}
        </button>
      ) : (
        image
      )}
    </MessageBubble>
  );
}
