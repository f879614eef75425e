/*
 * Checks that one list request fills the entries of all agents, that lookups ignore case, and how
 * statuses become avatar dots and ranks.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { getRoutingStatus, routingStatusesQuery, routingStatusQuery } from "./routing-status";
import { avatarStatusRank, toAvatarStatus } from "./routing-status-display";

mockToken();

// The query client is shared, so statuses cached by one test would otherwise answer the next.
beforeEach(() => queryClient().clear());

test("one agent's status comes with those of all, whatever case its id is written in", async () => {
  const response = [
    { agent_id: "Ann@shop.example", status: "accepting_chats" },
    { agent_id: "bob@shop.example", status: "offline" },
  ];
  const requests = mockService({ list_routing_statuses: response });

  // Asking for one agent loads the whole list, and the entry keeps the service's spelling of the
  // id.
  await expect(routingStatusQuery.ensure("ANN@shop.example")).resolves.toEqual(response[0]);
  // Bob was never asked for; his status came with Ann's request.
  expect(getRoutingStatus("Bob@shop.example")).toEqual(response[1]);
  expect(routingStatusesQuery.read()).toEqual(["Ann@shop.example", "bob@shop.example"]);
  expect(requests).toHaveLength(1);
  // Eve isn't in the loaded list, so the error is raised on the client and has no response.
  await expect(routingStatusQuery.ensure("eve@shop.example")).rejects.toMatchObject({
    name: "AgentChatApiError",
    message: "Routing status not found for agent: eve@shop.example",
    type: "internal",
    response: null,
  });
});

test("avatars show the status, and never show an online agent as unknown", () => {
  expect(toAvatarStatus("offline")).toBe("unknown");
  // The same status gives another dot once the agent is known to be online.
  expect(toAvatarStatus("offline", true)).toBe("unavailable");
  expect(toAvatarStatus("accepting_chats", true)).toBe("available");
  expect(toAvatarStatus(undefined)).toBeUndefined();
  expect([avatarStatusRank("available"), avatarStatusRank("unavailable"), avatarStatusRank(undefined)]).toEqual([
    0, 1, 2,
  ]);
});
