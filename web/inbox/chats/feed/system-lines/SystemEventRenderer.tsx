/*
 * Picks the component for a system event from an ordered table of predicates and renders it inside
 * a content boundary. The exported check and the renderer use the same lookup, so an event counts
 * as shown exactly when a component is found for it. The components receive just the event; the
 * summary line takes its chat and thread ids from the thread context.
 */
import type { ComponentType } from "react";
import { readEventSummary } from "@/conversation/summary/parse-summary";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import type { SystemEvent } from "@/services/agent-chat/chat.types";
import {
  isCustomerActivityEvent,
  isCustomSkillEvent,
  isOmnichannelEvent,
  isTicketCreatedEvent,
} from "@/services/agent-chat/threads/chat-events";
import { CopilotSummaryEvent } from "../summary/CopilotSummaryProvider";
import { useThreadContext } from "../thread-context";
import { OmnichannelActivity, SMS_KEYWORD_TITLES } from "./OmnichannelActivity";

const TicketCreatedCard = lazyWithRetry(async () => (await import("../tickets/TicketCreatedCard")).TicketCreatedCard);
const AiAgentSkillEvent = lazyWithRetry(async () => (await import("./AiAgentSkillEvent")).AiAgentSkillEvent);
const CustomerActivity = lazyWithRetry(async () => (await import("../sales/CustomerActivity")).CustomerActivity);

/**
 * Has to be rendered inside a thread, because `useThreadContext` throws without a provider.
 */
function SummaryLine({ event }: { event: SystemEvent }) {
  const { chatId, threadId } = useThreadContext();
  const summary = readEventSummary(event);
  return summary && <CopilotSummaryEvent chatId={chatId} threadId={threadId} summary={summary} event={event} />;
}

/** Every system event that the thread shows, with its component. The thread leaves out what matches none. */
const SYSTEM_LINES: [matches: (event: SystemEvent) => boolean, Line: ComponentType<{ event: SystemEvent }>][] = [
  [(event) => Boolean(readEventSummary(event)), SummaryLine],
  [isCustomerActivityEvent, CustomerActivity],
  [(event) => isOmnichannelEvent(event) && SMS_KEYWORD_TITLES.has(event.subtype), OmnichannelActivity],
  [isTicketCreatedEvent, TicketCreatedCard],
  [isCustomSkillEvent, AiAgentSkillEvent],
];

/**
 * The first match wins, so the order of the table matters: an event with a readable summary goes
 * to `SummaryLine` even if a later predicate would accept it too.
 */
const findLine = (event: SystemEvent) => SYSTEM_LINES.find(([matches]) => matches(event))?.[1];

/** Whether `SystemEventRenderer` has something to show for the event. */
export const isShownSystemEvent = (event: SystemEvent): boolean => Boolean(findLine(event));

export function SystemEventRenderer({ event }: { event: SystemEvent }) {
  const Line = findLine(event);
  return (
    Line && (
      <ContentBoundary>
        <Line event={event} />
      </ContentBoundary>
    )
  );
}
