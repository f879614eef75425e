/*
 * Lays out the scrolling conversation, with the area for the composer below it. Once the scroll
 * element exists, `attach` builds the scroller and trackers for it and stores them in state; only
 * then do the rows, the floating date and the area above the composer mount. The rows get these
 * controls through a context, and the position at the bottom is shared through the chat's scroll
 * sources.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { type ReactNode, useCallback, useState } from "react";
import { useSubscription } from "../../elements/behavior/observable";
import { focusRing } from "../../elements/buttons";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { isFullViewportEnabled } from "../../store/conditions";
import { useLocalize, useWidgetSelector } from "../../store/store-context";
import { ComposerTopArea } from "./ComposerTopArea";
import { DateDividerTracker } from "./date-divider-tracker";
import { FloatingDate } from "./dividers";
import { moveThroughMessages } from "./grid-keys";
import { createListScroller, createUnseenTracker, type ListScroller } from "./list-scroller";
import { MessageRows } from "./MessageRows";
import { MessageListContext, type MessageListControls } from "./message-list-context";

/** Messages slide under the transparent top bar by this much, and fade out there. */
const HEADER_OVERLAP = 32;

/**
 * `minHeight: 0` lets this flex item be smaller than its content, so the list scrolls instead of
 * pushing the composer away. It also anchors the scroll container and the floating date.
 */
const Area = styled.div({ position: "relative", flex: 1, minHeight: 0 });

/**
 * With an overlap of 32 the box starts 32 pixels higher, is fully transparent down to 16 and fully
 * visible from 40. The scroll padding of 48 makes a message scrolled into view stop below the bar.
 * Without an overlap there is no mask, and the padding is 16.
 */
const ScrollContainer = styled.div<{ overlap: number }>(({ theme, overlap }) => ({
  position: "absolute",
  inset: `${-overlap}px 0 0`,
  overflow: "hidden auto",
  overscrollBehavior: "contain",
  overflowAnchor: "none",
  scrollbarWidth: "thin",
  scrollbarColor: `${theme.colors.adjustedChatBackgroundHover} transparent`,
  scrollPaddingTop: overlap + 16,
  maskImage: overlap ? `linear-gradient(transparent ${overlap / 2}px, black ${overlap + 8}px)` : undefined,
  ...focusRing(theme, -2),
  '[role="gridcell"]': { outline: "none", ...focusRing(theme) },
}));

const ContentColumn = styled.div<{ isFullViewport: boolean }>(({ isFullViewport }) => ({
  position: "relative",
  width: "100%",
  maxWidth: isFullViewport ? 800 : undefined,
  marginInline: "auto",
  paddingInline: isFullViewport ? 20 : 16,
}));

/**
 * Stacked above the list, because the pill reaches up over the messages.
 */
const BottomArea = styled(ContentColumn)({ display: "flex", flexDirection: "column", gap: 8, zIndex: 3 });

/** The scrolling conversation. Its children, the banners and the composer, stay below it. */
export function MessageList({ chatId, children }: { chatId: string; children: ReactNode }) {
  const localize = useLocalize();
  const sources = useChatScrollContext();
  const overlap = useTheme().name === "modern" ? 0 : HEADER_OVERLAP;
  // Part of the room above the first message: an overlap of 32 and an overhang of 68 make 100
  // pixels. While older history remains to be loaded, that room is 0.
  const islandOverhang = useSubscription(sources.dynamicIslandAbsoluteTopSource);
  const { isFullViewport, hasMoreHistory } = useWidgetSelector((store) => ({
    isFullViewport: isFullViewportEnabled(store),
    hasMoreHistory: store.getChat(chatId)?.properties.hasMoreHistory,
  }));

  // The rows mount one render later, when they can register with the element that scrolls.
  const [list, setList] = useState<MessageListControls & ListScroller>();
  // React detaches and reattaches a ref whose function changes. The callback is kept stable so
  // that a plain render doesn't rebuild the trackers and lose what they hold.
  const attach = useCallback(
    (element: HTMLDivElement) => {
      const scroller = createListScroller(element, sources);
      // A new list counts as being at the bottom before any row mounts, so the unseen pill isn't
      // called for during the first renders.
      sources.isOnBottomSource.next(true);
      // Setting the state causes the second render, in which the rows appear. All controls arrive
      // together, so no child sees only some of them.
      setList({
        ...scroller,
        trackUnseen: createUnseenTracker(element),
        dateTracker: new DateDividerTracker(element, 0),
      });
      // What `watch` returns is handed to React as the ref's cleanup, to run when the element goes
      // or `sources` changes.
      return scroller.watch();
    },
    [sources],
  );

  return (
    <>
      <Area>
        <ScrollContainer
          ref={attach}
          role="grid"
          tabIndex={0}
          aria-label={localize("chat_messages")}
          aria-live="polite"
          aria-relevant="additions"
          data-testid="message-list"
          overlap={overlap}
          onKeyDown={moveThroughMessages}
        >
          <ContentColumn
            isFullViewport={isFullViewport}
            style={{ paddingTop: hasMoreHistory ? 0 : overlap + islandOverhang, paddingBottom: 16 }}
          >
            {list && (
              <MessageListContext value={list}>
                <MessageRows chatId={chatId} scroller={list} />
              </MessageListContext>
            )}
          </ContentColumn>
        </ScrollContainer>
        {list && <FloatingDate tracker={list.dateTracker} />}
      </Area>
      <BottomArea isFullViewport={isFullViewport}>
        {list && <ComposerTopArea chatId={chatId} scroller={list} />}
        {children}
      </BottomArea>
    </>
  );
}
