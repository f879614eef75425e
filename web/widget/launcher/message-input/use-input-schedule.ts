/*
 * Drives the changes of the input that no visitor's action on it starts. A selector derives the
 * next step from the store and an effect applies it, which changes the very state that the
 * selector reads, so steps follow one another until none is due. A second effect starts the
 * typewriter of the suggested questions while the input is at rest and blank.
 */
import { useEffect } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { isMinimizedInputAvailable } from "../../store/conditions";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { getMinimizedInputText, updateMinimizedMessageInput } from "../minimized-state";
import { getSuggestedQuestions } from "./input-layout";

type Step = Parameters<typeof updateMinimizedMessageInput>[1];

/** What the input does by itself when greetings, selections and availability come and go. */
function getDueStep(store: WidgetStore, hasGreeting: boolean): Step | undefined {
  // The order of the checks is their priority: a greeting comes before a selection, and a
  // selection before availability.
  const { minimizedMessageInput, websiteTextSelection } = store.getApplicationState();
  const { state, closed, deferred, greetingAnimationState, isFocused } = minimizedMessageInput;
  const isOffered = isMinimizedInputAvailable(store) && !closed;
  const showsGreeting = greetingAnimationState !== "hidden";

  if (hasGreeting) return showsGreeting && state !== "full" ? { state: "full" } : undefined;
  if (showsGreeting)
    return { state: isOffered ? "classic" : "hidden", greetingAnimationState: "hidden", closingGreetingId: null };
  // A selection opens even an input that isn't offered, provided it isn't hidden or is deferred. A
  // hidden one that is offered and not deferred gets `entering` below first, and `full` on the
  // next pass.
  if (websiteTextSelection.text && (state !== "hidden" || deferred))
    return state === "full" ? undefined : { state: "full" };
  if (state === "hidden") return isOffered && !deferred ? { state: "entering" } : undefined;
  if (!isOffered) return { state: "hidden" };
  // The focus came back while the input was still shrinking.
  return state === "classic" && isFocused ? { state: "expanding" } : undefined;
}

function isTypewriterDue(store: WidgetStore): boolean {
  const { minimizedMessageInput, suggestedQuestions } = store.getApplicationState();
  return (
    minimizedMessageInput.state === "classic" &&
    !suggestedQuestions.animation &&
    getSuggestedQuestions(store).length > 0 &&
    !getMinimizedInputText(store).trim()
  );
}

export function useInputSchedule(hasGreeting: boolean): void {
  const store = useWidgetStore();
  const step = useWidgetSelector(() => getDueStep(store, hasGreeting));
  const startsTypewriter = useWidgetSelector(isTypewriterDue) && !hasGreeting;

  useEffect(() => {
    if (step) updateMinimizedMessageInput(store, step);
  }, [store, step]);

  useEffect(() => {
    // Setting `animation` makes `isTypewriterDue` false, so the typewriter isn't started twice. It
    // becomes due again after `resetMinimizedInput` has cleared it.
    if (!startsTypewriter || prefersReducedMotion()) return;
    store.setApplicationState({ suggestedQuestions: { animation: { questionIndex: 0, phase: "typing" } } });
  }, [store, startsTypewriter]);
}
