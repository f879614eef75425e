/*
 * Chooses what to show for a failed chat API request: a page for restricted IP addresses, a
 * redirect with an explanation, or the generic error page. The redirect leads to the AI agents'
 * base path from their view, and otherwise to all chats.
 */
import { useLocation } from "react-router";
import { ALL_CHATS_PATH } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { GenericErrorPage } from "@/routing/errors/GenericErrorPage";
import { IpRestrictedPage } from "@/routing/errors/IpRestrictedPage";
import {
  type AgentChatApiError,
  AgentChatApiErrorType,
  isIpNotAllowedError,
} from "@/services/agent-chat/agent-chat-api.error";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { useViewParam } from "../use-view-param";
import { ChatNoAccessRedirect, ChatNotFoundRedirect } from "./ChatRestrictedAccessBoundary";

export function AgentChatApiErrorBoundary({ error }: { error: AgentChatApiError }) {
  const { viewType } = useViewParam();
  const { pathname } = useLocation();
  const returnPath = viewType === ChatViewType.AiAgentActive ? AppPaths.aiAgents.base : ALL_CHATS_PATH;

  // Comes first because such an error can also have the authorization type, and would then be
  // explained as a missing right to one chat.
  if (isIpNotAllowedError(error)) return <IpRestrictedPage />;
  // If the list itself is forbidden, redirecting to it would loop.
  if (pathname !== returnPath && !pathname.endsWith(`/${ChatViewType.AiAgentActive}`)) {
    if (error.errorType === AgentChatApiErrorType.NotFound) return <ChatNotFoundRedirect navigateTo={returnPath} />;
    if (error.errorType === AgentChatApiErrorType.Authorization)
      return <ChatNoAccessRedirect navigateTo={returnPath} />;
  }
  return <GenericErrorPage sideBorders error={error} />;
}
