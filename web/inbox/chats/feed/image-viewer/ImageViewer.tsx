/*
 * Shows one image over the whole window, with a top bar and a stage on which it can be zoomed and
 * dragged. The zoom hook owns the refs, the transform and the pointer handlers; its remaining
 * values are spread into the bar. A thumbnail, if there is one, is shown until the full image has
 * been decoded. The status follows the img element, so the loader disappears as soon as the
 * thumbnail has loaded. A mouse press on the stage itself, beside the image, closes the viewer.
 */
import { type MouseEvent, useEffect, useState } from "react";
import type { AvatarProps } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Loader } from "@/design-system/loader/Loader";
import { ModalBase } from "@/design-system/modal/ModalBase";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import styles from "./ImageViewer.module.css";
import { ImageViewerTopBar } from "./ImageViewerTopBar";
import { useImageZoomPan } from "./use-image-zoom-pan";

export interface ViewedImage {
  url: string;
  alt: string;
  fileName?: string;
  /** In bytes. */
  size?: number;
  authorName?: string;
  authorAvatar?: AvatarProps;
  /** Shown until the full image has loaded. */
  placeholderUrl?: string;
  placeholderSrcSet?: string;
  /**
   * Caps the displayed width before zooming: an image 300 wide isn't stretched to fill a larger
   * stage. Together with the height it also fixes the aspect ratio, so the thumbnail takes the
   * same shape as the full image.
   */
  width?: number;
  height?: number;
}

/** Returns the thumbnail's URL until the full image has loaded, then the full image's. */
function useProgressiveImage(url: string, placeholderUrl: string | undefined): string {
  // Without a thumbnail there is nothing to wait for, so the full URL is used from the first
  // render.
  const [isDecoded, setIsDecoded] = useState(!placeholderUrl);
  useEffect(() => {
    if (!placeholderUrl) return;
    let isWanted = true;
    const full = new Image();
    full.src = url;
    // Waiting for the decoding, not just the download, lets the swap happen without a blank
    // moment. If it fails, the thumbnail stays.
    full.decode().then(
      () => isWanted && setIsDecoded(true),
      () => {},
    );
    return () => {
      // A decoding that ends after the URL has changed or the viewer has closed must not set the
      // state.
      isWanted = false;
    };
  }, [url, placeholderUrl]);
  return isDecoded || !placeholderUrl ? url : placeholderUrl;
}

/** A full-window image viewer. */
export function ImageViewer({ image, onClose }: { image: ViewedImage; onClose: () => void }) {
  const { url, alt, placeholderUrl, width, height } = image;
  const { stageRef, imageRef, isDragging, imageStyle, pointerHandlers, ...zoom } = useImageZoomPan();
  const [status, setStatus] = useState<"loading" | "loaded" | "failed">("loading");
  const src = useProgressiveImage(url, placeholderUrl);

  return (
    <ModalPortal>
      <ModalBase variant="fullSpaceContent" className={styles.viewer} aria-label={alt || "Image"} onClose={onClose}>
        <ImageViewerTopBar image={image} onClose={onClose} {...zoom} />
        {/* biome-ignore lint/a11y/noStaticElementInteractions: Escape and the button do the same. */}
        <div
          ref={stageRef}
          className={styles.stage}
          onMouseDown={(event: MouseEvent) => event.target === event.currentTarget && onClose()}
        >
          {status === "loading" && <Loader size="xl" className={styles.loader} />}
          {status === "failed" && <Text role="alert">Couldn't load the image</Text>}
          <img
            ref={imageRef}
            className={classNames(
              styles.image,
              zoom.canZoomOut && styles["image--zoomed"],
              isDragging && styles["image--dragging"],
            )}
            style={{
              ...imageStyle,
              maxWidth: width && `min(100%, ${width}px)`,
              aspectRatio: width && height && width / height,
            }}
            width={width}
            src={src}
            srcSet={src === url ? undefined : image.placeholderSrcSet}
            alt={alt}
            draggable={false}
            hidden={status !== "loaded"}
            onLoad={() => setStatus("loaded")}
            onError={() => setStatus("failed")}
            {...pointerHandlers}
          />
        </div>
      </ModalBase>
    </ModalPortal>
  );
}
