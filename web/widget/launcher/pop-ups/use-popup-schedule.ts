/*
 * Decides which launcher pop-up comes next and shows it after a short delay. The selector works
 * out the next name from the store, the effect starts a timer, and showing the pop-up changes the
 * store, which yields the next name. The pop-ups thus follow one another without a list of steps.
 */
import { useEffect } from "react";
import { getEnabledProperties, isFeatureEnabled } from "../../store/conditions";
import { useIsPreview, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { updateMinimizedView, updateMirroweGreeting, updatePopup } from "../minimized-state";
import type { PopupName } from "./Popup";

const DELAY_MS = 1000;

/** Each pop-up shows once on a page, and never after the visitor has hidden it. */
function isWaiting(store: WidgetStore, name: PopupName): boolean {
  // Any transition state counts as already shown, including "hidden" after a close.
  const { hidden, transitionState } = store.getApplicationState(name);
  return !hidden && !transitionState;
}

function isCounterWaiting(store: WidgetStore): boolean {
  // A missing session counts as 0, and fewer than two sessions never bring the counter up.
  const sessions = store.getApplicationState("visitorCounter").session?.sessions ?? 0;
  return isFeatureEnabled(store, "visitorCounter") && sessions >= 2 && isWaiting(store, "visitorCounter");
}

/** One invitation shows above the launcher, after any recommendations. Reviews and counter take turns beside it. */
function getNextPopup(store: WidgetStore): PopupName | undefined {
  const { recommendations, googleReviews } = store.getApplicationState();
  // An enabled bot replaces the contact invitation altogether. If it has no description, no
  // invitation shows, even with forms enabled.
  const bot = getEnabledProperties(store, "mirroweIntegration");
  const invitation = bot ? "mirroweGreeting" : "contactInvitation";
  const hasInvitation = bot ? bot.botDescription : isFeatureEnabled(store, "forms");
  if (hasInvitation && !recommendations.isVisible && isWaiting(store, invitation)) return invitation;
  if (isFeatureEnabled(store, "googleReviews") && isWaiting(store, "googleReviews")) return "googleReviews";
  return isCounterWaiting(store) && !googleReviews.isVisible ? "visitorCounter" : undefined;
}

function show(store: WidgetStore, name: PopupName): void {
  if (name === "mirroweGreeting") {
    const { text, currentMessage } = store.getApplicationState(name);
    // Only null and undefined fall through to the next source; an empty text is kept.
    const greeting = text ?? currentMessage ?? getEnabledProperties(store, "mirroweIntegration")?.botDescription;
    updateMirroweGreeting(store, { transitionState: "visible", text: greeting });
    return;
  }
  updatePopup(store, name, { transitionState: "visible" });
  // Computed after the update, so showing the counter itself leaves an empty queue. Showing the
  // reviews while the counter waits queues it, which starts the reviews' own closing timer.
  updateMinimizedView(store, { eventsQueue: isCounterWaiting(store) ? ["visitorCounter"] : [] });
}

/** Starts the pop-ups that the configuration asks for. A preview's screen starts them itself. */
export function usePopupSchedule(): void {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const next = useWidgetSelector(getNextPopup);
  useEffect(() => {
    if (!next || isPreview) return;
    // If the next name changes within the delay, cleanup cancels this timer and a new delay
    // begins.
    const timer = setTimeout(() => show(store, next), DELAY_MS);
    return () => clearTimeout(timer);
  }, [store, next, isPreview]);
}
