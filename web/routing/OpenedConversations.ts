import { useEffect } from "react";
import type { RouterState } from "react-router";
import { changeWaitingText } from "@/design-system/focus/waiting-field";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { resolveTicketId } from "@/services/fernholt/tickets/short-ids";
import { TicketLayout } from "@/stores/inbox-tickets/list-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { forgetOpened, isAwaited, isWaitingFor, openMessageBox, openNextMessageBox } from "@/stores/message-boxes";
import { useRouter } from "./use-router";

/** Most views of the inbox open a conversation by themselves. The ticket table doesn't. */
function canOpenOne(path: string): boolean {
  const isTable = useInboxTicketsStore.getState().ticketLayout === TicketLayout.Table;
  return /\/inbox\b/.test(path) && !(isTable && path.includes("/inbox/tickets"));
}

/** Whether what happens now follows from a click, a key or the browser's Back. A letter opens nothing. */
function isByAgent({ event }: Window): boolean {
  if (event instanceof KeyboardEvent) return !isTextKey(event);
  return event?.type === "click" || event?.type === "popstate";
}

/**
 * Whoever opens a conversation may write at once, wherever it was listed or linked: the caret waits for its message box.
 * One that opens by itself gets nothing.
 */
export function OpenedConversations(): null {
  const router = useRouter();
  useEffect(() => {
    let path = "";
    function follow({ navigation, location, matches }: RouterState, isOwn: boolean): void {
      // A page that has been open before is there already.
      const { pathname } = navigation.location ?? location;
      if (pathname === path) return;
      path = pathname;
      const { chatId, ticketId, threadId } = (navigation.matches ?? matches).at(-1)?.params ?? {};
      const id = chatId ?? (ticketId ? resolveTicketId(ticketId) : "");
      // What was typed for another page is for nobody else.
      if (isOwn && !isWaitingFor(id)) changeWaitingText(() => "");
      if (!isOwn && !isAwaited(id)) forgetOpened();
      else if (id) openMessageBox(id);
      else if (!threadId && canOpenOne(pathname)) openNextMessageBox();
      else forgetOpened();
    }
    follow(router.state, true);
    return router.subscribe((state) => follow(state, isByAgent(window)));
  }, [router]);
  return null;
}
