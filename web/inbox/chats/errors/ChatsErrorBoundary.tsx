import { HttpStatus } from "@/foundation/http/http-status";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import { AgentChatApiErrorBoundary } from "./AgentChatApiErrorBoundary";

/** What the chat screens show when one of their routes fails. An ended session is nothing of theirs. */
export function ChatsErrorBoundary({ error }: { error: unknown }) {
  return error instanceof AgentChatApiError && error.status !== HttpStatus.Unauthorized ? (
    <AgentChatApiErrorBoundary error={error} />
  ) : (
    <ErrorBoundary error={error} />
  );
}
