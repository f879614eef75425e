/*
 * Renders a single row of the message grid, from the outer row and cell down to author line,
 * content, reactions and delivery status. MessageRow chooses the content for an event and hands it
 * to AuthoredRow, which places it on the author's side, while system messages get a plain centred
 * row instead. UnseenRow is a separate wrapper that reports a row once it comes into view. A
 * streaming message also publishes its DOM node through the chat scroll context, and the same row
 * has to clear that node later without disturbing a newer stream.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, type ReactNode, useCallback, useEffect, useEffectEvent, useRef } from "react";
import { Avatar } from "../../elements/Avatar";
import { focusRing } from "../../elements/buttons";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { kitElement } from "../../elements/kit-element";
import { BUTTON_RESET, VISUALLY_HIDDEN } from "../../elements/layout";
import { HeightFade } from "../../elements/Presence";
import { Reactable } from "../../menus/reactions/Reactable";
import { isFeatureEnabled } from "../../store/conditions";
import { resendEvent } from "../../store/customer-actions";
import type { WidgetEvent } from "../../store/records.types";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { isStandaloneTimelineEvent } from "../../store/timeline";
import { MessageLink } from "../../text/links";
import { linkTextNode } from "../../text/render-markup";
import { messageStatusText } from "../chat-status";
import { MediaGrid } from "../parts/image-parts";
import { MessagePart } from "../parts/MessagePart";
import type { ListRow } from "./list-rows";
import { useMessageList } from "./message-list-context";
import { useMessageListActions } from "./use-message-list-actions";

const AVATAR_SIZE = 24;
/** How long after its stream a message may still be revealing. */
const REVEAL_LIMIT_MS = 1500;
/**
 * Events of these types are wrapped in Reactable. Other types render bare, so `canReact` has no
 * effect on them.
 */
const REACTABLE_TYPES = ["message", "emoji", "image_preview", "url_preview"];

const Message = kitElement("div", { displayName: "Message", section: true })<{ startsGroup?: boolean }>(
  ({ startsGroup }) => ({
    marginTop: startsGroup ? 14 : 3,
  }),
);

/**
 * `isWide` wins over `isAtEnd`. A row at the end keeps 48px free at its start; a row at the start
 * keeps 24px free at its end and, with an avatar, 24 + 8 = 32px at its start. The relative
 * position anchors the avatar, which is taken out of the flow.
 */
const Cell = styled.div<{ isAtEnd: boolean; isWide: boolean; hasAvatar: boolean }>(
  ({ isAtEnd, isWide, hasAvatar }) => ({
    position: "relative",
    display: "flex",
    flexDirection: "column",
    alignItems: isWide ? "stretch" : isAtEnd ? "flex-end" : "flex-start",
    paddingInline: isWide ? 0 : isAtEnd ? "48px 0" : `${hasAvatar ? AVATAR_SIZE + 8 : 0}px 24px`,
  }),
);

const AuthorAvatar = styled(Avatar)({ position: "absolute", top: 20, insetInlineStart: 0 });

const Meta = styled.div<{ isHidden?: boolean }>(({ theme, isHidden }) => [
  { ...theme.typography.caption, margin: theme.name === "modern" ? "0 0 2px" : "0 4px 4px" },
  isHidden && VISUALLY_HIDDEN,
]);

/**
 * The margin sits on the child, so it belongs to the fading element and not to this wrapper. Once
 * a button is inside, the child takes its natural height and stops clipping, which leaves room for
 * the focus ring.
 */
const Status = styled.div<{ isError: boolean }>(({ theme, isError }) => ({
  ...theme.typography.caption,
  color: isError ? theme.colors.error : undefined,
  "& > *": { margin: theme.name === "modern" ? "2px 0 0" : "4px 4px 0" },
  "&:has(button) > *": { height: "auto", overflow: "visible" },
}));

const RetryButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  fontWeight: 600,
  textDecoration: "underline",
  ...focusRing(theme),
}));

const SystemText = styled.div(({ theme }) => ({
  ...theme.typography.caption,
  padding: "0 16px",
  textAlign: "center",
  overflowWrap: "anywhere",
}));

