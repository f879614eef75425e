import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import { AgentChatApiErrorBoundary } from "./AgentChatApiErrorBoundary";

/** What the chat screens show when one of their routes fails. */
export function ChatsErrorBoundary({ error }: { error: unknown }) {
  return error instanceof AgentChatApiError ? (
    <AgentChatApiErrorBoundary error={error} />
  ) : (
    <ErrorBoundary error={error} />
  );
}
