import { useEffect } from "react";
import { useRouter } from "@/routing/use-router";
import { findFullTicketId } from "@/services/fernholt/tickets/short-ids";
import { leaveForText } from "@/stores/composer-focus";

/**
 * Whoever clicks on a conversation, wherever that is listed or linked, may type at once: the text waits for its message
 * box, also while the inbox has yet to load its code.
 */
export function useTypingAhead(): void {
  const router = useRouter();
  useEffect(() => {
    function handleClick(): void {
      // What was clicked has to begin the navigation first.
      setTimeout(() => {
        const { navigation, matches } = router.state;
        const { chatId, ticketId } = navigation.matches?.at(-1)?.params ?? {};
        const open = matches.at(-1)?.params;
        if (chatId && chatId !== open?.chatId) leaveForText(chatId);
        if (ticketId && ticketId !== open?.ticketId) leaveForText(findFullTicketId(ticketId));
      });
    }
    window.addEventListener("click", handleClick, true);
    return () => window.removeEventListener("click", handleClick, true);
  }, [router]);
}
