/*
 * Runs the chats client against a mocked service to check the requests it sends and how it reports
 * failures. The first test covers addresses and headers, the others the error object and the
 * predicates that sort it.
 */
import { expect, test } from "vitest";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import {
  AgentChatApiError,
  isAgentChatValidationError,
  isIpNotAllowedError,
  isRequesterNotChatUserError,
} from "../agent-chat-api.error";
import { chatsClient } from "./chats.instance";

mockToken();

const ACTIONS = "http://localhost:4780/services/quintaro";

test("posts each action to its own version of the service", async () => {
  // Replies are keyed by action name, and the returned list gathers the requests made afterwards.
  const requests = mockService({ get_chat: { id: "c1" }, start_chat: { chat_id: "c1", thread_id: "t1" } });

  await chatsClient().getChat({ chat_id: "c1" });
  await chatsClient().startChat({ chat: { users: [{ id: "u1", type: "customer" }] } });

  // The versions differ because getChat builds its own v3.6 address, while startChat passes a bare
  // action name and gets the client's prefix.
  expect(requests.map(({ method, url }) => `${method} ${url}`)).toEqual([
    `POST ${ACTIONS}/v3.6/agent/action/get_chat`,
    `POST ${ACTIONS}/v3.5/agent/action/start_chat`,
  ]);
  // The token is sent whole, with its "eu:" part, and no separate region header goes along.
  expect(requests[0]?.headers.get("Authorization")).toBe("Bearer eu:token");
  expect(requests[0]?.headers.has("X-Region")).toBe(false);
});

// The booleans follow the order of `predicates` below. "IP not allowed" appears with two types and
// gives different results, so the message alone doesn't decide.
test.each([
  [{ type: "authorization", message: "IP not allowed" }, [true, false, false]],
  [{ type: "authorization", message: "Requester is not user of the chat" }, [false, true, false]],
  [{ type: "authorization", message: "Missing scope" }, [false, false, false]],
  [{ type: "validation", message: "IP not allowed" }, [false, false, true]],
])("recognizes the error %o", async (payload, expected) => {
  mockService({ get_chat: new Refusal(403, { error: payload }) });
  // A refused call resolves with an `error` instead of throwing, so no catch is needed here.
  const { error } = await chatsClient().getChat({ chat_id: "c1" });
  // The type comes from the payload, not the status: all four rows answer 403. With no data in the
  // payload, errorData is still an empty object.
  expect(error).toMatchObject({ errorType: payload.type, errorMessage: payload.message, errorData: {}, status: 403 });
  const predicates = [isIpNotAllowedError, isRequesterNotChatUserError, isAgentChatValidationError];
  expect(predicates.map((isSuch) => isSuch(error))).toEqual(expected);
});

test("a response without an error record counts as an internal failure", async () => {
  // This refusal has no body, so the type and message must come from defaults.
  mockService({ get_chat: new Refusal(500) });
  const { error } = await chatsClient().getChat({ chat_id: "c1" });
  expect(error).toBeInstanceOf(AgentChatApiError);
  expect(error).toMatchObject({ errorType: "internal", errorMessage: "" });
});
