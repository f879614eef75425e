/*
 * Gives errors of the agent-chat service their own class and tells apart the ones that callers
 * react to. The predicates take any value and first check the class, then the error type, and for
 * two authorization errors also the message. Anything that isn't an AgentChatApiError yields
 * false.
 */
import { ServiceError } from "@/foundation/http/service-error";

export const AgentChatApiErrorType = {
  AgentOffline: "agent_offline",
  Authentication: "authentication",
  Authorization: "authorization",
  ChatInactive: "chat_inactive",
  EntityTooLarge: "entity_too_large",
  Internal: "internal",
  LicenseNotFound: "license_not_found",
  LimitReached: "limit_reached",
  MisdirectedRequest: "misdirected_request",
  MissingAccess: "missing_access",
  NotFound: "not_found",
  RequestTimeout: "request_timeout",
  ServiceUnavailable: "service_unavailable",
  TooManyRequests: "too_many_requests",
  UnsupportedVersion: "unsupported_version",
  Validation: "validation",
  WrongProductVersion: "wrong_product_version",
} as const;

/** Authorization errors that can only be distinguished by their message. */
const AuthorizationMessage = {
  IPNotAllowed: "IP not allowed",
  RequesterNotChatUser: "Requester is not user of the chat",
} as const;

export class AgentChatApiError extends ServiceError {
  override name = "AgentChatApiError";
}

/** @public */
export function isAgentChatValidationError(error: unknown): boolean {
  return error instanceof AgentChatApiError && error.errorType === AgentChatApiErrorType.Validation;
}

/** Whether the chat doesn't exist, or not for this agent. The thread's error page then leads back to the list. */
export const isChatOutOfReach = (error: unknown): boolean =>
  error instanceof AgentChatApiError &&
  (error.errorType === AgentChatApiErrorType.NotFound || error.errorType === AgentChatApiErrorType.Authorization);

/**
 * The message must match exactly, including case: "ip not allowed" would not be recognized. A
 * change of wording in the service therefore turns these checks off without an error.
 */
function hasAuthorizationMessage(error: unknown, message: string): boolean {
  return (
    error instanceof AgentChatApiError &&
    error.errorType === AgentChatApiErrorType.Authorization &&
    error.errorMessage === message
  );
}

/**
 * Such an error also satisfies isChatOutOfReach, which accepts every authorization error. Code
 * that treats the two differently has to ask this one first.
 */
export const isIpNotAllowedError = (error: unknown) =>
  hasAuthorizationMessage(error, AuthorizationMessage.IPNotAllowed);

/** @public */
export const isRequesterNotChatUserError = (error: unknown) =>
  hasAuthorizationMessage(error, AuthorizationMessage.RequesterNotChatUser);
