/*
 * Sets up the route around the customers section: its title, layout and error boundary, and a
 * loader that warms up the chat lists without returning data.
 */
import { noop } from "@/foundation/async/noop";
import { prefetchUnassignedChats } from "@/inbox/chats/layout/chat-lists-loader";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ACTIVE_CHATS_REQUEST, prefetchChatList } from "@/services/agent-chat/chats/chat-lists";
import { authService } from "@/services/auth/auth.instance";
import { lacksPermission, Permission } from "@/services/permissions/permissions";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { CustomersSectionLayout as default } from "./CustomersSectionLayout";

export const handle: RouteHandle = {
  pageTitle: { title: "Customers", description: "See who is on your website and who your customers are." },
};

/** Only the chat lists tell who chats with a visitor, and which visitors wait for a reply. */
export async function loader() {
  // Without a token or messaging access nothing is requested.
  if (!(await authService().getAccessToken())) return null;
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  // Deliberately not awaited, so the section doesn't wait for the lists. The catch keeps a failed
  // prefetch from becoming an unhandled rejection.
  Promise.all([prefetchChatList(ACTIVE_CHATS_REQUEST), prefetchUnassignedChats()]).catch(noop);
  return null;
}

/**
 * Moving around within the section therefore doesn't repeat the prefetch.
 */
export const shouldRevalidate = () => false;
