/*
 * Checks how greetings, the minimized message input, visibility and the launcher's hover and pulse
 * affect each other. Each test builds its own store, calls the real state functions and compares
 * what the store then holds. Some also count emitted events or compare the identity of the state,
 * to prove that a repeated call changed nothing.
 */
import { expect, test, vi } from "vitest";
import { getVisibleGreetingId } from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import type { WidgetStore } from "../store/widget-store";
import { createTestWidgetStore, TEST_AGENT_ID } from "../testing/widget-store";
import { createHoverHandlers, finishBubbleResize, getUnseenState, isCircleHoverBlocked } from "./launcher-state";
import { updateContactInvitation, updateMinimizedMessageInput, updateMinimizedView } from "./minimized-state";
import { closeGreeting, finishGreetingExit, maximizeWidget, minimizeWidget } from "./visibility";

const getInput = (store: WidgetStore) => store.getApplicationState("minimizedMessageInput");

/**
 * The invitation points to the event by its id "hello", while the event carries the separate
 * unique id "campaign". Assertions can therefore tell which of the two was stored. Without the
 * input, the greeting takes the classic path.
 */
function createGreetingStore({ withInput = true } = {}): WidgetStore {
  const features = { minimizedMessageInput: { enabled: withInput } };
  const store = createTestWidgetStore(
    { visibility: { state: "minimized" }, config: { features }, invitation: { current: "hello" } },
    { active: false },
  );
  const properties = { text: "Hi", invitation: true, uniqueId: "campaign" };
  store.addEvent(quintaroChatId, { id: "hello", type: "message", author: TEST_AGENT_ID, properties });
  return store;
}

test("closing a classic greeting hides it once and keeps its event", () => {
  const store = createGreetingStore({ withInput: false });
  expect(getUnseenState(store)).toEqual({ hasUnseenEvents: true, unseenEventsCount: 1 });
  closeGreeting(store, "hello");
  closeGreeting(store, "hello");
  // The hidden list holds the unique id, not the event id, and closing a second time adds no
  // duplicate.
  expect(store.getApplicationState("invitation").hiddenIds).toEqual(["campaign"]);
  expect([getVisibleGreetingId(store), store.hasEvent(quintaroChatId, "hello")]).toEqual([undefined, true]);
});

// Typed text decides between "classic" and "full", but a closed or deferred input ends "hidden"
// whatever the text. Unlike the classic case above, the event itself is removed.
test.each([
  [{}, "", "classic"],
  [{}, "Hello", "full"],
  [{ closed: true }, "Hello", "hidden"],
  [{ deferred: true }, " ", "hidden"],
])("a greeting that never entered is removed at once: %o with %j leaves the input %s", (flags, messageInput, state) => {
  const store = createGreetingStore();
  updateMinimizedMessageInput(store, { state: "full", ...flags });
  updateMinimizedView(store, { messageInput });
  closeGreeting(store, "hello");
  expect([getInput(store).state, store.hasEvent(quintaroChatId, "hello")]).toEqual([state, false]);
});

test("a greeting in the input has no badge, exits once, and only its own exit finishes it", () => {
  const store = createGreetingStore();
  updateMinimizedMessageInput(store, { state: "full", greetingAnimationState: "visible" });
  expect(getUnseenState(store).hasUnseenEvents).toBe(false);
  closeGreeting(store, "hello");
  // `toBe` compares identity, so both the second close and the exit of a different greeting must
  // leave the state object untouched, not merely equal.
  const exiting = store.getState();
  closeGreeting(store, "hello");
  finishGreetingExit(store, "another");
  expect(store.getState()).toBe(exiting);

  // Only the id that is closing completes the exit: the input starts to retract and the closing id
  // is cleared.
  finishGreetingExit(store, "hello");
  expect(getInput(store)).toMatchObject({
    state: "retracting",
    closingGreetingId: null,
    greetingAnimationState: "hidden",
  });
  expect(getVisibleGreetingId(store)).toBeUndefined();
});