/**
 * Missing text becomes an empty string. The row counts as a group start of its own, which gives it
 * the larger top margin of 14px.
 */
export function SystemMessageRow({ event }: { event: WidgetEvent }) {
  return (
    <Message role="row" system startsGroup>
      <SystemText role="gridcell">{linkTextNode(event.properties.text ?? "", "link", MessageLink)}</SystemText>
    </Message>
  );
}

/**
 * The remaining div props, `ref` among them, are passed on to the outer row element, which is how
 * MessageRow gets hold of its node.
 */
interface AuthoredRowProps extends ComponentProps<"div"> {
  authorId: string;
  own?: boolean;
  /** Only a group's first row shows its author. */
  startsGroup: boolean;
  /**
   * Left out for rows that stand for no event, such as the activity row. The author line then
   * shows the name alone.
   */
  timestamp?: number;
  /** Takes the list's whole width, without an avatar. */
  isWide?: boolean;
  children: ReactNode;
}

/** A row on its author's side of the list. */
export function AuthoredRow({
  authorId,
  own = false,
  startsGroup,
  timestamp,
  isWide = false,
  children,
  ...props
}: AuthoredRowProps) {
  const theme = useTheme();
  const localize = useLocalize();
  const isModern = theme.name === "modern";
  const { author, showsAvatars, language } = useWidgetSelector((store) => ({
    author: store.getUser(authorId),
    showsAvatars: isFeatureEnabled(store, "agentAvatar"),
    language: store.getApplicationState("language"),
  }));
  // Holds for all rows of a group, not just the first. The later rows draw no avatar but keep its
  // 32px indent, so the bubbles of a group line up.
  const hasAvatar = showsAvatars && theme.showMessageAvatar && !own && !isWide;
  const name = own ? localize("you") : author?.name;
  const formatTime = (time: number) => new Date(time).toLocaleTimeString(language, { timeStyle: "short" });

  // The author line joins whatever is known: name and time with a dot between, or just one of
  // them. With neither, a non-breaking space keeps the line's height, so the content doesn't move
  // up once the name arrives. The customer's own line is hidden visually outside the modern theme,
  // but stays in the markup.
  return (
    <Message role="row" own={own} startsGroup={startsGroup} {...props}>
      <Cell role="gridcell" isAtEnd={own && !isModern} isWide={isWide} hasAvatar={hasAvatar}>
        {startsGroup && (
          <Meta isHidden={own && !isModern}>
            {[name, timestamp && formatTime(timestamp)].filter(Boolean).join(" · ") || "\u00a0"}
          </Meta>
        )}
        {startsGroup && hasAvatar && (author?.avatar || author?.name) && (
          <AuthorAvatar
            imgUrl={author.avatar}
            imgAlt={localize("current_agent_avatar")}
            text={author.name}
            size={AVATAR_SIZE}
            fontSize="10px"
          />
        )}
        {children}
      </Cell>
    </Message>
  );
}

/** Reports when an unseen row comes into view. Nothing counts as seen while `onSeen` is missing. */
export function UnseenRow({ seen, onSeen, children }: { seen: boolean; onSeen?: () => void; children: ReactNode }) {
  const { trackUnseen } = useMessageList();
  const ref = useRef<HTMLDivElement>(null);
  // Reads the newest `onSeen` at call time. Callers pass a new arrow function on each render, and
  // as an effect dependency it would restart the tracking each time.
  const reportSeen = useEffectEvent(() => onSeen?.());
  const isTracked = !seen && onSeen !== undefined;
  // What `trackUnseen` returns serves as the cleanup, so tracking ends when the row is seen, when
  // `onSeen` goes away or on unmount. It starts again if `onSeen` comes back while the row is
  // still unseen.
  useEffect(() => {
    if (isTracked && ref.current) return trackUnseen(ref.current, () => reportSeen());
  }, [isTracked, trackUnseen]);
  return <div ref={ref}>{children}</div>;
}

