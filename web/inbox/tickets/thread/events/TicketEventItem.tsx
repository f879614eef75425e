/*
 * Picks the view of one thread item by its type. Rule and skill items arrive with their actions
 * already collected, and toDetails turns these into detail lines, while ordinary changes go
 * through renderChanges, which takes its titles from getEventTitles. A message with a source chat
 * has a path of its own: a permission check, then a chat view loaded on demand, with the ordinary
 * message as the fallback.
 */
import { memo, Suspense } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { Automation } from "@/icons/lib/Automation";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import type { TicketEvent, TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { LinkedChatSkeleton } from "../linked-chat/LinkedChatSkeleton";
import { AutomaticMessage, SummaryMessage } from "../message/generated-messages";
import type { CustomerAvatar } from "../message/MessageAuthorGroup";
import { TicketMessage } from "../message/TicketMessage";
import { type EventContext, getAuthorName } from "./event-names";
import { type EventSummaryAction, getEventTitles, quote } from "./event-titles";
import { ChildTicketsSystemLine } from "./merge-lines";
import { SkillRunSystemLine } from "./SkillRunSystemLine";
import { TicketSystemLine } from "./TicketSystemLine";
import type { ThreadItem } from "./thread-items";

/**
 * The lazy component needs the named export, so it is picked from the module here.
 * LinkedChatMessage wraps it in the Suspense that covers the loading time.
 */
const LinkedChat = lazyWithRetry(async () => (await import("../linked-chat/LinkedChat")).LinkedChat);

/**
 * Keyed by the value of the rating, and spread into the system line as its kind and icon.
 */
const RATING_LOOKS = {
  good: { kind: "positive", icon: ThumbUp },
  neutral: { kind: "default", icon: CircleMinus },
  bad: { kind: "error", icon: ThumbDown },
} as const;

/** One action is spelled out. Several are named in the first line, and spelled out when that is unfolded. */
function toDetails(actions: EventSummaryAction[]): string[] {
  const lines = actions.flatMap(({ detailLines }) => detailLines);
  // Actions labelled "Status changed" and "Sent message" give three lines: "Status changed, Sent
  // message", then the two full texts. No actions give an empty list.
  return lines.length > 1 ? [actions.map(({ summaryLabel }) => summaryLabel).join(", "), ...lines] : lines;
}

/**
 * The component is memoised, so these props are compared shallowly: keep the same item and context
 * objects while nothing changes, and pass new ones when something does, as a mutation in place
 * would not show.
 */
interface TicketEventItemProps extends CustomerAvatar {
  item: ThreadItem;
  context: EventContext;
}

/** One item of the thread: a bubble, a card or system lines. Unknown types show nothing. */
export const TicketEventItem = memo(function TicketEventItem({ item, ...shared }: TicketEventItemProps) {
  const { context } = shared;
  const author = getAuthorName(item.author, context);
  switch (item.type) {
    case "message":
      return item.source?.sourceChat ? (
        <LinkedChatMessage event={item} chat={item.source.sourceChat} {...shared} />
      ) : (
        <TicketMessage event={item} {...shared} />
      );
    case "summary":
      return <SummaryMessage event={item} {...shared} />;
    case "followUpSent":
    case "ratingRequestSent":
      return <AutomaticMessage event={item} {...shared} />;
    case "childTickets":
      return <ChildTicketsSystemLine event={item} context={context} />;
    case "rating": {
      const { rate, comment } = item.rating;
      return (
        <TicketSystemLine event={item} alignment="left" comment={comment} {...RATING_LOOKS[rate]}>
          Ticket rated as {rate} by {author}
        </TicketSystemLine>
      );
    }
    case "ruleTrigger":
      return (
        <TicketSystemLine event={item} icon={Automation} details={toDetails(item.actions)}>
          Rule triggered - {author}
        </TicketSystemLine>
      );
    case "skillRun":
      return <SkillRunSystemLine item={item} author={author} details={toDetails(item.actions)} />;
    case "subject":
      // A rule's subject change stays out of the rule's group, so it is drawn here, with a short
      // title and the new subject in the details. Changes by others read like any other change.
      if (item.author.type !== "rule") return renderChanges(item, context);
      return (
        <TicketSystemLine event={item} details={[`${author} changed ticket subject to ${quote(item.subject.new)}.`]}>
          Changed subject
        </TicketSystemLine>
      );
    // Status, assignment, tags and similar changes end here. A type that has no titles renders an
    // empty array.
    default:
      return renderChanges(item, context);
  }
});

/**
 * The titles of one event start with different labels, so they can serve as keys.
 */
function renderChanges(event: TicketEvent, context: EventContext) {
  return getEventTitles(event, context).map((title) => (
    <TicketSystemLine key={title} event={event}>
      {title}
    </TicketSystemLine>
  ));
}

interface LinkedChatMessageProps extends Omit<TicketEventItemProps, "item"> {
  event: TicketMessageEvent;
  chat: { chatID: string; threadID: string };
}

function LinkedChatMessage({ chat, ...message }: LinkedChatMessageProps) {
  // Without the permission the chat view is never rendered, so its code isn't requested from here
  // either. The reader still gets the message in its ordinary form.
  if (!usePermission(Permission.MessagingModuleAccess)) return <TicketMessage {...message} />;
  return (
    <ContentBoundary fallback={<TicketMessage {...message} />}>
      <Suspense fallback={<LinkedChatSkeleton />}>
        <LinkedChat chatId={chat.chatID} threadId={chat.threadID} {...message} />
      </Suspense>
    </ContentBoundary>
  );
}
