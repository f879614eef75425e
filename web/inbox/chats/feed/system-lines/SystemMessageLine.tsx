import { SystemMessage } from "@/conversation/SystemMessage";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { type SystemMessageEvent, SystemMessageType } from "@/services/agent-chat/chat.types";
import { getTimeWithSeconds } from "../event-renderer";
import { getSystemMessageText } from "./system-message-string";

const SCORE_TYPES: string[] = [SystemMessageType.Rated, SystemMessageType.RatedOnly];

const SCORES: Partial<Record<string, { icon: typeof ThumbUp; kind: "positive" | "error" }>> = {
  good: { icon: ThumbUp, kind: "positive" },
  bad: { icon: ThumbDown, kind: "error" },
};

/** What happened to the chat, in one line. */
export function SystemMessageLine({ event }: { event: SystemMessageEvent }) {
  const { text_vars: vars = {}, system_message_type: type } = event;
  const text = getSystemMessageText(event.text, type, vars);
  if (!text.trim()) return null;
  return (
    <SystemMessage
      {...(SCORE_TYPES.includes(type) && SCORES[vars.score ?? ""])}
      comment={typeof vars.comment === "string" ? vars.comment : undefined}
      timestamp={formatDate(event.created_at, DateFormat.TimeOnlyShort)}
      timestampWithSeconds={getTimeWithSeconds(event)}
    >
      {text}
    </SystemMessage>
  );
}
