import { useEffect } from "react";
import type { DataRouter } from "react-router";
import { holdKeys } from "@/design-system/focus/hold-keys";
import { isFocusPointed } from "@/design-system/focus/typing-place";
import { isTypingTarget } from "@/foundation/keyboard/guard-shortcut-handler";
import { useRouter } from "@/routing/use-router";
import { findFullTicketId } from "@/services/fernholt/tickets/short-ids";
import { leaveForText } from "@/stores/composer-focus";

/** The pages that make something new and begin with a text field, such as its name. */
const FORM_PATH = /\/(?:add|new)$/;
/** How long such a page may go on loading what its form needs, in milliseconds. */
const FORM_LOADING_TIME = 5000;

/** Keeps what is typed until the page that is loading has given its first field the focus. */
function holdKeysForPage(router: DataRouter): void {
  const release = holdKeys("body", undefined, FORM_LOADING_TIME);
  if (router.state.navigation.state === "idle") {
    release();
    return;
  }
  const unsubscribe = router.subscribe(({ navigation }) => {
    if (navigation.state !== "idle") return;
    unsubscribe();
    release();
  });
}

/**
 * Whoever clicks on a conversation, wherever that is listed or linked, may type at once: the text waits for its message
 * box, also while the inbox has yet to load its code. So does the name of something new for the page that asks for it.
 */
export function useTypingAhead(): void {
  const router = useRouter();
  useEffect(() => {
    function handleClick(): void {
      const { location: left } = router.state;
      // What was clicked has to begin the navigation first.
      setTimeout(() => {
        const { navigation, matches, location } = router.state;
        const { chatId, ticketId } = navigation.matches?.at(-1)?.params ?? {};
        const open = matches.at(-1)?.params;
        if (chatId && chatId !== open?.chatId) leaveForText(chatId);
        if (ticketId && ticketId !== open?.ticketId) leaveForText(findFullTicketId(ticketId));

        // A page that has been open before is there already.
        const { pathname } = navigation.location ?? location;
        const isForm = pathname !== left.pathname && FORM_PATH.test(pathname);
        if (isForm && isFocusPointed() && !isTypingTarget(document.activeElement)) holdKeysForPage(router);
      });
    }
    window.addEventListener("click", handleClick, true);
    return () => window.removeEventListener("click", handleClick, true);
  }, [router]);
}
