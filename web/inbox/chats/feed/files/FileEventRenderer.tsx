/*
 * Chooses how a file event is shown, from the type its name's extension maps to, its URL and its
 * safety status. The file card is the common way out: it is returned when nothing richer applies
 * and handed on as the fallback for recordings. Images take a detour through a gate that also
 * waits for a workspace setting.
 */
import { useState } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { safeLink } from "@/foundation/links/safe-link";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { FileMessage } from "./FileMessage";
import { getFileSafetyStatus, useImageSafetyStatus } from "./file-safety";
import { ImageMessage } from "./ImageMessage";

const AudioOrFileChooser = lazyWithRetry(async () => (await import("../audio/AudioOrFileChooser")).AudioOrFileChooser);

/** Renders images inline and recordings as a player; other files, and images that fail to load, as a card. */
export function FileEventRenderer(props: EventRendererProps<FileEvent>) {
  // Kept here rather than in the image, which unmounts once it fails. It is never reset, so the
  // card stays until this component is mounted anew.
  const [hasFailed, setHasFailed] = useState(false);
  const { event, author } = props;
  const type = fileTypeOfExtension(fileExtension(event.name));
  const url = safeLink(event.url);
  const card = <FileMessage {...props} />;
  if (!url || hasFailed) return card;
  if (type === "image") return <GatedImageMessage {...props} onError={() => setHasFailed(true)} />;
  // An audio or video file is never "held", as only executables are, so among recordings this
  // sends just the rejected ones to the card.
  if ((type !== "audio" && type !== "video") || getFileSafetyStatus(event, author) !== "none") return card;
  return (
    <ContentBoundary fallback={card}>
      <AudioOrFileChooser {...props} fileType={type} url={url} fileMessage={card} />
    </ContentBoundary>
  );
}

/**
 * A component of its own, so that the settings hook runs only for images.
 */
function GatedImageMessage(props: EventRendererProps<FileEvent> & { onError: () => void }) {
  const status = useImageSafetyStatus(props.event, props.author);
  // Both statuses render the same element, so React keeps the mounted image when "unknown" turns
  // into "none" and only fills in its sources.
  if (status === "none" || status === "unknown") return <ImageMessage {...props} isWithheld={status === "unknown"} />;
  // The status is passed on because `FileMessage` would work out another one itself: for a
  // customer's undecided "photo.png" it gets "none".
  return <FileMessage {...props} safetyStatus={status} />;
}
