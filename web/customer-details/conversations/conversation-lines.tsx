/*
 * Turns the id of a conversation into a finished line, with one component each for active chats,
 * archived chats and tickets. Each reads its data through a query, renders nothing as long as
 * there is none, and then derives title, assignee, link and tooltip for `ConversationLine`. Active
 * chats and tickets use disabled queries, so they depend on data that something else has put into
 * the cache. Clicks first ask for the card to be kept in view, then do what the type requires.
 */
import { throttle } from "es-toolkit";
import { memo, useState } from "react";
import { hasSummaryContent, parseSummaryContent } from "@/conversation/summary/parse-summary";
import { SummaryList } from "@/conversation/summary/SummaryList";
import { getChatAgent, getThreadAgent } from "@/conversation/text/chat-agent";
import { getMessagePlainText } from "@/conversation/text/message-plain-text";
import { RelativeTimeText } from "@/conversation/text/RelativeTimeText";
import { TicketStatusPill } from "@/conversation/ticket-labels/TicketStatusPill";
import { TicketPreview } from "@/conversation/ticket-preview/TicketPreview";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { withLocationParam } from "@/foundation/paths/location-name";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketDetailsPath } from "@/foundation/paths/ticket-paths";
import { AiSummary } from "@/icons/lib/AiSummary";
import { Chats } from "@/icons/lib/Chats";
import { Tickets } from "@/icons/lib/Tickets";
import { chatActionsService } from "@/services/agent-chat/actions/chat-actions-service";
import { type ChatEvent, ChatType, type ChatUser, ChatViewType } from "@/services/agent-chat/chat.types";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import { getChannelIcon, getChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType, isRoutingPinnedAndContinuous } from "@/services/agent-chat/chats/chat-type";
import { getViewOfChatType } from "@/services/agent-chat/chats/chat-type-view";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { isMessage } from "@/services/agent-chat/threads/chat-events";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { track } from "@/services/analytics/analytics.instance";
import { getTicketSubject } from "@/services/fernholt/tickets/ticket-labels";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { ConversationFooter, ConversationLine, keepCardInView, Separator, trackClick } from "./ConversationLine";
import styles from "./RecentConversations.module.css";

const UNASSIGNED = "Unassigned";
/**
 * In milliseconds, so 10 seconds.
 */
const SUMMARY_TRACKING_INTERVAL = 10_000;

/**
 * Typed as a full record, so a new chat type doesn't compile without a text. The texts announce
 * what a click does, which for `Other` includes starting to supervise.
 */
const ACTIVE_TOOLTIPS: Record<ChatType, string> = {
  [ChatType.My]: "Go to your chat",
  [ChatType.Queued]: "View the queued chat",
  [ChatType.Unassigned]: "View the unassigned chat",
  [ChatType.Supervised]: "Go to the chat you're supervising",
  [ChatType.Other]: "Supervise this chat",
  [ChatType.AiAgent]: "View the AI agent's chat",
};

interface LineProps {
  /**
   * The thread's id for both kinds of chats, the ticket's id for a ticket.
   */
  id: string;
  isCurrent: boolean;
}

/**
 * Returns props to be spread into the line. A missing event and one that isn't a message both lead
 * to the placeholder title.
 */
const toTitle = (message: ChatEvent | undefined) =>
  message && isMessage(message)
    ? { title: getMessagePlainText(message) }
    : { title: "No customer's message", isUntitled: true };

/** What the customer wrote first. */
function getChatTitle(events: readonly ChatEvent[], users: readonly ChatUser[]) {
  // Matching the author skips greetings: if an agent's "Hello" precedes the customer's "Where is
  // my order?", the latter becomes the title. The first match wins, so the events have to be in
  // order of time.
  const customerId = users.find(isCustomer)?.id;
  return toTitle(events.find((event) => isMessage(event) && event.author_id === customerId));
}

async function startSupervising(chatId: string): Promise<void> {
  // A refused action comes back as a value and isn't thrown, so it has to be checked for here to
  // reach the user.
  const { error } = await chatActionsService().getState(chatId).performAction("supervise");
  if (error) showToast({ kind: "error", content: "Failed to start supervising the chat. Please try again." });
}

