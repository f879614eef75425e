/*
 * Checks which requests the greetings and customer bans queries send to a mocked service, and what
 * they resolve to. The cache is cleared before each test, since `ensure` could otherwise answer
 * from an earlier one.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { customerBansQuery } from "../customer-bans.get";
import { customerBansClient } from "../customer-bans.instance";
import { greetingQuery } from "./greetings.get";
import { greetingsQuery } from "./greetings.list";

mockToken();

beforeEach(() => queryClient().clear());

test("greetings are read page by page to the end, over an empty page too", async () => {
  // `p2` is empty but names a next page, and the last page has an empty id instead of none, so a
  // loop that stopped at an empty page would miss greeting 3.
  const pages: Record<string, object> = {
    first: { greetings: [{ id: 2 }, { id: 1 }], next_page_id: "p2" },
    p2: { greetings: [], next_page_id: "p3" },
    p3: { greetings: [{ id: 3 }], next_page_id: "" },
  };
  const requests = mockService({
    list_greetings: ({ page_id = "first" }: { page_id?: string }) => pages[page_id],
  });
  // The ids keep the order of reading and are not sorted.
  await expect(greetingsQuery.ensure()).resolves.toEqual([2, 1, 3]);
  expect(requests.map(({ body }) => body)).toEqual([{}, { page_id: "p2" }, { page_id: "p3" }]);
  // Listing has also cached each greeting by itself.
  expect(greetingQuery.read(3)).toEqual({ id: 3 });
});

test("bans are listed and lifted by one version of the service and made by a newer one", async () => {
  const bans = [{ ip: "203.0.113.7", agent_id: "ann@shop.example" }];
  const requests = mockService({ list_customer_bans: bans, ban_customer: {}, unban_customer: {} });
  await expect(customerBansQuery.ensure()).resolves.toEqual(bans);
  await customerBansClient().ban({ customer_id: "c1", days: 3 });
  await customerBansClient().unban({ ip: "203.0.113.7" });
  expect(requests.map(({ url }) => url.split("/services/quintaro/")[1])).toEqual([
    "v3.6/configuration/action/list_customer_bans",
    "v3.7/configuration/action/ban_customer",
    "v3.6/configuration/action/unban_customer",
  ]);
});
