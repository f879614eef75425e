import { HttpStatus } from "@/foundation/http/http-status";
import { AgentChatApiError, AgentChatApiErrorType } from "../agent-chat/agent-chat-api.error";
import type { SocketError } from "../agent-chat/socket.types";

/** A socket response has no status. What isn't here is a bad request. */
const STATUS_OF_TYPE: Record<string, number> = {
  [AgentChatApiErrorType.Authorization]: HttpStatus.Forbidden,
  [AgentChatApiErrorType.Validation]: HttpStatus.UnprocessableEntity,
  [AgentChatApiErrorType.Internal]: HttpStatus.InternalServerError,
  [AgentChatApiErrorType.RequestTimeout]: HttpStatus.RequestTimeout,
  [AgentChatApiErrorType.ServiceUnavailable]: HttpStatus.ServiceUnavailable,
  [AgentChatApiErrorType.TooManyRequests]: HttpStatus.TooManyRequests,
};

/** A failed agent-chat socket action: rejected, timed out or never sent. */
export class RtmActionError extends AgentChatApiError {
  readonly requestId: string;

  constructor(requestId: string, failure: SocketError | Error) {
    super(
      failure.message,
      failure instanceof Error
        ? { type: "internal", cause: failure }
        : { type: "http", status: STATUS_OF_TYPE[failure.type] ?? HttpStatus.BadRequest, data: { error: failure } },
    );
    this.requestId = requestId;
  }
}
