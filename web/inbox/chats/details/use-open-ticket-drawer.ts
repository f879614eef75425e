import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { getInboxSidebarStore } from "@/stores/inbox-sidebar";
import { useInboxMobile } from "../../narrow/inbox-mobile-context";

/** Returns a function that opens "Ticket from chat" beside a thread. The drawer shows while that thread is open. */
export function useOpenTicketDrawer(): (threadId: string) => void {
  const { isMobile, goToDetails } = useInboxMobile();
  return (threadId) => {
    getInboxSidebarStore().getState().setSidebar(threadId, { sidebar_content: InboxSidebarContent.ticket });
    if (isMobile) goToDetails();
  };
}
