/*
 * Matches socket responses to the requests that wait for them by request id. Adding a request
 * returns a promise and starts its timer; a response, a timeout or a failure then removes the
 * entry through take before settling the promise.
 */
import { type Deferred, deferred } from "@/foundation/async/promise-utils";
import type { SocketResponse } from "../agent-chat/socket.types";
import { RtmActionError } from "./rtm-action.error";

interface PendingRequest {
  answer: Deferred<unknown>;
  timer: ReturnType<typeof setTimeout>;
}

/** Tracks requests awaiting a response. Each one settles: with its response, a timeout, or when all are rejected. */
export function createPendingRequests() {
  const requests = new Map<string, PendingRequest>();

  // Removing the entry and its timer together lets a request settle once. For an id that is
  // unknown or already settled, such as a response after the timeout, this returns undefined and
  // the callers do nothing.
  function take(requestId: string): PendingRequest | undefined {
    const request = requests.get(requestId);
    requests.delete(requestId);
    clearTimeout(request?.timer);
    return request;
  }

  function fail(requestId: string, failure: Error): void {
    take(requestId)?.answer.reject(new RtmActionError(requestId, failure));
  }

  return {
    add(requestId: string, timeout: number): Promise<unknown> {
      const answer = deferred<unknown>();
      const timer = setTimeout(() => fail(requestId, new Error(`No answer within ${timeout}ms`)), timeout);
      requests.set(requestId, { answer, timer });
      return answer.promise;
    },
    fail,
    settle(response: SocketResponse): void {
      const request = take(response.request_id);
      if (response.error) request?.answer.reject(new RtmActionError(response.request_id, response.error));
      else request?.answer.resolve(response.payload);
    },
    failAll(failure: Error): void {
      // The ids are copied first, because fail removes entries from the map.
      for (const requestId of [...requests.keys()]) fail(requestId, failure);
    },
  };
}
