/*
 * Moves the minimized message input from phase to phase in answer to focus and animation events.
 * It opens from `classic` through `expanding` to `full`, and shrinks through `retracting` back to
 * `classic`: a handler starts the animated phase and `handleAnimationEnd` completes it. The
 * handlers read the current phase from the store, whereas `renderedState` stays what it was when
 * they were made.
 */
import type { FocusEvent } from "react";
import type { MinimizedInputPhase } from "../../store/application.types";
import { isMinimizedInputAvailable } from "../../store/conditions";
import type { WidgetStore } from "../../store/widget-store";
import { getMinimizedInputText, resetMinimizedInput, updateMinimizedMessageInput } from "../minimized-state";
import { getSuggestedQuestions, isPrivacyBannerEnabled } from "./input-layout";

const ENTERING_SIZE = { width: "340px", height: "90px" };

/**
 * The flag tells whether the suggested questions close along with the input. With one question, an
 * enabled privacy banner and the text "Hi" it is false; with a blank field it is true.
 */
function retractInput(store: WidgetStore): void {
  resetMinimizedInput(store);
  const isSuggestedQuestionsClosing =
    getSuggestedQuestions(store).length > 0 && !(isPrivacyBannerEnabled(store) && getMinimizedInputText(store).trim());
  updateMinimizedMessageInput(store, { state: "retracting", isSuggestedQuestionsClosing });
}

export function setInputFocused(store: WidgetStore, isFocused: boolean): void {
  store.setApplicationState({
    minimizedMessageInput: { ...store.getApplicationState("minimizedMessageInput"), isFocused },
  });
}

/** The input has opened by itself, and the visitor wants it to stay closed from now on. */
export function endAutoExpansion(store: WidgetStore): void {
  store.setApplicationState({ suggestedQuestionsAutoExpandDismissed: true });
  retractInput(store);
}

/** The host page reports this in place of the element itself. */
function movesToFocusTarget(event: FocusEvent & { relatedTargetIsFocusTarget?: boolean }): boolean {
  // An explicit `false` from the host page wins over the attribute. Without a `relatedTarget`, as
  // when the focus goes nowhere, the result is `false` and the focus counts as gone.
  return event.relatedTargetIsFocusTarget ?? event.relatedTarget?.hasAttribute("data-qtro-focus-target") ?? false;
}

export function minimizedInputTransitions(store: WidgetStore, renderedState: MinimizedInputPhase) {
  const getInput = () => store.getApplicationState("minimizedMessageInput");
  const getSelection = () => store.getApplicationState("websiteTextSelection");
  const moveTo = (state: MinimizedInputPhase) => updateMinimizedMessageInput(store, { state });

  const transitions = {
    expandInput() {
      const { state, closed, deferred } = getInput();
      // A closed input, or a hidden one that is deferred or unavailable, skips `expanding` and
      // becomes `full` at once. The render is left out if the handlers already belong to a `full`
      // input.
      if (closed || (state === "hidden" && (deferred || !isMinimizedInputAvailable(store)))) {
        updateMinimizedMessageInput(store, { state: "full" }, { render: renderedState !== "full" });
      } else if (state === "classic") {
        updateMinimizedMessageInput(
          store,
          { state: "expanding" },
          { scheduledRender: store.getApplicationState("mobile") },
        );
      }
    },

    collapseInput() {
      const selection = getSelection();
      // A greeting or a selection keeps the input open, also one that was closed before.
      if ((selection.text && selection.state !== "hidden") || getInput().greetingAnimationState !== "hidden") return;
      // An input that was closed goes back to `hidden` without an animation. Any other retracts
      // only if it is blank, so unsent text keeps it open.
      if (getInput().closed) updateMinimizedMessageInput(store, { state: "hidden" }, { render: false });
      else if (renderedState === "full" && !getMinimizedInputText(store).trim()) retractInput(store);
    },

    /** The field and the suggested questions count as one: the input collapses when the focus leaves them all. */
    handleFocusLeave(event: FocusEvent) {
      if (!getInput().autoExpanded && !movesToFocusTarget(event)) transitions.collapseInput();
    },

    handleAnimationEnd() {
      const { state, isFocused, greetingAnimationState } = getInput();
      if (state === "expanding") {
        // The focus can leave during the expansion, when `collapseInput` doesn't retract yet. That
        // is made up for here: with nothing left to hold it open, the input shrinks again right
        // away.
        const isHeldOpen = isFocused || greetingAnimationState !== "hidden" || getSelection().state !== "hidden";
        moveTo(isHeldOpen ? "full" : "retracting");
      } else if (state === "hiding") {
        // `closed` outlasts the phase and keeps `getDueStep` from offering the input again.
        updateMinimizedMessageInput(store, { state: "hidden", closed: true });
      } else if (state === "retracting" || state === "entering") {
        moveTo("classic");
      }
    },

    handleAnimationStart() {
      if (getInput().state === "entering")
        store.emit("resize-request", { ...ENTERING_SIZE, ignoreHorizontalOffset: false });
    },
  };
  return transitions;
}
