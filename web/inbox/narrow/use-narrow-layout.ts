import { useCallback, useState } from "react";
import { flushSync } from "react-dom";
import { useLatest } from "@/foundation/react/use-latest";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { focusMessageBox } from "@/stores/message-boxes";
import type { InboxMobileState } from "./inbox-mobile-context";

export type InboxPanel = "list" | "feed" | "details";

/** Below this width two columns no longer fit beside each other. */
const NARROW = "(max-width: 767px)";

/** For code outside the `MobileInboxShell`; inside it, use `useIsInboxMobile`. */
export const useIsNarrowWindow = (): boolean => useMediaQuery(NARROW);

/** The path of the conversation that the agent has just left for the list. */
let leftPath = "";

/** Which of the conversations that was. Its row has the focus in the list, so that the keyboard goes on from there. */
export const findLeftConversation = (ids: readonly string[]): string | undefined =>
  ids.find((id) => leftPath.split("/").includes(id));

export function forgetLeftConversation(): void {
  leftPath = "";
}

interface NarrowLayoutOptions {
  /** A conversation is open. */
  hasSelection: boolean;
  /** Closes the conversation. */
  onBackToList: () => void;
}

/** Which panel of the inbox a narrow window shows: the list, until a conversation is open. */
export function useNarrowLayout({
  hasSelection,
  onBackToList,
}: NarrowLayoutOptions): InboxMobileState & { activePanel: InboxPanel } {
  const isMobile = useIsNarrowWindow();
  const [isShowingDetails, setIsShowingDetails] = useState(false);
  if (isShowingDetails && !hasSelection) setIsShowingDetails(false);
  const conversationPanel = isShowingDetails ? "details" : "feed";

  // Keeps the callbacks stable, since every row of the list reads their context.
  const latest = useLatest(onBackToList);
  const goToList = useCallback(() => {
    setIsShowingDetails(false);
    leftPath = location.pathname;
    latest.current();
  }, [latest]);
  const goToDetails = useCallback(() => setIsShowingDetails(true), []);
  const goToFeed = useCallback(() => {
    flushSync(() => setIsShowingDetails(false));
    focusMessageBox();
  }, []);

  return { isMobile, activePanel: hasSelection ? conversationPanel : "list", goToList, goToDetails, goToFeed };
}
