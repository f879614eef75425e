/*
 * Works out which canned responses a thread currently calls for and when each is due. The events
 * are cut after the last answer that the customer can see; what follows yields transfers, ratings
 * and a waiting customer, while silence after an answer yields an idle one. It sets no timers:
 * callers get due times and must compare them with the clock.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { type ChatEvent, ChatEventType, EventVisibility, SystemMessageType } from "@/services/agent-chat/chat.types";
import { CannedResponseEvent } from "@/services/configuration/canned-responses/canned-response-events";

const WAITING_DELAY = MS_PER_MINUTE;
const IDLE_DELAY = 3 * MS_PER_MINUTE;

const TRANSFERS: string[] = [SystemMessageType.ChatTransferred, SystemMessageType.Transferred];
const RATINGS: string[] = [SystemMessageType.Rated, SystemMessageType.RatedOnly];
const WRITTEN: string[] = [ChatEventType.Message, ChatEventType.File, ChatEventType.RichMessage];

export interface ResponseTrigger {
  kind: CannedResponseEvent;
  eventId: string;
  /** In milliseconds since the epoch; may lie ahead. */
  dueAt: number;
}

/**
 * Any score but "bad", a missing one included, counts as a good rating.
 */
function getKind(event: ChatEvent): CannedResponseEvent | undefined {
  if (event.type !== ChatEventType.SystemMessage) return undefined;
  if (TRANSFERS.includes(event.system_message_type)) return CannedResponseEvent.ChatTransferred;
  if (!RATINGS.includes(event.system_message_type)) return undefined;
  return event.text_vars?.score === "bad" ? CannedResponseEvent.RatedBad : CannedResponseEvent.RatedGood;
}

/** What has happened in a thread since its last answer and calls for a canned response, newest first. */
export function findTriggers(events: readonly ChatEvent[], customerId: string | undefined): ResponseTrigger[] {
  const isWritten = ({ type, visibility }: ChatEvent) =>
    WRITTEN.includes(type) && visibility !== EventVisibility.Agents;
  // Notes don't count as answers. With no answer the index is -1, so the slice below keeps the
  // whole thread and the first event starts the chat.
  const answerIndex = events.findLastIndex((event) => isWritten(event) && event.author_id !== customerId);
  const since = events.slice(answerIndex + 1);
  // The first message, not the latest, so that follow-ups don't postpone the trigger: questions at
  // 0:10 and 0:50 are due at 1:10.
  const question = since.find(isWritten);
  const toTrigger = (kind: CannedResponseEvent | undefined, event: ChatEvent | undefined, delay = 0) =>
    kind && event ? [{ kind, eventId: event.id, dueAt: Date.parse(event.created_at) + delay }] : [];
  // An empty thread gives an empty list, as `toTrigger` drops a missing event.
  return [
    ...toTrigger(CannedResponseEvent.ChatStarted, answerIndex === -1 ? events[0] : undefined),
    ...since.flatMap((event) => toTrigger(getKind(event), event)),
    ...(question
      ? toTrigger(CannedResponseEvent.CustomerWaiting, question, WAITING_DELAY)
      : toTrigger(CannedResponseEvent.CustomerIdle, events[answerIndex], IDLE_DELAY)),
  ].sort((a, b) => b.dueAt - a.dueAt);
}
