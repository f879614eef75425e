import { Suspense } from "react";
import { Outlet, useParams } from "react-router";
import { noop } from "@/foundation/async/noop";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { accountQuery } from "@/services/accounts/accounts.get";
import { Product } from "@/services/accounts/products";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, prefetchChatList } from "@/services/agent-chat/chats/chat-lists";
import { authService } from "@/services/auth/auth.instance";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { getUnassignedChatsRequest } from "@/stores/inbox-chats/unassigned-chats-request";
import { ChatsLayout } from "./layout/ChatsLayout";
import { ChatsLayoutSkeleton } from "./layout/ChatsLayoutSkeleton";
import { isChatViewType } from "./use-view-param";

export { ChatsErrorBoundary as ErrorBoundary } from "./errors/ChatsErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "[:view] | Chats | Inbox",
    description: "[:view] chats — answer customers while they are on your website, from one list for the whole team.",
  },
};

async function startChatLists(): Promise<void> {
  // Any earlier, the composer's code would compete with the list for the network. The message box reports a failure.
  prefetchChatList(ACTIVE_CHATS_REQUEST)
    .then(() => import("@/composer/chat/ChatComposer"))
    .catch(noop);
  await Promise.all([accountQuery.ensure(), groupsQuery.prefetch()]);
  await prefetchChatList(getUnassignedChatsRequest());
}

/** Prefetches the lists while the screen's code loads. Errors surface when the screen runs the same queries. */
export async function clientLoader(): Promise<null> {
  if (await authService().getAccessToken()) startChatLists().catch(noop);
  return null;
}

export default function ChatsViewLayout() {
  const { view } = useParams();
  const viewType = isChatViewType(view) ? view : ChatViewType.My;
  return (
    <Suspense fallback={<ChatsLayoutSkeleton view={viewType} />}>
      <RestrictAccess product={Product.Quintaro} header="Chats">
        <ChatsLayout view={viewType}>
          <Outlet />
        </ChatsLayout>
      </RestrictAccess>
    </Suspense>
  );
}
