import type { SyntheticEvent } from "react";

/** Keeps an event from every further listener, those on the document included. */
export function stopGlobalEventPropagation(event: SyntheticEvent): void {
  event.stopPropagation();
  event.nativeEvent.stopImmediatePropagation();
}
