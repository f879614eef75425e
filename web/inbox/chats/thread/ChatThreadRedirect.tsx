import { useLocation, useParams } from "react-router";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { Redirect } from "@/routing/Redirect";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";

/** Redirects from a chat to its newest thread, keeping the query string. */
export function ChatThreadRedirect() {
  const { chatId = "" } = useParams();
  const { pathname, search } = useLocation();
  const { data: summary, error } = chatSummaryQuery.useQuery(chatId);
  // The route's error boundary explains a chat that is gone or forbidden, as it does for a thread's URL.
  if (!summary && error) throw error;
  if (!summary) return <ChatFeedSkeleton />;
  const path = `${pathname.replace(/\/+$/, "")}/${encodeURIComponent(summary.last_thread_summary.id)}`;
  return <Redirect to={`${path}${search}`} />;
}
