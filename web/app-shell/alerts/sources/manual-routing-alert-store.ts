import { union } from "es-toolkit";
import { createPersistedStore } from "@/stores/persist-store";

interface AlertKey {
  agentId: string;
  /** The agent's teams with manual routing. */
  manualRoutingGroupIds: readonly number[];
}

interface ManualRoutingAlertStore {
  /** The teams, by AI agent, about which the user doesn't want to be alerted again. */
  dismissals: Record<string, number[]>;
  dismissAlert: (alert: AlertKey) => void;
}

export const mergeDismissedGroupIds = (a: readonly number[], b: readonly number[]): number[] =>
  union(a, b).sort((one, other) => one - other);

export const useManualRoutingAlertStore = createPersistedStore<ManualRoutingAlertStore>({
  name: "ManualRoutingAlert",
  create: (set) => ({
    dismissals: {},
    dismissAlert: ({ agentId, manualRoutingGroupIds }) =>
      set(({ dismissals }) => ({
        dismissals: {
          ...dismissals,
          [agentId]: mergeDismissedGroupIds(dismissals[agentId] ?? [], manualRoutingGroupIds),
        },
      })),
  }),
  persisted: ["dismissals"],
});

/** A team that turns to manual routing after the dismissal brings the alert back. */
export const selectIsManualRoutingAlertDismissed =
  ({ agentId, manualRoutingGroupIds }: AlertKey) =>
  ({ dismissals }: ManualRoutingAlertStore): boolean =>
    manualRoutingGroupIds.length > 0 && manualRoutingGroupIds.every((id) => dismissals[agentId]?.includes(id));
