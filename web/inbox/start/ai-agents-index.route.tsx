/*
 * Sends the agent from the AI agents' base path to the chats of the first AI agent in the list,
 * behind a product check.
 */
import { Suspense } from "react";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { ChatsLayoutSkeleton } from "../chats/layout/ChatsLayoutSkeleton";

export { ChatsErrorBoundary as ErrorBoundary } from "../chats/errors/ChatsErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "AI Agents | Inbox", description: "Follow the chats that your AI Agents are handling." },
};

/**
 * Suspends until the agents have loaded. As a child of `RestrictAccess`, it can keep its query out
 * of the page component itself.
 */
function FirstAiAgentRedirect() {
  return <Redirect to={getAiAgentChatsPath(aiAgentsQuery.useSuspenseQuery().data[0])} />;
}

export default function AiAgentsIndex() {
  // The boundary has to sit above the suspending redirect, so that the chats skeleton fills the
  // screen meanwhile.
  return (
    <Suspense fallback={<ChatsLayoutSkeleton view={ChatViewType.AiAgentActive} />}>
      <RestrictAccess product={Product.Quintaro} header="AI Agents">
        <FirstAiAgentRedirect />
      </RestrictAccess>
    </Suspense>
  );
}
