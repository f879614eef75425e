import { useEffect } from "react";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { NAVIGATION_BADGES, type NavigationBadge, useNavigationBadgesStore } from "@/stores/navigation-badges";
import { drawBadgeIcon } from "./draw-badge-icon";

function toCount(badge: NavigationBadge | undefined): number {
  if (!badge) return 0;
  return badge.type === "counter" ? badge.count : -1;
}

function show(count: number): void {
  if (desktopBridge().isEnabled()) void desktopBridge().updateBadge({ count, image: drawBadgeIcon(count) });
}

/** Shows on the dock or taskbar what the inbox shows in the navigation, for as long as somebody is signed in. */
export function useDesktopBadge(): void {
  const count = useNavigationBadgesStore((state) => toCount(state.badges[NAVIGATION_BADGES.INBOX.id]?.value));
  useEffect(() => show(count), [count]);
  useEffect(() => () => show(0), []);
}
