/*
 * Frames the chat routes: it reads the view from the path, checks access to the product and puts
 * the child route inside the chats layout.
 */
import { Suspense } from "react";
import { Outlet, useParams } from "react-router";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { ChatsLayout } from "./layout/ChatsLayout";
import { ChatsLayoutSkeleton } from "./layout/ChatsLayoutSkeleton";
import { isChatViewType } from "./use-view-param";

export { ChatsErrorBoundary as ErrorBoundary } from "./errors/ChatsErrorBoundary";
export { chatListsLoader as loader } from "./layout/chat-lists-loader";

export const handle: RouteHandle = {
  pageTitle: {
    title: "[:view] | Chats | Inbox",
    description: "[:view] chats — answer customers while they are on your website, from one list for the whole team.",
  },
};

export default function ChatsViewLayout() {
  const { view } = useParams();
  // A missing or unknown view falls back to "My chats", so the skeleton and the layout both get a
  // valid type.
  const viewType = isChatViewType(view) ? view : ChatViewType.My;
  // The boundary is outside the access check, so the skeleton covers whatever suspends in the
  // check, the layout or the child route.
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
