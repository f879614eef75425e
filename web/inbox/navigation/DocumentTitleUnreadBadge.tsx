/*
 * Writes a count of chats into the title badge's store and renders nothing. One effect sets the
 * badge, another clears it on unmount, and an interval blinks it while the window lacks focus.
 */
import { useEffect, useState } from "react";
import { useInterval } from "@/foundation/react/use-interval";
import { useTitleBadge } from "@/routing/titles/title-badge";
import { useUnassignedChats } from "../chats/use-unassigned-chats";
import { useQueuedChatsCount, useUnreadChatsCount } from "../chats/use-unread-counts";

const BLINK_INTERVAL = 1000;

function useIsWindowFocused(): boolean {
  const [isFocused, setIsFocused] = useState(() => document.hasFocus());
  useEffect(() => {
    const update = () => setIsFocused(document.hasFocus());
    window.addEventListener("focus", update);
    window.addEventListener("blur", update);
    return () => {
      window.removeEventListener("focus", update);
      window.removeEventListener("blur", update);
    };
  }, []);
  return isFocused;
}

/** Keeps the number of chats that wait for the agent in the window's title, blinking while they look elsewhere. */
export function DocumentTitleUnreadBadge() {
  // With 2 unread, 1 queued and 3 unassigned chats the badge is "(6) ", whose space separates it
  // from the title. A sum of 0 gives an empty badge.
  const count =
    useUnreadChatsCount("my") + useQueuedChatsCount().unreadQueuedChatsCount + useUnassignedChats().totalFoundChats;
  const isFocused = useIsWindowFocused();
  const setBadge = useTitleBadge((state) => state.setBadge);
  const badge = count > 0 ? `(${count}) ` : "";

  // biome-ignore lint/correctness/useExhaustiveDependencies: refocusing the window must restore a blinked-off title.
  useEffect(() => setBadge(badge), [badge, isFocused, setBadge]);
  // Kept apart from the effect above, so that a changed count replaces the badge without clearing
  // it first.
  useEffect(() => () => setBadge(""), [setBadge]);
  // Reads the store at each tick, because the badge on show may be blinked off.
  useInterval(
    () => setBadge(useTitleBadge.getState().badge ? "" : badge),
    count > 0 && !isFocused ? BLINK_INTERVAL : null,
  );
  return null;
}
