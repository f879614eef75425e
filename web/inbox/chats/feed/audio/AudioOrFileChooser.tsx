import { type ReactNode, use } from "react";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { AudioMessage } from "./AudioMessage";
import { isAudioOnlyVideo } from "./is-audio-only-video";

interface AudioOrFileChooserProps extends EventRendererProps<FileEvent> {
  fileType: "audio" | "video";
  url: string;
  fileMessage: ReactNode;
}

/** Some channels deliver voice messages as a video without a picture. Suspends while it finds that out. */
export function AudioOrFileChooser({ fileType, fileMessage, ...props }: AudioOrFileChooserProps) {
  return fileType === "audio" || use(isAudioOnlyVideo(props.url)) ? (
    <AudioMessage key={props.url} {...props} />
  ) : (
    fileMessage
  );
}
