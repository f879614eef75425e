/*
 * Gives a component a function that opens the image viewer, and the element to render for it.
 * Nothing renders while it is closed or has no image, so the viewer's code isn't requested before
 * then.
 */
import { useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { ViewedImage } from "./ImageViewer";

const ImageViewer = lazyWithRetry(async () => (await import("./ImageViewer")).ImageViewer);

/** The viewer of one image, loaded when it is first opened. */
export function useImageViewer(image: ViewedImage | undefined) {
  const [isOpen, setIsOpen] = useState(false);
  return {
    open: () => setIsOpen(true),
    viewer: isOpen && image && (
      <ContentBoundary>
        <ImageViewer image={image} onClose={() => setIsOpen(false)} />
      </ContentBoundary>
    ),
  };
}
