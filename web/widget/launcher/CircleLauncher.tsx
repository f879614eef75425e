/*
 * Draws the launcher as a round bubble that can grow and send out two rings. Fields of the store's
 * minimized view start these animations, and the handlers for their end report back to the store.
 * The hover state takes the same way through the store to the icon. The button is exported because
 * the bar launcher restyles it.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { kitElement } from "../elements/kit-element";
import { BUTTON_RESET } from "../elements/layout";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { isSmallBubble } from "../store/conditions";
import type { ScreenPosition } from "../store/config.types";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { LauncherIcon } from "./LauncherIcon";
import { createHoverHandlers, finishBubbleResize, isCircleHoverBlocked } from "./launcher-state";
import { updateMinimizedView } from "./minimized-state";
import { UnseenBadge } from "./UnseenBadge";

/**
 * Without an end frame, the animation runs to the element's own transform, which is full size
 * here.
 */
const grow = keyframes({ from: { transform: "scale(0.7)" } });
/**
 * A ring starts at 40 percent opacity and fades out as it grows. With a scale of 1.5, the ring of
 * a 60 pixel bubble ends 90 pixels wide.
 */
const pulse = (scale: number) =>
  keyframes({ from: { opacity: 0.4 }, to: { opacity: 0, transform: `scale(${scale})` } });

interface BubbleProps {
  isSmall: boolean;
  isGrowing: boolean;
  /**
   * The auto margin goes on the opposite side and takes up the free space, which pushes the bubble
   * to this one.
   */
  side: ScreenPosition;
}

const Bubble = kitElement("div", { displayName: "MinimizedBubble" })<BubbleProps>(
  ({ theme, isSmall, isGrowing, side }) => ({
    position: "relative",
    flexShrink: 0,
    width: isSmall ? 50 : 60,
    height: isSmall ? 50 : 60,
    [side === "left" ? "marginRight" : "marginLeft"]: "auto",
    borderRadius: "50%",
    boxShadow: "0 1px 3px rgba(0, 0, 0, 0.16), 0 4px 12px rgba(0, 0, 0, 0.16)",
    animation: isGrowing ? `${grow} 300ms ${theme.easings.spring3}` : undefined,
  }),
);

/**
 * Filling in both directions shows the first frame during the lag and keeps the ring transparent
 * after its end, until it is unmounted. Otherwise it would flash up in full colour before and
 * after.
 */
const Ring = styled.span<{ reach: number; lag: number }>(({ theme, reach, lag }) => ({
  position: "absolute",
  inset: 0,
  borderRadius: "50%",
  background: theme.colors.minimizedBackground,
  animation: `${pulse(reach)} 1s ease-out ${lag}s both`,
}));

/** Leaves the focus outline to the browser, because the kit's focus ring needs a live element. */
export const LauncherButton = styled.button({
  ...BUTTON_RESET,
  position: "relative",
  display: "grid",
  placeItems: "center",
  width: "100%",
  height: "100%",
  borderRadius: "50%",
  outlineOffset: 3,
});

interface CircleLauncherProps {
  hasUnseenEvents: boolean;
  unseenEventsCount: number;
  screenPosition: ScreenPosition;
  onClick: () => void;
}

export function CircleLauncher({ hasUnseenEvents, unseenEventsCount, screenPosition, onClick }: CircleLauncherProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // Everything comes from one selector. Without a minimized view the empty object leaves the
  // animation fields undefined, so the bubble rests and no ring shows.
  const { isSmall, isChatMode, bubbleHoverState, resizeBubbleAnimation, showPulseAnimation } = useWidgetSelector(() => {
    const { bubbleHoverState, resizeBubbleAnimation, showPulseAnimation } = store.getView("minimized") ?? {};
    const isChatMode = store.getApplicationState("defaultWidget") === "quintaro";
    return { isSmall: isSmallBubble(store), isChatMode, bubbleHoverState, resizeBubbleAnimation, showPulseAnimation };
  });
  const bubbleHandlers = {
    ...createHoverHandlers(store, isCircleHoverBlocked),
    // Animation end events bubble, so one from a ring inside can arrive here too.
    // finishBubbleResize must therefore cope with a call while no resize is running.
    onAnimationEnd: () => finishBubbleResize(store),
  };
  // Tied to the ring that ends last: its lag of 0.3 seconds plus 1 second makes 1.3, against 1 for
  // the other. Both rings hang on the same flag, so clearing it at the first end would cut the
  // second one short.
  const endPulse = () => updateMinimizedView(store, { showPulseAnimation: false });

  return (
    <Bubble
      isSmall={isSmall}
      isGrowing={resizeBubbleAnimation === "grow"}
      side={screenPosition}
      {...staticInteractionProps(bubbleHandlers, "bubble")}
    >
      {showPulseAnimation && <Ring reach={1.5} lag={0} />}
      {showPulseAnimation && (
        <Ring reach={1.3} lag={0.3} {...staticInteractionProps({ onAnimationEnd: endPulse }, "pulse")} />
      )}
      <LauncherButton
        type="button"
        aria-label={localize(isChatMode ? "launch_quintaro_widget" : "launch_pallastrix_widget")}
        {...staticInteractionProps({ onClick }, "launcher")}
      >
        <LauncherIcon
          small={isSmall}
          mobileBubble={isSmall}
          hoverState={bubbleHoverState}
          showRecommendationsIcon={showPulseAnimation}
        />
      </LauncherButton>
      {hasUnseenEvents && <UnseenBadge key={unseenEventsCount} count={unseenEventsCount} />}
    </Bubble>
  );
}
