import { AgentChatApiError, AgentChatApiErrorType } from "../agent-chat/agent-chat-api.error";

const THROTTLING_TYPES: string[] = [AgentChatApiErrorType.TooManyRequests, AgentChatApiErrorType.ServiceUnavailable];

/** The retry delay in milliseconds that the service asked for when it rejected a request. */
export function getRetryDelay(error: unknown): number | undefined {
  if (!(error instanceof AgentChatApiError) || !THROTTLING_TYPES.includes(error.errorType)) return;
  const data = error.errorData;
  const seconds = typeof data === "object" && data !== null && "retry_after" in data ? data.retry_after : undefined;
  if (typeof seconds === "number" && Number.isFinite(seconds) && seconds > 0) return seconds * 1000;
}
