import { safeLink } from "@/foundation/links/safe-link";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { ViewedImage } from "../image-viewer/ImageViewer";
import { type Author, toAuthorAvatar } from "../messages/use-authors";

/** The URLs of an image event, for its thumbnail and for the viewer; undefined if it has no safe one. */
export function getImageSources(event: FileEvent, author: Author, alt: string) {
  const src = safeLink(event.thumbnail_url) ?? safeLink(event.url);
  if (!src) return undefined;
  const url = safeLink(event.url) ?? src;
  const srcSet = `${src} 1x, ${safeLink(event.thumbnail2x_url) ?? url} 2x`;
  const image: ViewedImage = {
    url,
    alt: event.alternative_text || alt,
    fileName: event.name,
    size: event.size,
    authorName: author.name,
    authorAvatar: toAuthorAvatar(author),
    placeholderUrl: src === url ? undefined : src,
    placeholderSrcSet: srcSet,
    width: event.width,
    height: event.height,
  };
  return { src, srcSet, image };
}