test("the input's state decides the flags that depend on it", () => {
  const store = createGreetingStore();
  updateMinimizedMessageInput(store, { state: "full", autoExpanded: true, isSuggestedQuestionsClosing: true });
  // An update that doesn't mention the flags keeps `autoExpanded` but resets
  // `isSuggestedQuestionsClosing`, even though the state stays "full".
  updateMinimizedMessageInput(store, { state: "full" });
  expect(getInput(store)).toMatchObject({ autoExpanded: true, isSuggestedQuestionsClosing: false });
  // "hidden" overrides an `autoExpanded: true` passed in the very same update.
  updateMinimizedMessageInput(store, { state: "hidden", autoExpanded: true });
  expect(getInput(store).autoExpanded).toBe(false);

  // Without keeping the modality, maximizing records it as "virtual", and the input falls back to
  // "classic".
  maximizeWidget(store, { shouldMaintainModality: false });
  expect(store.getApplicationState("visibility")).toEqual({ state: "maximized", interactionModality: "virtual" });
  expect(getInput(store).state).toBe("classic");
});

// Destroyed and direct-link widgets end hidden rather than minimized. The last two rows differ
// only in the force argument, which is what lifts a forced hidden state.
test.each([
  [{}, false, "minimized"],
  [{ destroyed: true }, false, "hidden"],
  [{ actingAsDirectLink: true }, false, "hidden"],
  [{ visibility: { state: "hidden", forced: true } }, false, "hidden"],
  [{ visibility: { state: "hidden", forced: true } }, true, "minimized"],
] as const)("minimizing with %o, forced: %s, ends %s", (application, force, state) => {
  const store = createTestWidgetStore(application);
  minimizeWidget(store, force);
  expect(store.getApplicationState("visibility").state).toBe(state);
});

test("minimizing closes an open Moment first, unless it is skipped", () => {
  const store = createTestWidgetStore();
  const onClose = vi.fn();
  store.on("request_close_moment", onClose);
  store.updateView("Moment", { show: true });
  // The first call only asks the Moment to close and leaves the widget maximized. The listener
  // here is a mock that closes nothing, so the second call succeeds purely through its third
  // argument and sends no further request.
  minimizeWidget(store);
  expect(store.getApplicationState("visibility").state).toBe("maximized");
  minimizeWidget(store, false, true);
  expect(store.getApplicationState("visibility").state).toBe("minimized");
  expect(onClose).toHaveBeenCalledOnce();
});

test("a pop-up re-renders only for a transition, and blocks the launcher's hover while it is visible", () => {
  const store = createTestWidgetStore();
  const onRender = vi.fn();
  store.on("render-minimized", onRender);
  const { onMouseEnter } = createHoverHandlers(store, isCircleHoverBlocked);
  updateContactInvitation(store, { transitionState: "visible" });
  updateContactInvitation(store, { hasSeen: true });
  onMouseEnter();
  // One render for two updates: the transition causes it, `hasSeen` alone doesn't. The hover state
  // stays undefined because the visible invitation blocks it.
  expect([onRender.mock.calls.length, store.getView("minimized")?.bubbleHoverState]).toEqual([1, undefined]);

  // Once the invitation is hidden, the same handler sets the hover state, so the block is
  // evaluated at each call and not when the handlers are created.
  updateContactInvitation(store, { transitionState: "hidden" });
  onMouseEnter();
  expect(store.getView("minimized")?.bubbleHoverState).toBe("in");
});

test("the launcher pulses after it has grown, and after no other animation", () => {
  const store = createTestWidgetStore();
  // Finishing with no resize under way must not start a pulse. After "grow", finishing clears the
  // animation and turns the pulse on.
  finishBubbleResize(store);
  expect(store.getView("minimized")?.showPulseAnimation).toBeUndefined();
  updateMinimizedView(store, { resizeBubbleAnimation: "grow" });
  finishBubbleResize(store);
  expect(store.getView("minimized")).toMatchObject({ resizeBubbleAnimation: null, showPulseAnimation: true });
});
