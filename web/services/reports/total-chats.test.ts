/*
 * Checks the filling of total chats through the query options, without rendering a hook.
 */
import { expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { totalChatsQueryOptions } from "./total-chats.get";

test("counts that the service omits are zero, and other fields of a record are dropped", async () => {
  // One record lacks a count and has a foreign field, the other is empty but must still come out
  // with both zeros.
  mockService({ total_chats: { total: 5, records: { "2026-01-01": { total: 5, other: 1 }, "2026-01-02": {} } } });
  const query = { timezone: "UTC", filters: { from: "", to: "" } };
  expect(await queryClient().fetchQuery(totalChatsQueryOptions([query]))).toEqual([
    { total: 5, records: { "2026-01-01": { total: 5, continuous: 0 }, "2026-01-02": { total: 0, continuous: 0 } } },
  ]);
});
