/*
 * Builds the whole message list of a chat: history loader, day and new-message dividers, the rows
 * themselves, quick replies and the agent's activity. The store's timeline is turned into rows,
 * and each row is wrapped so that it can be marked as seen, but only while the customer is really
 * watching. Effects around the rows keep the scroll position, the date tracker and the unseen
 * divider in step with each change. Several of them compare against the previous commit through
 * refs, so they run after each render and update the ref themselves.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { Fragment, memo, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { Column } from "../../elements/layout";
import { WidgetLoader } from "../../elements/WidgetLoader";
import { FormRow } from "../../forms/FormRow";
import { isViewBehindMoment } from "../../moments/moment-view";
import { markEventsSeen } from "../../store/customer-actions";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { isFormEvent } from "../../store/timeline";
import { AgentActivityIndicator } from "./AgentActivityIndicator";
import { DateDivider, NewMessagesDivider } from "./dividers";
import { isSystemMessage, type ListRow, toListRows } from "./list-rows";
import type { ListScroller } from "./list-scroller";
import { AuthoredRow, MessageRow, SystemMessageRow, UnseenRow } from "./MessageRow";
import { useMessageList } from "./message-list-context";
import { findActiveQuickReply, QuickReplyRow } from "./QuickReplyRow";
import { useMessageListActions } from "./use-message-list-actions";

/** Spaces out the requests when older messages fail to load. */
const HISTORY_DELAY_MS = 400;

const LoaderRow = styled.div({ display: "grid", placeItems: "end center", height: 72 });

/**
 * Asks for older messages when it scrolls into view. It is mounted only while the chat has more
 * history.
 */
