/*
 * Moves a greeting in the input layout through its phases, kept in `minimizedMessageInput`. From
 * `hidden` it waits for an image and the full frame, then goes to `enter` and on to `visible`, or
 * straight to `visible` without a transition. Reaching `visible` marks it as displayed and fits
 * the frame. In the `exit` phase the end of the animation hands over to `finishGreetingExit`.
 */
import styled from "@emotion/styled";
import { type ReactNode, useCallback, useEffect } from "react";
import { useTimeout } from "../../elements/behavior/effects";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { getVisibleGreetingId } from "../../store/conditions";
import { markGreetingDisplayed } from "../../store/customer-actions";
import { useApplicationState, useWidgetStore } from "../../store/store-context";
import { ENTER_MS, enterOrExit, ownAnimation } from "../minimized-parts";
import { updateMinimizedMessageInput } from "../minimized-state";
import { finishGreetingExit } from "../visibility";
import { useGreetingImageWait, useStaleGreeting, withFullFrame } from "./entrance-hooks";

/**
 * Added to the length of the entrance so that the timer normally fires after the animation has
 * ended, and acts only if that end was missed.
 */
const FALLBACK_MARGIN_MS = 200;

/** `isLoading` keeps the greeting in the page, unseen, so that its image loads. */
export const Entrance = styled.div<{ phase?: "enter" | "exit"; isLoading: boolean }>(({ theme, phase, isLoading }) =>
  isLoading
    ? { position: "absolute", bottom: 0, visibility: "hidden", opacity: 0, pointerEvents: "none" }
    : { maxWidth: "100%", ...enterOrExit(theme, phase) },
);

interface InputGreetingEntranceProps {
  greetingId: string;
  disableEnterTransition: boolean;
  children: ReactNode;
}

export function InputGreetingEntrance({ greetingId, disableEnterTransition, children }: InputGreetingEntranceProps) {
  const store = useWidgetStore();
  const { greetingAnimationState: phase, closingGreetingId } = useApplicationState("minimizedMessageInput");
  const isStale = useStaleGreeting(greetingId);
  const isWaiting = useGreetingImageWait(greetingId, !disableEnterTransition && !isStale && phase === "hidden");
  // A greeting that is still closing holds this one back. Once `closingGreetingId` is cleared the
  // value turns true and the effect below runs.
  const mayStart = phase === "hidden" && !closingGreetingId && !isWaiting && !isStale;

  useEffect(() => {
    if (!mayStart) return;
    return withFullFrame(store, () => {
      // The page may answer late, when another greeting or none is visible. Going on would then
      // open the input for the wrong one.
      if (getVisibleGreetingId(store) !== greetingId) return;
      updateMinimizedMessageInput(store, {
        state: "full",
        greetingAnimationState: disableEnterTransition ? "visible" : "enter",
      });
    });
  }, [store, mayStart, greetingId, disableEnterTransition]);

  // Both the animation's end and the timer call this. The first moves the phase to `visible`, and
  // the second finds a phase other than `enter` and does nothing. Reading the store here, not the
  // render's values, makes that check current.
  const finishEntrance = useCallback(() => {
    const { state, greetingAnimationState } = store.getApplicationState("minimizedMessageInput");
    if (greetingAnimationState === "enter")
      updateMinimizedMessageInput(store, { state, greetingAnimationState: "visible" });
  }, [store]);
  // A page in the background runs no animations.
  useTimeout(finishEntrance, phase === "enter" ? ENTER_MS + FALLBACK_MARGIN_MS : null);

  // An entrance that is cut short before `visible` leaves the greeting unmarked.
  useEffect(() => {
    if (phase !== "visible" || isStale) return;
    markGreetingDisplayed(store, greetingId);
    store.emit("resize-to-dimensions");
  }, [store, phase, isStale, greetingId]);

  // A hidden greeting is normally not rendered, but while waiting it must be, so that its image
  // can load.
  if (isStale || (phase === "hidden" && !isWaiting)) return null;
  // During an exit the id recorded as closing comes first, and this greeting's own id is used only
  // if none is recorded.
  const onAnimationEnd = ownAnimation(() =>
    phase === "exit" ? finishGreetingExit(store, closingGreetingId ?? greetingId) : finishEntrance(),
  );
  return (
    <Entrance
      isLoading={isWaiting}
      phase={phase === "enter" || phase === "exit" ? phase : undefined}
      {...staticInteractionProps({ onAnimationEnd }, "greeting-entrance")}
    >
      {children}
    </Entrance>
  );
}
