import { useLayoutEffect } from "react";
import { firstScreenGate } from "./first-screen-gate";

/** For the placeholder of something that the user waits for: while it is shown, `AfterFirstScreen` mounts nothing. */
export function useFirstScreenHold(isLoading = true): void {
  useLayoutEffect(() => (isLoading ? firstScreenGate.hold() : undefined), [isLoading]);
}
