/*
 * Reads and writes the opportunity capture setting, and starts campaigns when it is turned on. A
 * toggle saves the setting first and then syncs: each opportunity without a running campaign gets
 * its stopped greeting restarted or a new one created. Failures of single campaigns are logged and
 * reduced to one boolean, which leads to a different callback than a failed save.
 */
import { useRef, useState } from "react";
import { toActivation } from "@/campaigns/list/actions/campaign-operations";
import { toGreetingPayload } from "@/campaigns/model/greeting-serialization";
import { buildOpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import {
  buildRecommendedCampaign,
  DEFAULT_GROUP_ID,
  fetchGreetings,
  queueLaunch,
} from "@/campaigns/recommended/recommended-greetings";
import { logError } from "@/foundation/observability/log-error";
import { useHasEnabledAiAgent } from "@/services/ai-agents/agents/use-has-enabled-ai-agent";
import { track } from "@/services/analytics/analytics.instance";
import { createGreeting } from "@/services/configuration/greetings/greetings.create";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { useUpdateGreeting } from "@/services/configuration/greetings/greetings.update";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeQuery } from "@/services/user-configuration/store.get";
import { useUpdateUserAppConfigurationKey } from "@/services/user-configuration/store.update";
import { findStoreValue, getStoreKeys, writeStoreValue } from "@/services/user-configuration/store-utils";

function reportFailure(cause: unknown): void {
  const message = "Opportunity campaign sync failed";
  logError(message, new Error(message, { cause }), {
    extra: { action: "opportunity-campaign-sync" },
  });
}

/** Returns a function that gives every opportunity a live campaign, and resolves to whether all of that succeeded. */
function useCampaignSync() {
  const { mutateAsync: update } = useUpdateGreeting();
  const { hasEnabledAiAgent: isAiCampaign, isLoading } = useHasEnabledAiAgent({ groupId: DEFAULT_GROUP_ID });

  async function sync(): Promise<boolean> {
    // Fetched when the queued sync runs and not when the user clicks, so the plan starts from the
    // greetings of that moment.
    const greetings = await fetchGreetings();
    const plan = [...buildOpportunityCampaignMap(greetings)].filter(([, { enabled }]) => !enabled);
    // One failure doesn't stop the others. If one of five planned campaigns is rejected, the other
    // four still go ahead and the result is false.
    const results = await Promise.allSettled(
      plan.map(async ([opportunityId, { template, existingGreetingIds }]) => {
        // Only the first known greeting is restarted: for the ids [3, 8] that is 3. If there is
        // none, a new campaign is created below.
        const stopped = greetings.find(({ id }) => id === existingGreetingIds?.[0]);
        if (stopped) {
          return update({ greetingId: stopped.id, update: toActivation({ activeUntil: stopped.active_until ?? "" }) });
        }
        const campaign = await buildRecommendedCampaign({
          opportunityId,
          template,
          groupId: DEFAULT_GROUP_ID,
          isAiCampaign,
        });
        // The next plan takes account of what exists by then.
        return createGreeting(toGreetingPayload(campaign, true), { current: undefined });
      }),
    );
    const failures = results.filter((result) => result.status === "rejected");
    for (const { reason } of failures) reportFailure(reason);
    if (plan.length > 0) void greetingsQuery.invalidate();
    // An empty plan counts as success, and it leaves the greetings query alone.
    return failures.length === 0;
  }

  const syncCampaigns = () =>
    queueLaunch(sync).catch((error: unknown) => {
      reportFailure(error);
      return false;
    });
  return { syncCampaigns, isLoading };
}

interface CaptureCallbacks {
  onMutationError: () => void;
  /** The setting is on, but not every campaign is running. */
  onSyncError: () => void;
}

export function useOpportunityCapture({ onMutationError, onSyncError }: CaptureCallbacks) {
  const key = getStoreKeys().CUSTOMERS.REAL_TIME.OPPORTUNITY_CAPTURE;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const store = storeQuery.useQuery({ retryOnMount: false });
  const isEnabled = store.data !== undefined && findStoreValue(store.data, clientId, key.KEY_ID)?.value === true;
  const { mutateAsync: write } = useUpdateUserAppConfigurationKey(key.KEY_ID, {
    onSuccess: (_, { value }) => writeStoreValue(clientId, key, value === true, "boolean"),
  });
  const campaigns = useCampaignSync();
  const greetings = greetingsQuery.useQuery();
  // Includes the AI agent lookup, because its answer decides what kind of campaign a sync creates.
  const isLoading = store.isLoading || greetings.isLoading || campaigns.isLoading;
  const [isMutating, setIsMutating] = useState(false);
  // A ref changes at once, while state is only seen after the next render. Two quick clicks would
  // both get past a check of `isMutating`.
  const isRunning = useRef(false);

  async function toggle(): Promise<void> {
    if (isRunning.current || isLoading) return;
    isRunning.current = true;
    setIsMutating(true);
    track().autoEngagementOpportunityCaptureClicked({
      toggle: isEnabled ? "off" : "on",
      click_source: "real_time_header",
    });
    try {
      await write({ keyId: key.KEY_ID, value: !isEnabled });
      // `isEnabled` is still the value from the render in which the user clicked, even after the
      // write. False here means that the setting has just been turned on, and turning it off
      // starts no sync.
      if (!isEnabled && !(await campaigns.syncCampaigns())) onSyncError();
    } catch {
      onMutationError();
    } finally {
      isRunning.current = false;
      setIsMutating(false);
    }
  }

  return { isEnabled, isLoading, isMutating, isQueryError: store.isError, toggle };
}
