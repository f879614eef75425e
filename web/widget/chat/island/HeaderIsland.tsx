/*
 * Draws the centre of the top bar as one rounded box that changes its content with the chat's
 * state. `selectIsland` supplies the status and texts, and the shared scroll context says whether
 * the box is expanded; this component passes both down to the pieces, the labels and the thumb
 * buttons. A rate given here is kept in local state and replaces that content with the comment
 * form until the form closes. Meanwhile collapsing on scroll is locked, and the box's height goes
 * to the list through `useReportOverhang`.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { useSubscription } from "../../elements/behavior/observable";
import { focusRing } from "../../elements/buttons";
import { useChatScrollContext } from "../../elements/chat-scroll-context";
import { BUTTON_RESET } from "../../elements/layout";
import type { Rate } from "../../store/records.types";
import { useIsPreview, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { useReportOverhang } from "../header/use-report-overhang";
import { ThumbButtons } from "../rating/RatingButtons";
import { useChatRate } from "../rating/rating-state";
import { IslandLabels } from "./IslandLabels";
import { IslandPieces } from "./IslandPieces";
import { IslandRatingComment } from "./IslandRatingComment";
import { ISLAND } from "./island-dimensions";
import { type IslandVariant, selectIsland, shouldFadeContent } from "./island-state";

const Wrapper = styled.div<{ isCard: boolean }>(({ theme, isCard }) => ({
  position: "relative",
  minWidth: 0,
  padding: isCard ? 12 : 6,
  overflow: "hidden",
  borderRadius: isCard ? 20 : 24,
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.variant === "dark" ? theme.colors.borderSubtle : "rgba(0, 0, 0, 0.04)"}, ${theme.boxShadow.lg}`,
  transition: `padding ${ISLAND.labelDuration}ms ${theme.easings.smooth}, opacity ${ISLAND.fadeDuration}ms`,
  "@starting-style": { opacity: 0 },
}));

/**
 * It comes after `Toggle` in the markup and is positioned too, so it paints above it.
 */
const Content = styled.div<{ isCard: boolean }>(({ isCard }) => ({
  position: "relative",
  display: "flex",
  flexFlow: isCard ? "column" : "wrap",
  alignItems: "center",
  justifyContent: "center",
  gap: "2px 8px",
  minHeight: 32,
  textAlign: isCard ? "center" : "start",
  // The toggle lies under the content, and gets every press that no control takes.
  pointerEvents: "none",
  "a, button, textarea, label": { pointerEvents: "auto" },
  ...(!isCard && { "& > :last-child:has(h1)": { marginInlineEnd: 10 } }),
}));

/** Where the bar's buttons leave too little room for the name, the rating moves below it. */
const Identity = styled.div<{ isCard: boolean }>(({ isCard }) => ({
  display: "flex",
  flex: isCard ? undefined : "1 1 104px",
  flexDirection: isCard ? "column" : "row",
  alignItems: "center",
  gap: 8,
  minWidth: 0,
  // A short name asks for no more than it needs.
  maxWidth: isCard ? "100%" : "max-content",
  ...(!isCard && { "& > :empty + *": { marginInlineStart: 10 } }),
}));

const Toggle = styled.button(BUTTON_RESET, ({ theme }) => ({
  position: "absolute",
  inset: 0,
  width: "100%",
  borderRadius: "inherit",
  ...focusRing(theme, -2),
}));

/** Fades the content in when it changes to another variant. */
function useContentFade(variant: IslandVariant) {
  // The returned ref has to sit on the element that stays mounted across variants, because
  // `animate` is called on that same node.
  const ref = useRef<HTMLDivElement>(null);
  const previous = useRef(variant);
  const easing = useTheme().easings.strongEaseOut;
  const isPreview = useIsPreview();
  useLayoutEffect(() => {
    // This runs before the browser paints, so the new content isn't seen at full opacity before
    // the fade starts. Previews and users who prefer reduced motion get the change without it.
    if (!isPreview && !prefersReducedMotion() && shouldFadeContent(previous.current, variant)) {
      ref.current?.animate(
        { opacity: [0, 1], filter: ["blur(8px)", "none"] },
        { duration: ISLAND.fadeDuration, easing },
      );
    }
    // Stored after the comparison, and also when no fade ran; otherwise a later change would be
    // compared with a variant that is long gone.
    previous.current = variant;
  }, [variant, isPreview, easing]);
  return ref;
}