export function MessageRow({ chatId, row: { entry, event, radiusType } }: { chatId: string; row: ListRow }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const withoutBackground = useTheme().name === "modern";
  const { keepOnBottom } = useMessageList();
  const { handleActionButtonClick } = useMessageListActions(chatId);
  const { status, allowsReactions } = useWidgetSelector((store) => ({
    status: messageStatusText(store, chatId, event.id),
    allowsReactions: isFeatureEnabled(store, "reactions") && Boolean(store.getChat(chatId)?.active),
  }));

  const rowRef = useRef<HTMLDivElement>(null);
  const { isStreamingPreview = false } = event.properties;
  const { streamingAnchorNodeSource, streamStartSequenceSource } = useChatScrollContext();
  // Product cards that follow a streamed message wait for its anchor to clear.
  const releaseAnchor = useCallback(
    (row: HTMLElement | null) => {
      // Clears the anchor only while it is still this row. A newer stream may have put its own row
      // there, and that one must stay.
      if (row && streamingAnchorNodeSource.get() === row) streamingAnchorNodeSource.next(null);
    },
    [streamingAnchorNodeSource],
  );
  // Handles the end of a stream. When streaming stops on a mounted row, the first cleanup finds
  // the row still connected and leaves the anchor alone; the effect then runs again and gives the
  // reveal 1500ms before releasing it. If the row is removed while streaming, the cleanup finds it
  // disconnected and releases at once.
  useEffect(() => {
    const row = rowRef.current;
    if (isStreamingPreview) return () => void (row?.isConnected || releaseAnchor(row));
    // A message that never streamed here isn't the anchor, so it has nothing to release.
    if (streamingAnchorNodeSource.get() !== row) return;
    const timer = setTimeout(releaseAnchor, REVEAL_LIMIT_MS, row);
    // Unmounting during the delay mustn't leave a dead node as the anchor, so the release happens
    // right away instead of being lost with the timer.
    return () => {
      clearTimeout(timer);
      releaseAnchor(row);
    };
  }, [isStreamingPreview, streamingAnchorNodeSource, releaseAnchor]);
  // Publishes the row at the start of a stream. The sequence number goes up by one each time, so a
  // new start shows even if the node is the same as before.
  useEffect(() => {
    if (!isStreamingPreview) return;
    streamingAnchorNodeSource.next(rowRef.current);
    streamStartSequenceSource.next(streamStartSequenceSource.get() + 1);
  }, [isStreamingPreview, streamingAnchorNodeSource, streamStartSequenceSource]);

  // Reactions need the feature, an active chat and a finished message by somebody else. A
  // `serverId` of null rules them out too.
  const canReact = allowsReactions && !event.own && !isStreamingPreview && event.serverId !== null;
  // A media grid draws all the items of its entry, while author, time, status and reactions still
  // come from the row's single event.
  const content =
    entry.type === "media_grid" ? (
      <MediaGrid items={entry.items} />
    ) : (
      <MessagePart
        event={event}
        radiusType={radiusType}
        isStreamingPreview={isStreamingPreview}
        scrollToBottom={keepOnBottom}
        onActionButtonClick={handleActionButtonClick}
        withoutBackground={withoutBackground}
      />
    );

  // `aria-busy` is left off entirely when nothing streams. The status block stays mounted even
  // without a status, so that HeightFade can animate it both in and out.
  return (
    <AuthoredRow
      ref={rowRef}
      aria-busy={isStreamingPreview || undefined}
      authorId={event.author}
      own={event.own}
      startsGroup={radiusType === "single" || radiusType === "first"}
      timestamp={event.timestamp}
      isWide={isStandaloneTimelineEvent(event)}
    >
      {REACTABLE_TYPES.includes(event.type) ? (
        <Reactable chatId={chatId} event={event} canReact={canReact}>
          {content}
        </Reactable>
      ) : (
        content
      )}
      <Status isError={event.failed}>
        <HeightFade in={status !== undefined}>
          {status}
          {event.failed && (
            <>
              {" · "}
              <RetryButton type="button" onClick={() => resendEvent(store, chatId, event.id)}>
                {localize("send_again")}
              </RetryButton>
            </>
          )}
        </HeightFade>
      </Status>
    </AuthoredRow>
  );
}
