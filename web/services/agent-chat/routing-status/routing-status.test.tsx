/*
 * Covers the path from the mutation hook through the request to the cached status, for an agent
 * who changes their own.
 */
import { expect, test } from "vitest";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { runMutation } from "@/testing/run-mutation";
import { accountQuery } from "../../accounts/accounts.get";
import { getRoutingStatus, useSetRoutingStatus } from "./routing-status";

mockToken();

test("the agent's own new status shows immediately, even if their e-mail address has capitals", async () => {
  // The capital matters: the status is stored from this address but looked up in lower case below.
  accountQuery.set("me", { account_id: "a1", email: "Me@shop.example", name: "Me", roles: [], properties: {} });
  const requests = mockService({ set_routing_status: {} });
  await runMutation(useSetRoutingStatus, { data: { status: "not_accepting_chats" } });
  // Without an agent_id in the body, the service applies the status to the caller.
  expect(requests[0]?.body).toEqual({ status: "not_accepting_chats" });
  expect(getRoutingStatus("me@shop.example")?.status).toBe("not_accepting_chats");
});
