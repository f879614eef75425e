import type { MessageEvent } from "@/services/agent-chat/chat.types";
import { readTextProperty } from "../footer/message-marks";

export interface StoryData {
  /** "reply", or a kind of mention. */
  kind: string;
  storyUrl?: string;
  mediaType?: string;
}

/** The Instagram story that a message replies to, or that mentions the business. */
export function getStoryData(event: MessageEvent): StoryData | undefined {
  const read = (name: string) => readTextProperty(event, "instagram", name);
  const kind = read("story_kind");
  return kind ? { kind, storyUrl: read("story_url"), mediaType: read("story_media_type") } : undefined;
}
