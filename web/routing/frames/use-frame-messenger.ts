/*
 * Ties a frame messenger to a component: the ref supplies the frame, and listening lasts from
 * mount to unmount.
 */
import { type RefObject, useEffect, useMemo, useRef } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { createFrameMessenger } from "./frame-messenger";

/** Returns a ref for a frame and a messenger for its content. */
export function useFrameMessenger(onMessage: (data: unknown) => void): {
  frame: RefObject<HTMLIFrameElement | null>;
  post: (message: unknown) => void;
} {
  const frame = useRef<HTMLIFrameElement>(null);
  const latest = useLatest(onMessage);
  // Reads the callback through `latest` when a message arrives, so a new `onMessage` doesn't
  // itself require a new messenger.
  const { post, listen } = useMemo(
    () =>
      createFrameMessenger(
        () => frame.current,
        (data) => latest.current(data),
      ),
    [latest],
  );
  // `listen` returns its own clean-up function, so it can be the effect itself.
  useEffect(listen, [listen]);
  return { frame, post };
}
