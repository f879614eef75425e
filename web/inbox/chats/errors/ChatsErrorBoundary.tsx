/*
 * Splits route errors by class and status: chat API errors get the chat pages, while a 401 and
 * everything else go to the general boundary, which leads to a new sign-in.
 */
import { useRouteError } from "react-router";
import { HttpStatus } from "@/foundation/http/http-status";
import { ErrorBoundary } from "@/routing/errors/ErrorBoundary";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import { AgentChatApiErrorBoundary } from "./AgentChatApiErrorBoundary";

/** The error boundary of the chat routes. It doesn't handle expired sessions. */
export function ChatsErrorBoundary() {
  const error = useRouteError();
  return error instanceof AgentChatApiError && error.status !== HttpStatus.Unauthorized ? (
    <AgentChatApiErrorBoundary error={error} />
  ) : (
    <ErrorBoundary error={error} />
  );
}
