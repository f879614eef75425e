/*
 * Checks that setting one's own routing status reaches the cache without a new list request.
 */
import { expect, test, vi } from "vitest";
import { accountQuery } from "@/services/accounts/accounts.get";
import { playService } from "@/testing/play-service";
import { runMutation } from "@/testing/run-mutation";
import { getRoutingStatus, useSetRoutingStatus } from "./routing-status";

vi.mock("@/services/auth/auth.instance", () => ({ authService: () => ({ getAccessToken: async () => "eu:token" }) }));

test("the own new status is shown at once, also when the account's address has a capital", async () => {
  // The mutation below names no agent, so the status is filed under this account's address.
  accountQuery.set("me", { account_id: "a1", email: "Me@shop.example", name: "Me", roles: [], properties: {} });
  const requests = playService({ set_routing_status: {} });
  await runMutation(useSetRoutingStatus, { data: { status: "not_accepting_chats" } });
  expect(requests[0]?.body).toEqual({ status: "not_accepting_chats" });
  // Read in lower case although the account has "Me@", which works because statuses are also
  // cached under the lower-case id.
  expect(getRoutingStatus("me@shop.example")?.status).toBe("not_accepting_chats");
});
