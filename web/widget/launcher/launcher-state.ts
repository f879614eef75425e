/*
 * Works out what the launcher tells of unseen events and when it may react to the pointer, and
 * moves it through its hover and resize animations. The hover state, the resize and the pulse are
 * all kept in the store's "minimized" view, so guards and handlers meet there and not in a
 * component. A guard is handed to the hover handlers as a function and is asked again at each
 * pointer event.
 */
import { getVisibleGreetingId, usesMinimizedInputLayout } from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import type { WidgetStore } from "../store/widget-store";
import { updateMinimizedView } from "./minimized-state";

const HOVER_OUT_DURATION = 200;

/** Without eager fetching the chat's events aren't loaded, so only the fact that something is unseen is known. */
export function getUnseenState(store: WidgetStore): { hasUnseenEvents: boolean; unseenEventsCount: number } {
  const { eagerFetchingMode, hasUnseenEvents } = store.getApplicationState();
  const last = store.getLastEvent(quintaroChatId);
  const hasPendingInvitation = Boolean(last?.properties.invitation && !last.seen);
  // Without eager fetching the count is 1 or 0: a pending invitation together with hasUnseenEvents
  // still gives 1, not 2.
  const count = eagerFetchingMode
    ? store.getUnseenCount(quintaroChatId)
    : Number(hasPendingInvitation || hasUnseenEvents);
  // Only the flag gives way to a greeting that shares the input's layout. With two unseen events
  // it turns false while the count stays 2.
  const isGreetingInInput = usesMinimizedInputLayout(store) && getVisibleGreetingId(store) !== undefined;
  return { hasUnseenEvents: count > 0 && !isGreetingInInput, unseenEventsCount: count };
}

export const isBarHoverBlocked = (store: WidgetStore) =>
  Boolean(store.getView("minimized")?.animated) || store.getApplicationState("mobile");

export function isCircleHoverBlocked(store: WidgetStore): boolean {
  const { resizeBubbleAnimation, showPulseAnimation } = store.getView("minimized") ?? {};
  const { visitorCounter, googleReviews, contactInvitation, mirroweGreeting, recommendations } =
    store.getApplicationState();
  return (
    isBarHoverBlocked(store) ||
    Boolean(resizeBubbleAnimation || showPulseAnimation) ||
    [visitorCounter, googleReviews, contactInvitation, mirroweGreeting, recommendations].some(
      ({ isVisible }) => isVisible,
    )
  );
}

export function createHoverHandlers(store: WidgetStore, isBlocked: (store: WidgetStore) => boolean) {
  return {
    onMouseEnter() {
      if (!isBlocked(store)) updateMinimizedView(store, { bubbleHoverState: "in" });
    },
    onMouseLeave() {
      if (isBlocked(store)) return;
      updateMinimizedView(store, { bubbleHoverState: "out" });
      setTimeout(() => {
        // The pointer may have come back meanwhile.
        if (store.getView("minimized")?.bubbleHoverState === "out")
          updateMinimizedView(store, { bubbleHoverState: false });
      }, HOVER_OUT_DURATION);
    },
  };
}

/** The launcher pulses once it has grown back. */
export function finishBubbleResize(store: WidgetStore): void {
  const { resizeBubbleAnimation, showPulseAnimation } = store.getView("minimized") ?? {};
  if (!resizeBubbleAnimation) return;
  // Clearing resizeBubbleAnimation makes a repeated call return early. A pulse that is already set
  // isn't set again.
  updateMinimizedView(store, { resizeBubbleAnimation: null, ...(!showPulseAnimation && { showPulseAnimation: true }) });
}
