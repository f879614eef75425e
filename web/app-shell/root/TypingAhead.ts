import { useEffect } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useRouter, useShownPage } from "@/routing/use-router";
import { findFullTicketId } from "@/services/fernholt/tickets/short-ids";
import { leaveForText } from "@/stores/composer-focus";

/** The inbox and its views, each of which opens a conversation by itself. */
const INBOX_PATH = /\/inbox\b/;
/**
 * Whoever clicks on a conversation or a view of the inbox, wherever that is listed or linked, may type at once: the text
 * waits for the message box that opens, also while the inbox has yet to load its code.
 */
export function TypingAhead(): null {
  const router = useRouter();
  const shown = useLatest(useShownPage());
  useEffect(() => {
    function handleClick(): void {
      // At the second of two clicks, the router is ahead of it.
      const left = shown.current;
      function follow(): void {
        const { navigation, matches, location } = router.state;
        // A page that has been open before is there already.
        const { pathname } = navigation.location ?? location;
        if (pathname === left?.location.pathname) return;
        const open = left?.matches.at(-1)?.params;
        const { chatId, ticketId, threadId } = (navigation.matches ?? matches).at(-1)?.params ?? {};
        if (chatId && chatId !== open?.chatId) leaveForText(chatId);
        else if (ticketId && ticketId !== open?.ticketId) leaveForText(findFullTicketId(ticketId));
        else if (!(chatId || ticketId || threadId) && INBOX_PATH.test(pathname)) leaveForText();
      }
      // What was clicked has begun the navigation by then. On a slow computer, the first letter comes before any timer.
      window.addEventListener("click", follow);
      setTimeout(() => {
        window.removeEventListener("click", follow);
        follow();
      });
    }
    window.addEventListener("click", handleClick, true);
    return () => window.removeEventListener("click", handleClick, true);
  }, [router, shown]);
  return null;
}
