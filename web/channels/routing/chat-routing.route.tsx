/*
 * Guards the chat routing pages and starts loading the groups before they render. Loader and
 * layout both check the messaging permission: the one to skip the request, the other to show the
 * page for requesting access. Past that check, the layout renders the nested route, or sends a
 * viewer who can't manage rules from an editor to a list.
 */
import { Outlet, useLocation } from "react-router";
import { chatRoutingPaths } from "@/foundation/paths/chat-routing-paths";
import { RequestAccessPage } from "@/routing/access/RequestAccessPage";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { CHAT_ROUTING_CHANNELS, ChatRoutingChannel } from "./chat-routing-channel";
import { ChatRoutingStrings } from "./chat-routing-strings";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Chat Routing | Settings",
    description:
      "Configure chat routing rules to automatically direct customers to the right team based on URL, domain, or location.",
  },
};

export function loader(): null {
  // Returns null instead of redirecting, so the layout still renders and can explain the missing
  // access.
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  void groupsQuery.prefetch();
  return null;
}

/**
 * Compared with the whole pathname, so an editor below a list, such as the one ending in
 * `whatsapp/1`, doesn't match.
 */
const LIST_PATHS = [chatRoutingPaths.base, ...CHAT_ROUTING_CHANNELS.map(chatRoutingPaths.list)];

/** Whoever has chats may read the lists. The editors are for those who manage the rules. */
export default function ChatRoutingLayout() {
  const { resolver: has } = usePermissionResolver();
  const { pathname } = useLocation();
  if (!has(Permission.MessagingModuleAccess))
    return <RequestAccessPage header={ChatRoutingStrings.pageTitle} product={Product.Quintaro} />;
  // The target is itself one of `LIST_PATHS`, so it passes this check and the redirect can't loop.
  if (!has(Permission.ManageChatBasicRules) && !LIST_PATHS.includes(pathname))
    return <Redirect to={chatRoutingPaths.list(ChatRoutingChannel.WebsiteWidget)} />;
  return <Outlet />;
}
