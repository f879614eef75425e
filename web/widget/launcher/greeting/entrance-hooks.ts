import { useEffect } from "react";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { updateMinimizedView } from "../minimized-state";
import { getGreetingImageUrl } from "./greeting-rules";

const IMAGE_TIMEOUT_MS = 3000;

export const NO_IMAGE_STATE = { greetingImageLoading: false, greetingImageRendered: false, greetingImageError: false };

/** Asks the host page for the full frame, and goes on once it is there. Returns a function that cancels the wait. */
export function withFullFrame(store: WidgetStore, proceed: () => void): () => void {
  const stop = store.once("resize-to-theme-size-done", proceed);
  store.emit("resize-to-theme-size");
  return stop;
}

/** True while the minimized view still describes an earlier greeting, which this hook then replaces. */
export function useStaleGreeting(greetingId: string): boolean {
  const store = useWidgetStore();
  const knownId = useWidgetSelector(() => store.getView("minimized")?.greetingEventId);

  useEffect(() => {
    if (knownId === greetingId) return;
    if (!knownId) return updateMinimizedView(store, { greetingEventId: greetingId });
    // A greeting that interrupts another's entrance needs no second indicator.
    const wasDisplayed = store.getView("minimized")?.greetingDisplayed;
    updateMinimizedView(store, {
      ...NO_IMAGE_STATE,
      greetingDisplayed: false,
      greetingEventId: wasDisplayed ? undefined : greetingId,
      showIndicator: wasDisplayed ? undefined : false,
    });
  }, [store, knownId, greetingId]);

  return Boolean(knownId) && knownId !== greetingId;
}

/** True while the entrance waits for the greeting's image. A slow image is given up on. */
export function useGreetingImageWait(greetingId: string, isEnabled: boolean): boolean {
  const store = useWidgetStore();
  const isWaiting = useWidgetSelector(
    () =>
      isEnabled &&
      Boolean(getGreetingImageUrl(store, greetingId)) &&
      !store.getView("minimized")?.greetingImageRendered,
  );

  useEffect(() => {
    if (!isWaiting) return;
    updateMinimizedView(store, { greetingImageLoading: true }, { scheduleRerender: false });
    const timer = setTimeout(() => {
      updateMinimizedView(store, { greetingImageRendered: true, greetingImageLoading: false });
      store.emit("resize-to-dimensions");
    }, IMAGE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [store, isWaiting]);

  return isWaiting;
}
