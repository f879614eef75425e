/*
 * Renders a skill event as a system message, with a failure's reason as its comment, and renders
 * nothing for an event that isn't a skill run.
 */
import { SystemMessage } from "@/conversation/SystemMessage";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import { getTimeWithSeconds } from "../event-renderer";
import { getCustomSkillEventProps, getCustomSkillFailureReason } from "./custom-skill-string";

/** What an AI agent's skill has done in the chat. */
export function CustomSkillLine({ event }: { event: SystemEvent }) {
  // Called without options, so the name appears in the helper's default semi-bold text.
  const line = getCustomSkillEventProps(event);
  if (!line) return null;
  return (
    <SystemMessage
      kind={line.kind}
      icon={line.iconSource}
      comment={getCustomSkillFailureReason(event) ?? undefined}
      timestamp={formatDate(event.created_at, DateFormat.TimeOnlyShort)}
      timestampWithSeconds={getTimeWithSeconds(event)}
    >
      {line.title}
    </SystemMessage>
  );
}
