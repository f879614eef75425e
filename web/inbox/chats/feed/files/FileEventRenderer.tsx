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

/** A picture is shown, unless it can't be loaded; every other file is a card. */
export function FileEventRenderer(props: EventRendererProps<FileEvent>) {
  const [hasFailed, setHasFailed] = useState(false);
  const { name, url } = props.event;
  const isImage = fileTypeOfExtension(fileExtension(name)) === "image" && safeLink(url) !== null;
  if (!isImage || hasFailed) return <FileMessage {...props} />;
  return <GatedImageMessage {...props} onError={() => setHasFailed(true)} />;
}

/** Where the workspace wants it so, a customer's picture waits until an agent has accepted it. */
function GatedImageMessage(props: EventRendererProps<FileEvent> & { onError: () => void }) {
  const { data: isDetectionOn } = featureQuery.useQuery(FeatureFlag.DisturbingContentDetection);
  const confirmation = getSafetyConfirmation(props.event);
  const isHeld = isDetectionOn && props.author.kind === "customer" && confirmation !== true;
  if (isHeld) return <FileMessage {...props} safetyStatus={confirmation === false ? "rejected" : "held"} />;
  return <ImageMessage {...props} />;
}
