/*
 * Reports the opening of a shared chat link and then takes the shared marker out of the address
 * bar. Paths outside the chats section, or without the marker, cause neither an event nor a URL
 * change.
 */
import { matchPath } from "react-router";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { INBOX_CHATS_THREAD } from "@/foundation/paths/location-name";
import { AppPaths } from "@/foundation/paths/location-paths";
import { track } from "../analytics.instance";
import { getChatPlacementFromPathname } from "./chat-placement";

/**
 * Only the exact value "true" counts; shared=false is treated like a missing marker.
 */
const isShared = (search: string) => new URLSearchParams(search).get("shared") === "true";

/** Removes the marker of a shared link from the URL, without a navigation. */
export function removeSharedParam(pathname: string, search: string): void {
  if (!isShared(search)) return;
  const params = new URLSearchParams(search);
  params.delete("shared");
  // The router pathname may lack the prefix the app is served under: /app/inbox/chats/archive with
  // /inbox/chats/archive gives the base /app.
  const base = location.pathname.endsWith(pathname) ? location.pathname.slice(0, -pathname.length) : "";
  history.replaceState(history.state, "", `${base}${pathname}${params.size > 0 ? `?${params}` : ""}`);
}

export function trackSharedChatLinkOpened(pathname: string, search: string): void {
  if (!isAtOrBelow(pathname, AppPaths.chats.chats) || !isShared(search)) return;
  track().sharedChatLinkOpened({ placement: getChatPlacementFromPathname(pathname) });
  // A thread URL keeps its marker here; only other chat paths are rewritten at once.
  if (!matchPath(INBOX_CHATS_THREAD, pathname)) removeSharedParam(pathname, search);
}
