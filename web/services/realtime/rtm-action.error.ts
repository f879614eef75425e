import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import type { SocketError } from "@/services/agent-chat/socket.types";

/** A failed agent-chat socket action: rejected, timed out or never sent. */
export class RtmActionError extends AgentChatApiError {
  readonly requestId: string;
  /** The service responded, so the connection works. */
  readonly hasResponse: boolean;

  constructor(requestId: string, failure: SocketError | Error) {
    const hasResponse = !(failure instanceof Error);
    super(
      failure.message,
      hasResponse ? { type: "http", data: { error: failure } } : { type: "internal", cause: failure },
    );
    this.requestId = requestId;
    this.hasResponse = hasResponse;
  }
}
