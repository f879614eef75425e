import { matchPath, useLocation, useParams } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { ChatViewType } from "@/services/agent-chat/chat.types";

const VIEWS = Object.values(ChatViewType);

export const isChatViewType = (text: string | undefined): text is ChatViewType => VIEWS.some((view) => view === text);

/** The chat view that a URL shows. */
function getViewType(pathname: string, view: string | undefined): ChatViewType {
  if (pathname.startsWith(`${AppPaths.chats.chats}/`) && isChatViewType(view)) return view;
  return matchPath(`${AppPaths.aiAgents.base}/:agentId?/active/*`, pathname)
    ? ChatViewType.AiAgentActive
    : ChatViewType.My;
}

export function useViewParam(): { viewType: ChatViewType } {
  const { pathname } = useLocation();
  const { view } = useParams();
  return { viewType: getViewType(pathname, view) };
}
