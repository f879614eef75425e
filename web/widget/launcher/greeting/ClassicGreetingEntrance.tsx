/*
 * Plays the entrance of an animated greeting, with `showIndicator` in the minimized view as its
 * state. The value goes from `undefined` to `true` when the dots appear and to `false` when they
 * end, and each step first waits for the host page to give the full frame. After that the greeting
 * may stay hidden until its image has settled. Only when it is shown does the last effect resize
 * the frame and mark the greeting as displayed.
 */
import styled from "@emotion/styled";
import { type ReactNode, useEffect } from "react";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { TypingDots } from "../../elements/TypingDots";
import type { ScreenPosition } from "../../store/config.types";
import { markGreetingDisplayed } from "../../store/customer-actions";
import { useIsPreview, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { enterOrExit, floatingSurface, ownAnimation } from "../minimized-parts";
import { updateMinimizedView } from "../minimized-state";
import { NO_IMAGE_STATE, useGreetingImageWait, withFullFrame } from "./entrance-hooks";
import { getGreetingImageUrl } from "./greeting-rules";
import { Entrance } from "./InputGreetingEntrance";

const INDICATOR_MS = 1000;

const Indicator = styled.div<{ side: ScreenPosition }>(({ theme, side }) => ({
  ...floatingSurface(theme),
  display: "grid",
  placeItems: "center",
  width: 60,
  height: 38,
  borderRadius: side === "right" ? "19px 19px 6px" : "19px 19px 19px 6px",
  cursor: "pointer",
  ...enterOrExit(theme, "enter"),
}));

interface ClassicGreetingEntranceProps {
  children: ReactNode;
  screenPosition: ScreenPosition;
  onPress: () => void;
  greetingId: string;
}

/** Shows typing dots for a moment, then the greeting. */
export function ClassicGreetingEntrance({
  children,
  screenPosition,
  onPress,
  greetingId,
}: ClassicGreetingEntranceProps) {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const showIndicator = useWidgetSelector(() => store.getView("minimized")?.showIndicator);
  // The wait is enabled only after the dots, so its timeout does not run out while they are still
  // showing.
  const isWaiting = useGreetingImageWait(greetingId, showIndicator === false);
  const isShown = showIndicator === false && !isWaiting;

  useEffect(() => {
    if (showIndicator !== undefined) return;
    const imageUrl = getGreetingImageUrl(store, greetingId);
    // Starts the download while the dots are showing, so the image has a head start on the
    // greeting that will draw it.
    if (imageUrl) new Image().src = imageUrl;
    // The image flags are reset in the same update that starts the indicator, so a flag left by an
    // earlier greeting cannot end this one's wait. The returned function cancels the step on
    // unmount.
    return withFullFrame(store, () =>
      updateMinimizedView(store, {
        ...NO_IMAGE_STATE,
        showIndicator: true,
        greetingDisplayed: false,
        greetingEventId: greetingId,
      }),
    );
  }, [store, showIndicator, greetingId]);

  useEffect(() => {
    if (!showIndicator) return;
    // Stays undefined until the timer fires. A cleanup before that clears the timer, and a later
    // one cancels the request for the frame.
    let stopWaiting: (() => void) | undefined;
    // The frame is asked for after the 1000 ms, so the dots last that long plus the time the page
    // takes to answer.
    const timer = setTimeout(() => {
      stopWaiting = withFullFrame(store, () => updateMinimizedView(store, { showIndicator: false }));
    }, INDICATOR_MS);
    return () => {
      clearTimeout(timer);
      stopWaiting?.();
    };
  }, [store, showIndicator]);

  useEffect(() => {
    if (!isShown) return;
    store.emit("resize-to-dimensions");
    // No rerender is needed: `useStaleGreeting` reads this value from the store when another
    // greeting arrives.
    updateMinimizedView(store, { greetingDisplayed: true }, { scheduleRerender: false });
    if (!isPreview) markGreetingDisplayed(store, greetingId);
  }, [store, isShown, isPreview, greetingId]);

  // Nothing is drawn until the first full frame is there.
  if (showIndicator === undefined) return null;
  // While waiting, the children are mounted but unseen. They have to be in the page, because their
  // image's load or error is what ends the wait early.
  if (!showIndicator)
    return (
      <Entrance phase="enter" isLoading={isWaiting}>
        {children}
      </Entrance>
    );

  const handlers = { onClick: onPress, onAnimationStart: ownAnimation(() => store.emit("resize-to-dimensions")) };
  return (
    <Indicator
      side={screenPosition}
      data-testid="greeting-indicator"
      {...staticInteractionProps(handlers, "greeting-indicator")}
    >
      <TypingDots width={30} animationDuration={1} />
    </Indicator>
  );
}
