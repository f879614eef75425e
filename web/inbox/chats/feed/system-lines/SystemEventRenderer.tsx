import { lazy } from "react";
import { readEventSummary } from "@/conversation/summary/parse-summary";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { type SystemEvent, SystemEventSource } from "@/services/agent-chat/chat.types";
import {
  isCustomerActivityEvent,
  isCustomSkillEvent,
  isOmnichannelEvent,
  isTicketCreatedEvent,
} from "@/services/agent-chat/threads/chat-events";
import { CopilotSummaryEvent } from "../summary/CopilotSummaryProvider";
import { useThreadContext } from "../thread-context";
import { AiAgentSkillEvent } from "./AiAgentSkillEvent";
import { OmnichannelActivity, SMS_KEYWORD_TITLES } from "./OmnichannelActivity";

const TicketCreatedCard = lazy(async () => ({
  default: (await import("../tickets/TicketCreatedCard")).TicketCreatedCard,
}));
const CustomerActivity = lazy(async () => ({ default: (await import("../sales/CustomerActivity")).CustomerActivity }));

const isSmsKeyword = (event: SystemEvent): boolean =>
  isOmnichannelEvent(event) && SMS_KEYWORD_TITLES.has(event.subtype);

/** Whether `SystemEventRenderer` has something to show for the event. */
export const isShownSystemEvent = (event: SystemEvent): boolean =>
  [isCustomerActivityEvent, isCustomSkillEvent, isTicketCreatedEvent, isSmsKeyword, readEventSummary].some((matches) =>
    matches(event),
  );

export function SystemEventRenderer({ event }: { event: SystemEvent }) {
  const { chatId, threadId } = useThreadContext();
  const summary = readEventSummary(event);
  if (summary) {
    return (
      <ContentBoundary>
        <CopilotSummaryEvent chatId={chatId} threadId={threadId} summary={summary} event={event} />
      </ContentBoundary>
    );
  }
  if (event.source === SystemEventSource.CDP) {
    return (
      <ContentBoundary>
        <CustomerActivity event={event} />
      </ContentBoundary>
    );
  }
  if (isSmsKeyword(event)) return <OmnichannelActivity event={event} />;
  if (event.subtype !== "ticket_created") return <AiAgentSkillEvent event={event} />;
  return (
    <ContentBoundary>
      <TicketCreatedCard event={event} />
    </ContentBoundary>
  );
}
