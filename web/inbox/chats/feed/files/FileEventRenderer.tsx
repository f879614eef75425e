import { useState } from "react";
import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import { safeLink } from "@/foundation/links/safe-link";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import type { EventRendererProps } from "../event-renderer";
import { FileMessage } from "./FileMessage";
import { getSafetyConfirmation } from "./file-safety";
import { ImageMessage } from "./ImageMessage";

/** Renders images inline; other files, and images that fail to load, as a card. */
export function FileEventRenderer(props: EventRendererProps<FileEvent>) {
  const [hasFailed, setHasFailed] = useState(false);
  const { name, url } = props.event;
  const isImage = fileTypeOfExtension(fileExtension(name)) === "image" && safeLink(url) !== null;
  if (!isImage || hasFailed) return <FileMessage {...props} />;
  return <GatedImageMessage {...props} onError={() => setHasFailed(true)} />;
}

/** If the workspace enables it, hides a customer's image until an agent accepts it. */
function GatedImageMessage(props: EventRendererProps<FileEvent> & { onError: () => void }) {
  const { data: isDetectionOn } = featureQuery.useQuery(FeatureFlag.DisturbingContentDetection);
  const confirmation = getSafetyConfirmation(props.event);
  const isHeld = isDetectionOn && props.author.kind === "customer" && confirmation !== true;
  if (isHeld) return <FileMessage {...props} safetyStatus={confirmation === false ? "rejected" : "held"} />;
  return <ImageMessage {...props} />;
}
