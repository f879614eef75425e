/*
 * Connects the widget in its frame with the host page. Events from the page go to the markup
 * renderer, the store or the text selection handler; in return the page gets the state stream and
 * the markup of the launcher and the lightbox. Handlers come first, then the stream, then
 * mounting, so the full state is sent before the first markup.
 */
import { keepCaret } from "@/design-system/focus/typing";
import type { FrameConnection } from "@/foundation/frame-channel/frame-channel";
import { CrossFrameMinimizedRoot } from "../launcher/CrossFrameMinimizedRoot";
import { updateMinimizedMessageInput } from "../launcher/minimized-state";
import { Lightbox } from "../lightbox/Lightbox";
import { getVisibleGreetingId, isMinimizedInputAvailable } from "../store/conditions";
import type { WidgetStore } from "../store/widget-store";
import type { HostPageEvents } from "./host-protocol.types";
import { createMarkupRenderer } from "./markup-renderer";
import type { createPersistedWidgetStore } from "./persisted-widget-store";
import { renderWidget } from "./render-widget";

/**
 * The event's name determines the payload type, so a handler made for another payload doesn't
 * compile. The channel itself deals in unknown, hence the cast.
 */
export function onHostPageEvent<Name extends keyof HostPageEvents>(
  host: FrameConnection,
  name: Name,
  handler: (payload: HostPageEvents[Name]) => void,
): void {
  host.on(name, handler as (payload: unknown) => void);
}

/** Offers to ask about the text that the visitor has selected, and withdraws the offer with the selection. */
function followTextSelection(store: WidgetStore, text: string): void {
  const { websiteTextSelection: current, visibility } = store.getApplicationState();
  if (!text) {
    // The spread keeps the old text while the offer is in its exit state.
    if (current.state === "visible") store.setApplicationState({ websiteTextSelection: { ...current, state: "exit" } });
  } else if (visibility.state === "minimized" && isMinimizedInputAvailable(store) && !getVisibleGreetingId(store)) {
    // A visible offer stays visible and just takes the new text, so extending a selection doesn't
    // start again from "enter". Any other state does.
    store.setApplicationState({
      websiteTextSelection: { text, state: current.state === "visible" ? "visible" : "enter" },
    });
    updateMinimizedMessageInput(store, { state: "full" });
  }
}

/** The frame's side of the standalone widget: mounts it and connects it to the page that called `embedWidget`. */
export function runInHostPage(
  target: Element,
  store: ReturnType<typeof createPersistedWidgetStore>,
  host: FrameConnection,
): void {
  const markup = createMarkupRenderer(store, { minimized: CrossFrameMinimizedRoot, lightbox: Lightbox });
  onHostPageEvent(host, "markup_event", markup.dispatch);
  // Passed without its store, so setApplicationState must work without `this`.
  onHostPageEvent(host, "page_state", store.setApplicationState);
  // The payload is itself the name of the store event, which has no further argument.
  onHostPageEvent(host, "resize_done", (type) => store.emit(type));
  onHostPageEvent(host, "text_selection", (text) => followTextSelection(store, text));
  // Sends the whole state at once. What mounting changes afterwards follows as diffs.
  store.startStateSync(host);
  keepCaret();
  renderWidget(target, { store }, host, markup);
}
