/*
 * Builds events for a preview's chat: a general one from a type, an author and properties, and, on
 * top of it, an agent's rich message with quick replies.
 */
import { newRequestId } from "@/foundation/async/request-id";
import type { EventInput, EventProperties } from "../store/records.types";
import { PREVIEW_AGENT_ID } from "./preview-ids";

export function buildPreviewEvent(type: string, author: string, properties: EventProperties): EventInput {
  return { id: newRequestId(), type, author, seen: true, timestamp: Date.now(), properties };
}

interface QuickReplyMessage {
  eventId: string;
  questions: string[];
  timestamp?: number;
  title?: string;
}

export function buildQuickReplyMessage({
  eventId,
  questions,
  timestamp = Date.now(),
  title,
}: QuickReplyMessage): EventInput {
  const message = buildPreviewEvent("message", PREVIEW_AGENT_ID, {
    serverType: "rich_message",
    text: title,
    formatting: "commonmark",
    quickReplies: questions.map((question, index) => ({
      type: "message",
      text: question,
      value: question,
      postbackId: `quick_reply_${index}`,
      userIds: [],
      role: "default",
    })),
  });
  // The given id and time replace the generated ones, so a caller that keeps `eventId` can find
  // this message again.
  return { ...message, id: eventId, timestamp };
}