function HistoryLoader({ chatId }: { chatId: string }) {
  const store = useWidgetStore();
  const { trackUnseen } = useMessageList();
  const ref = useRef<HTMLDivElement>(null);
  // Turns false during a request and true again afterwards. That flip restarts the effect below,
  // so a loader still in view asks again, but only after another 400ms.
  const shouldLoadHistory = useWidgetSelector((store) => !store.getChat(chatId)?.properties.loadingHistory);
  useEffect(() => {
    const row = ref.current;
    if (!shouldLoadHistory || !row) return;
    // Set only once the delay has passed. The cleanup therefore handles both stages: it cancels a
    // pending timer and stops tracking that has already begun.
    let stop: (() => void) | undefined;
    const timer = setTimeout(() => {
      stop = trackUnseen(row, () => store.emit("request_history", { chatId }));
    }, HISTORY_DELAY_MS);
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [shouldLoadHistory, trackUnseen, store, chatId]);
  return (
    <LoaderRow ref={ref} role="row">
      <Column role="gridcell">
        <WidgetLoader adjustToColor={useTheme().colors.background} />
      </Column>
    </LoaderRow>
  );
}

/**
 * Shows what the current agent is doing, as if it were the next message. It joins the last group
 * when that agent also wrote the last row, and otherwise starts a new one with name and avatar.
 */
function ActivityRow({ chatId, lastAuthor }: { chatId: string; lastAuthor?: string }) {
  const withoutBackground = useTheme().name === "modern";
  const { agentActivity, currentAgent } = useWidgetSelector((store) => store.getChat(chatId)?.properties) ?? {};
  if (!agentActivity || !currentAgent) return null;
  const { mode, title, subtitle } = agentActivity;
  return (
    <AuthoredRow authorId={currentAgent} startsGroup={lastAuthor !== currentAgent}>
      <AgentActivityIndicator
        mode={mode}
        thinkingTitle={title}
        thinkingSubtitle={subtitle}
        withoutBackground={withoutBackground}
      />
    </AuthoredRow>
  );
}

/**
 * Skips the redraw when the event object and corner type are unchanged, so events have to be
 * replaced, not changed in place, for a row to update. Media grids are always redrawn, because the
 * comparison doesn't look at their items. Store and context updates still reach the components
 * inside.
 */
const RowContent = memo(
  function RowContent({ chatId, row }: { chatId: string; row: ListRow }) {
    const { event } = row;
    const { setScrollTargetNode } = useMessageList();
    // Read before the early returns, since hooks must run in the same order on each render, though
    // only form rows use it.
    const authorType = useWidgetSelector((store) => store.getUser(event.author)?.type);
    if (isSystemMessage(event)) return <SystemMessageRow event={event} />;
    if (!isFormEvent(event)) return <MessageRow chatId={chatId} row={row} />;
    return <FormRow chatId={chatId} event={event} authorType={authorType} setScrollTargetNode={setScrollTargetNode} />;
  },
  // Every change of the chat builds the rows anew.
  ({ row: last }, { row }) =>
    last.event === row.event && last.radiusType === row.radiusType && row.entry.type === "event",
);

/**
 * Where the messages begin that came while the customer was away. The divider stays there once they are seen, until
 * the customer replies, so that the list doesn't shift under their eyes.
 */
function useUnseenDivider(chatId: string, isWatching: boolean, lastOwnId: string | undefined) {
  const store = useWidgetStore();
  const { isScrollOnBottom } = useMessageList();
  const unseenCount = useWidgetSelector((store) => store.getUnseenCount(chatId));
  // Looks for the first unseen message after the customer's last own one. With events A (seen),
  // own B, C and D (both unseen), the divider goes before C with a count of 2. If there is no own
  // message, `findIndex` gives -1 and the search starts at index 0. There is no divider if no
  // agent event was ever seen.
  const findDivider = () => {
    const lastSeenEvent = store.getLastSeenAgentEvent(chatId);
    const events = store.getEvents(chatId);
    // What the customer has replied to isn't new to them.
    const first = events
      .slice(events.findIndex(({ id }) => id === lastOwnId) + 1)
      .find((event) => !event.own && !event.seen && !isSystemMessage(event));
    return unseenCount > 0 && lastSeenEvent && first ? { beforeId: first.id, count: unseenCount } : null;
  };
  // Computed once on mount, so messages already waiting when the list opens get their divider
  // straight away.
  const [divider, setDivider] = useState(findDivider);

  const lastCount = useRef(unseenCount);
  // Acts only when the count rises: from 1 to 3 it reacts, from 3 to 0 it does nothing, which is
  // why the divider outlives the messages being seen. Messages that arrive at the bottom under the
  // customer's eyes are marked as seen at once and leave the divider as it is.
  useLayoutEffect(() => {
    const hasNewMessages = unseenCount > lastCount.current;
    lastCount.current = unseenCount;
    if (!hasNewMessages) return;
    if (isWatching && isScrollOnBottom()) markEventsSeen(store, chatId);
    else setDivider(findDivider());
  });
  // A new own message ends the divider, whatever the count is.
  useUpdateEffect(() => setDivider(null), [lastOwnId]);
  return divider;
}

export function MessageRows({ chatId, scroller }: { chatId: string; scroller: ListScroller }) {
  const { markAsSeen } = useMessageListActions(chatId);
  const { dateTracker } = useMessageList();
  const { timeline, hasMoreHistory, isWatching } = useWidgetSelector((store) => ({
    timeline: store.getTimeline(chatId),
    hasMoreHistory: store.getChat(chatId)?.properties.hasMoreHistory ?? false,
    // The list stays mounted while the window closes.
    isWatching:
      store.getApplicationState("visibility").state === "maximized" &&
      store.getApplicationState("pageFocused") &&
      store.getApplicationState("pageVisible") &&
      !isViewBehindMoment(store),
  }));
  // The dividers, `first` and `last` all derive from this array. An empty timeline leaves `first`
  // and `last` undefined.
  const rows = useMemo(() => toListRows(timeline), [timeline]);
  const first = rows[0]?.event;
  const last = rows.at(-1)?.event;
  const activeQuickReply = findActiveQuickReply(rows);
  const lastOwnId = rows.findLast(({ event }) => event.own)?.event.id;
  const divider = useUnseenDivider(chatId, isWatching, lastOwnId);

  useUpdateEffect(() => {
    // History brings older messages of the customer too; only one at the end was just sent.
    if (!last?.own) return;
    // Sending brings the customer to the end of the list from wherever they were, and the tracker
    // is told the newest day directly.
    scroller.scrollToBottom();
    dateTracker.setToNewestTimestamp();
  }, [lastOwnId]);

  const firstId = first?.id;
  const lastFirstId = useRef(firstId);
  // A different first row is taken to mean that older messages were put in front. The place is
  // restored in a layout effect, before the browser paints, so the list doesn't visibly jump. On
  // the first commit the ref already equals the id, so nothing is moved.
  useLayoutEffect(() => {
    if (first) dateTracker.setBeginingOfTime(first.timestamp);
    if (lastFirstId.current !== firstId) scroller.keepPlaceAfterPrepend();
    lastFirstId.current = firstId;
  });

  // While nobody is watching, `onSeen` is undefined and rows in view stay unseen; they are tracked
  // as soon as watching resumes. Quick replies are keyed by their event, so a new offer mounts
  // afresh.
  return (
    <>
      {hasMoreHistory && <HistoryLoader chatId={chatId} />}
      {rows.map((row) => (
        <Fragment key={row.key}>
          {row.startsDay && <DateDivider timestamp={row.event.timestamp} />}
          {divider?.beforeId === row.key && <NewMessagesDivider unseenCount={divider.count} />}
          <UnseenRow
            seen={row.event.own || row.event.seen}
            onSeen={isWatching ? () => markAsSeen(row.event.id) : undefined}
          >
            <RowContent chatId={chatId} row={row} />
          </UnseenRow>
        </Fragment>
      ))}
      {activeQuickReply && <QuickReplyRow key={activeQuickReply.id} chatId={chatId} event={activeQuickReply} />}
      <ActivityRow chatId={chatId} lastAuthor={last?.author} />
    </>
  );
}
