import { noop } from "@/foundation/async/noop";
import { prefetchUnassignedChats } from "@/inbox/chats/layout/chat-lists-loader";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { authService } from "@/services/auth/auth.instance";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
export { CustomersSectionLayout as default } from "./CustomersSectionLayout";

export const handle: RouteHandle = {
  pageTitle: { title: "Customers", description: "See who is on your website and who your customers are." },
};

/** Only the list of unassigned chats tells which visitors wait for a reply. Without it they count as browsing. */
export async function clientLoader() {
  if (await authService().getAccessToken()) prefetchUnassignedChats().catch(noop);
  return null;
}

export const shouldRevalidate = () => false;
