/*
 * Checks that an agent's dismissals add up and cover only the teams they named.
 */
import { expect, test } from "vitest";
import { selectIsManualRoutingAlertDismissed, useManualRoutingAlertStore } from "./manual-routing-alert-store";

test("the alert comes back with another team", () => {
  const isDismissed = (...manualRoutingGroupIds: number[]) =>
    selectIsManualRoutingAlertDismissed({ agentId: "fern", manualRoutingGroupIds })(
      useManualRoutingAlertStore.getState(),
    );
  const { dismissAlert } = useManualRoutingAlertStore.getState();
  dismissAlert({ agentId: "fern", manualRoutingGroupIds: [3] });
  // Team 3 is stored already, so the merge may add only 1, and has to put it first.
  dismissAlert({ agentId: "fern", manualRoutingGroupIds: [1, 3] });
  expect(useManualRoutingAlertStore.getState().dismissals).toEqual({ fern: [1, 3] });
  // Team 4 was never dismissed, and an empty list of teams doesn't count as dismissed.
  expect([isDismissed(1, 3), isDismissed(1, 3, 4), isDismissed()]).toEqual([true, false, false]);
});