export function ActiveChatLine({ id, chatId, isCurrent }: LineProps & { chatId: string }) {
  // Disabled, so the line never starts this request itself but still updates when the cached
  // summary changes.
  const { data: chat } = chatSummaryQuery.useQuery(chatId, { enabled: false });
  // Only tells whether the thread has been loaded. Its events are then read separately, and the
  // subscription makes the line render again once they are there.
  const { data: thread } = threadQuery.useQuery({ chatId, threadId: id }, { enabled: false });
  // Comes after the queries because hooks must run in the same order on each render.
  if (!chat) return null;
  const type = getChatType(chat);
  const { created_at, queue } = chat.last_thread_summary;
  const isQueued = type === ChatType.Queued;
  const assignee = getChatAgent(chat, UNASSIGNED).name;
  // May belong to another thread of the chat. Its thread id is therefore compared with this line's
  // before its text is used as the title.
  const lastMessage = chat.last_event_per_type.message;
  // Until the thread has been opened, only its last message is known.
  const title = thread
    ? getChatTitle(readThreadEvents(chatId, id), chat.users)
    : toTitle(lastMessage?.thread_id === id ? lastMessage.event : undefined);
  // A chat of type `Other` is opened among the supervised ones, since the click also starts
  // supervising it.
  const view = type === ChatType.Other ? ChatViewType.Supervised : getViewOfChatType(type);
  // A queued chat shows how long it has been waiting in place of an assignee, provided that its
  // queue data is there. An unassigned chat doesn't use this status and gets the footer with its
  // age.
  const status = (
    <>
      <span className={classNames(styles.dot, isQueued && styles["dot--unavailable"])} />
      {isQueued ? "Queued" : "Chatting"}
      <Separator />
      {isQueued && queue ? (
        <span>
          waiting <RelativeTimeText from={queue.queued_at} size="xs" />
        </span>
      ) : (
        <span className={styles.truncated}>{assignee}</span>
      )}
    </>
  );
  return (
    <ConversationLine
      {...title}
      icon={Chats}
      footer={type === ChatType.Unassigned ? <ConversationFooter date={created_at} assignee={assignee} /> : status}
      isCurrent={isCurrent}
      to={getChatPath(view, chatId, id)}
      tooltip={ACTIVE_TOOLTIPS[type]}
      onClick={() => {
        // Given no section, this requests the scroll wherever the click happens, even from another
        // chat.
        keepCardInView();
        // Not awaited, so the chat opens at once and a failure is reported by a toast later on.
        if (type === ChatType.Other) void startSupervising(chatId);
      }}
    />
  );
}

/**
 * Only the leading edge fires: of tooltips opened at 0, 4 and 12 seconds, the first and the last
 * are reported. The path is read at the time of the report.
 */
const createSummaryTracker = () =>
  throttle(() => track().chatSummaryViewed({ path: getCurrentPath() }), SUMMARY_TRACKING_INTERVAL, {
    edges: ["leading"],
  });

/**
 * Both props are primitives, so a new render of the list leaves unchanged lines alone.
 */
export const ArchivedChatLine = memo(({ id, isCurrent }: LineProps) => {
  const { data: chat } = archivedChatQuery.useQuery(id);
  // Kept in state so that the throttle survives new renders; one created on each render would
  // report every opening. Each line has its own, so two lines don't hold each other back.
  const [trackSummaryViewed] = useState(createSummaryTracker);
  if (!chat) return null;
  // A thread without events gets an empty list, which ends in the placeholder title unless a
  // summary provides one.
  const { summary, properties, events = [], created_at } = chat.thread;
  // Such a thread is in the archive's data but still counts as unassigned. That changes its
  // assignee, its tooltip and its link, which leads to the unassigned chats instead of the
  // archive.
  const isUnassigned = isRoutingPinnedAndContinuous(properties);
  // A summary without content is treated like a missing one, so the tooltip says that there is
  // none.
  const parsed = summary && hasSummaryContent(summary) ? parseSummaryContent(summary) : null;
  // The summary's title is preferred, then its first bullet. With neither, the line falls back to
  // the customer's first message.
  const headline = parsed?.title ?? parsed?.bullets[0];
  const channel = getChatChannel(chat);
  const summaryTooltip = parsed ? (
    <div className={styles.summary}>
      <Text bold className={styles.summary__title}>
        <Icon source={AiSummary} size="small" />
        {parsed.title ?? "Summary"}
      </Text>
      <SummaryList bullets={parsed.bullets} />
    </div>
  ) : (
    "No summary"
  );
  // An agent without an id stands for nobody, and the footer then says "Unassigned".
  const agent = getThreadAgent(chat);
  return (
    <ConversationLine
      {...(headline ? { title: headline } : getChatTitle(events, chat.users))}
      icon={channel ? getChannelIcon(channel) : Chats}
      footer={<ConversationFooter date={created_at} assignee={isUnassigned || !agent.id ? UNASSIGNED : agent.name} />}
      isCurrent={isCurrent}
      to={isUnassigned ? getChatPath(ChatViewType.Unassigned, chat.id, id) : buildChatArchiveLink({ threadId: id })}
      tooltip={isUnassigned ? "View chat" : summaryTooltip}
      onTooltipOpen={parsed && !isUnassigned ? trackSummaryViewed : undefined}
      onClick={() => {
        // From a page within the chats section no scroll is requested, as the details column isn't
        // built anew there.
        keepCardInView(AppPaths.chats.chats);
        trackClick("open_chat");
      }}
    />
  );
});

export const TicketLine = memo(({ id, isCurrent }: LineProps) => {
  // Reads the cached ticket without requesting it, so the line stays out of the list until the
  // ticket is there.
  const { data: ticket } = useTicket(id, { enabled: false });
  if (!ticket) return null;
  // The footer shows the agent's name, or the agent's id if the name is empty. Without an agent it
  // says "Unassigned".
  const { agent } = ticket.assignment;
  return (
    <ConversationLine
      icon={Tickets}
      title={getTicketSubject(ticket)}
      isUntitled={!ticket.subject}
      status={<TicketStatusPill status={ticket.status} size="sm" />}
      footer={<ConversationFooter date={ticket.createdAt} assignee={agent ? agent.name || agent.ID : UNASSIGNED} />}
      isCurrent={isCurrent}
      to={withLocationParam(getTicketDetailsPath(id), getCurrentPath(), "")}
      tooltip={<TicketPreview ticketID={id} />}
      onClick={() => {
        // Compared with the path as plain text, so any page whose path contains it counts as part
        // of the tickets section.
        keepCardInView("/tickets");
        trackClick("open_ticket");
      }}
    />
  );
});
