import { Suspense } from "react";
import { Navigate } from "react-router";
import { getAiAgentChatsPath } from "@/foundation/paths/chat-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Product } from "@/services/accounts/products/products";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { ChatsLayoutSkeleton } from "../chats/layout/ChatsLayoutSkeleton";

export { ChatsErrorBoundary as ErrorBoundary } from "../chats/errors/ChatsErrorBoundary";

function FirstAiAgentRedirect() {
  return <Navigate to={getAiAgentChatsPath(aiAgentsQuery.useSuspenseQuery().data[0])} replace />;
}

export default function AiAgentsIndex() {
  return (
    <Suspense fallback={<ChatsLayoutSkeleton view={ChatViewType.AiAgentActive} />}>
      <RestrictAccess product={Product.Quintaro} header="AI Agents">
        <FirstAiAgentRedirect />
      </RestrictAccess>
    </Suspense>
  );
}