/** The centre of the top bar: the agent, the queue, the offline text or the lost connection. */
export function HeaderIsland({ chatId }: { chatId: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // The texts and the status are taken out by name, and `island` keeps the rest, such as
  // `logoPath`, `agent` and `showRatingPrompt`.
  const { status, title, subtitle, message, ...island } = useWidgetSelector((store) => selectIsland(store, chatId));
  const { isAgentBarExpandedSource, isCollapseOnScrollLocked } = useChatScrollContext();
  const isExpanded = useSubscription(isAgentBarExpandedSource);
  // The first 60 - 8 = 52 pixels count as covered, so an expanded island 120 pixels tall reports
  // an overhang of 68.
  const reportOverhang = useReportOverhang(ISLAND.topBarHeight - 8);

  // The rate counts as given from the prompt only while the prompt is due and the island is
  // collapsed; once expanded, it counts as the agent bar's.
  const { selected, toggleRate } = useChatRate(island.showRatingPrompt && !isExpanded ? "prompt" : "agent_bar");
  // The rate being commented on, or null while the normal content shows. It takes the result of
  // `toggleRate`, so a null result opens no form.
  const [commentedRate, setCommentedRate] = useState<Rate | null>(null);
  const isCommenting = commentedRate !== null;
  // The form has a variant of its own, for which `shouldFadeContent` returns false in both
  // directions.
  const contentRef = useContentFade(isCommenting ? "rating-comment" : status);

  // A collapse by scrolling would otherwise change the island while someone types in it. The lock
  // also stops `useReportOverhang` from taking new heights, so the form doesn't move the list.
  useEffect(() => isCollapseOnScrollLocked.next(isCommenting), [isCollapseOnScrollLocked, isCommenting]);
  function closeComment() {
    setCommentedRate(null);
    // On a rating button, the first Space of the next message would change the rate.
    store.emit("focus_message_box");
  }
  // Depends on the status alone, so someone who collapses the island during a queue isn't
  // overruled until the status changes again.
  useUpdateEffect(() => {
    if (status === "queue" || status === "offline") isAgentBarExpandedSource.next(true);
  }, [status]);

  // An open form outlasts a status that would hide the island, so a half-written comment isn't
  // lost. The return has to stay below the hooks, which must run in the same order on each render.
  if (!island.shouldShowIsland && !isCommenting) return null;
  // A subtitle alone expands the island but keeps the row layout; only a message or the form turns
  // it into a card.
  const isCard = isCommenting || (isExpanded && Boolean(message));
  return (
    <Wrapper ref={reportOverhang} isCard={isCard}>
      {!isCommenting && (subtitle || message) && (
        <Toggle
          type="button"
          aria-label={localize(isExpanded ? "show_less" : "show_more")}
          aria-expanded={isExpanded}
          onClick={() => isAgentBarExpandedSource.next(!isExpanded)}
        />
      )}
      <Content ref={contentRef} isCard={isCard}>
        {commentedRate ? (
          <IslandRatingComment variant={commentedRate} onClose={closeComment} />
        ) : (
          <>
            <Identity isCard={isCard}>
              <IslandPieces
                isIslandExpanded={isExpanded}
                logoPath={island.logoPath}
                agent={island.agent}
                showClock={status === "offline"}
                showWaitingTime={status === "queue"}
                showDisconnectedIcon={status === "reconnecting"}
                queueWaitingTime={island.queueWaitingTime}
              />
              <IslandLabels
                isIslandExpanded={isExpanded}
                title={title}
                subtitle={subtitle}
                message={message}
                shouldTitleSupportMarkdown={status === "welcome"}
                isName={status === "rating" || status === "no-rating"}
              />
            </Identity>
            {status === "rating" && (
              <ThumbButtons
                variant="small"
                selected={selected}
                onPress={(rate) => setCommentedRate(toggleRate(rate))}
              />
            )}
          </>
        )}
      </Content>
    </Wrapper>
  );
}
