/*
 * Checks that the hook finds the license by way of the signed-in agent. The mocked agent carries
 * `licenseID` 123, and the mocked license 123 carries the team that the hook must finally return.
 */
import { expect, test, vi } from "vitest";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderDataHook } from "@/testing/render-data-hook";
import { useLicenseSuspense } from "./use-license-suspense";

mockToken();

test("the signed-in agent leads to the record of the business", async () => {
  const requests = mockService({ me: { ID: "a1", licenseID: 123 }, 123: { ID: 123, defaultTeamID: "t1" } });
  const { result } = await renderDataHook(useLicenseSuspense);
  await vi.waitFor(() => expect(result.current?.defaultTeamID).toBe("t1"));
  // The order is fixed because the second path needs the 123 from the first response. Comparing
  // the whole array also makes any additional request fail the test.
  expect(requests.map(({ url }) => new URL(url).pathname)).toEqual([
    "/services/fernholt/v1/agents/me",
    "/services/fernholt/v1/licenses/123",
  ]);
});
