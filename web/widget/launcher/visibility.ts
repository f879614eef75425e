/*
 * Switches the widget between its minimized, maximized and hidden states, and takes a greeting out
 * of the minimized view. The functions read the store's state, return early when there is nothing
 * to do, and write a patch back. An animated close takes two calls: `closeGreeting` marks the
 * greeting as leaving, then `finishGreetingExit` with the same id hides it and picks the next
 * state of the input. Maximizing first moves unsent text into the message draft.
 */
import {
  canShowMinimized,
  getCurrentGreeting,
  isGreetingHidden,
  isMinimizedInputAvailable,
  usesMinimizedInputLayout,
} from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import type { WidgetStore } from "../store/widget-store";
import {
  getMinimizedInputText,
  resetMinimizedInput,
  updateMinimizedMessageInput,
  updateMinimizedView,
} from "./minimized-state";

const NO_GREETING = { closingGreetingId: null, greetingAnimationState: "hidden" } as const;

/** Where the input goes once a greeting has left it. */
function getInputTarget<Idle extends "classic" | "retracting">(store: WidgetStore, whenEmpty: Idle) {
  // `closed` wins over typed text, while `deferred` hides the input only when it is empty. With
  // `deferred` set, "hi" gives "full", but two spaces count as empty and give "hidden".
  const { closed, deferred } = store.getApplicationState("minimizedMessageInput");
  const isEmpty = !getMinimizedInputText(store).trim();
  if (closed || (isEmpty && deferred) || !isMinimizedInputAvailable(store)) return "hidden";
  return isEmpty ? whenEmpty : "full";
}

/**
 * Works on the current greeting and needs its `uniqueId`. One that already counts as hidden stops
 * at the guard, so its id isn't added twice and the dismissal isn't announced again.
 */
export function hideGreeting(store: WidgetStore): void {
  const event = getCurrentGreeting(store);
  const uniqueId = event?.properties.uniqueId;
  if (!event || !uniqueId || isGreetingHidden(store, event)) return;
  const invitation = store.getApplicationState("invitation");
  store.setApplicationState({ invitation: { ...invitation, hiddenIds: [...invitation.hiddenIds, uniqueId] } });
  // Rerendering is turned off for this patch because `render-minimized` is emitted below, after
  // the dismissal.
  updateMinimizedView(
    store,
    { showIndicator: undefined, greetingEventId: undefined, greetingImageRendered: false },
    { scheduleRerender: false },
  );
  store.emit("greeting_dismissed", { event });
  store.emit("render-minimized");
}

export function closeGreeting(store: WidgetStore, greetingId: string, { skipAnimations = false } = {}): void {
  // Without the input layout there is no exit to play: the current greeting is hidden at once and
  // `greetingId` isn't used.
  if (!usesMinimizedInputLayout(store)) {
    hideGreeting(store);
    return;
  }
  const { greetingAnimationState } = store.getApplicationState("minimizedMessageInput");
  if (skipAnimations || greetingAnimationState === "hidden") {
    store.removeEvent(quintaroChatId, greetingId);
    const state = getInputTarget(store, "classic");
    updateMinimizedMessageInput(store, { ...NO_GREETING, state }, { scheduledRender: true });
  } else if (greetingAnimationState !== "exit") {
    // Starts the exit and records which greeting `finishGreetingExit` may finish. A repeated call
    // during the exit changes nothing, unless it skips animations.
    updateMinimizedMessageInput(store, {
      state: "full",
      closingGreetingId: greetingId,
      greetingAnimationState: "exit",
    });
  }
}

/** Called when a greeting's exit animation in the input layout ends. */
export function finishGreetingExit(store: WidgetStore, greetingId: string): void {
  // Ignores the end of an animation for a greeting that is no longer the one closing.
  if (store.getApplicationState("minimizedMessageInput").closingGreetingId !== greetingId) return;
  resetMinimizedInput(store);
  hideGreeting(store);
  // Computed after the reset and the hiding, so that it reads the state they leave behind.
  const state = getInputTarget(store, "retracting");
  updateMinimizedMessageInput(store, { ...NO_GREETING, state, ...(state !== "hidden" && { closed: false }) });
  if (state === "retracting") store.emit("resize-to-dimensions", { ignoreHorizontalOffset: false });
}

/** What was typed beside the launcher and not sent goes on in the message box. */
export function continueInMessageBox(store: WidgetStore): void {
  const text = getMinimizedInputText(store);
  // The field of such a greeting is for an address.
  if (!text.trim() || getCurrentGreeting(store)?.properties.addon === "email_input") return;
  const { messageDraft } = store.getApplicationState();
  // A draft "Hi" and the text "there" become two lines; a blank draft is replaced.
  store.setApplicationState({ messageDraft: messageDraft?.trim() ? `${messageDraft}\n${text}` : text });
  updateMinimizedView(store, { messageInput: "" });
  store.setCurrentView("Chat");
}

export function maximizeWidget(store: WidgetStore, { shouldMaintainModality = true } = {}): void {
  const { visibility, minimizedMessageInput } = store.getApplicationState();
  if (visibility.state === "maximized") return;
  continueInMessageBox(store);
  store.setApplicationState({
    visibility: {
      ...visibility,
      state: "maximized",
      ...(!shouldMaintainModality && { interactionModality: "virtual" }),
    },
    minimizedMessageInput: {
      ...minimizedMessageInput,
      isFocused: false,
      autoExpanded: false,
      state: isMinimizedInputAvailable(store) ? "classic" : "hidden",
    },
  });
}

/** `force` also leaves a forced hidden state. An open Moment closes instead, unless `skipMoment` is set. */
export function minimizeWidget(store: WidgetStore, force = false, skipMoment = false): void {
  const { visibility, destroyed, isMinimizedForcefullyDisabled } = store.getApplicationState();
  // A hidden state that isn't forced passes this check, with or without `force`.
  if (visibility.state === "minimized" || (visibility.state === "hidden" && visibility.forced && !force)) return;

  if (!canShowMinimized(store) || destroyed || isMinimizedForcefullyDisabled) {
    store.setApplicationState({ visibility: { ...visibility, state: "hidden" } });
  } else if (store.getView("Moment")?.show && !skipMoment) {
    store.emit("request_close_moment");
  } else {
    // `forced` is dropped here, so an earlier forced hide doesn't block later calls.
    const { forced: _, ...rest } = visibility;
    store.setApplicationState({ visibility: { ...rest, state: "minimized" } });
    updateMinimizedView(store, { bubbleHoverState: false });
  }
}
