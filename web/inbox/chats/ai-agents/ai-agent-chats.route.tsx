/*
 * The route of the AI agents' active chats. The loader starts fetching the agents early, the
 * default export supplies the access check and the skeleton, and `AiAgentChats` suspends inside
 * them until agents and bots are loaded. It then checks the agent id in the URL before it shows
 * the layout.
 */
import { Suspense, useState } from "react";
import { Outlet, useParams } from "react-router";
import { ALL_CHATS_PATH, getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { authService } from "@/services/auth/auth.instance";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import { ChatsLayout } from "../layout/ChatsLayout";
import { ChatsLayoutSkeleton } from "../layout/ChatsLayoutSkeleton";
import { chatListsLoader } from "../layout/chat-lists-loader";

export { ChatsErrorBoundary as ErrorBoundary } from "../errors/ChatsErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: {
    title: "Active chats | AI Agents | Inbox",
    description: "Follow the chats that your AI Agents are handling, and take over when needed.",
  },
};

export async function loader(): Promise<null> {
  // Not awaited, so the agents load alongside the chat lists without holding up the navigation.
  // Without an access token the request isn't started here.
  if (await authService().getAccessToken()) void aiAgentsQuery.prefetch();
  return chatListsLoader();
}

function AiAgentChats() {
  const { agentId } = useParams();
  const agentIds = aiAgentsQuery.useSuspenseQuery().data;
  // Only the bot records tell an AI agent's chat from a teammate's.
  allBotsQuery.useSuspenseQuery();
  // A URL without an agent id means the view of all agents and is valid.
  const isListed = !agentId || agentIds.includes(agentId);
  const [shownId, setShownId] = useState<string>();
  // Set during rendering, so React renders again at once with the new value; the comparison stops
  // the loop. If A is listed, `shownId` becomes A, and A's later removal causes no redirect. An
  // unknown X never gets stored, so it is redirected.
  if (isListed && agentId !== shownId) setShownId(agentId);
  // An agent that is removed while its chats are shown is left by `useLeaveRemovedAiAgent`.
  if (!isListed && agentId !== shownId) {
    // Goes to the first agent, or to all chats if there are no agents at all.
    return <Redirect to={agentIds[0] ? getAiAgentChatsPath(agentIds[0]) : ALL_CHATS_PATH} />;
  }
  return (
    <ChatsLayout view={ChatViewType.AiAgentActive}>
      <Outlet />
    </ChatsLayout>
  );
}

export default function AiAgentChatsLayout() {
  return (
    <Suspense fallback={<ChatsLayoutSkeleton view={ChatViewType.AiAgentActive} />}>
      <RestrictAccess product={Product.Quintaro} header="AI Agents">
        <AiAgentChats />
      </RestrictAccess>
    </Suspense>
  );
}
