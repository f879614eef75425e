/*
 * Keeps a history, per agent, of the launch guide steps that were completed or reopened, in the
 * shared configuration store. Reading uses the merged history of the teammates, while writing
 * replaces only the current person's record. `useSyncLaunchGuideHistory` has `toHistoryChange`
 * turn the guide's state into additions and removals, which `changeLaunchGuideHistory` tries on
 * the cached store first and then applies to a fresh one.
 */
import { difference } from "es-toolkit";
import { useEffect, useMemo } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { useStableArray } from "@/foundation/query/hooks";
import { accountQuery } from "../../accounts/accounts.get";
import { ClientType, getClientId } from "../../configuration/properties/client-types";
import {
  addLaunchGuideEvents,
  getLaunchGuideEvents,
  LAUNCH_GUIDE_STEP_EVENTS,
  LAUNCH_GUIDE_STEPS,
  LaunchGuideCompletionEvent,
  type LaunchGuideStepId,
  readMergedLaunchGuideHistory,
  readOwnLaunchGuideHistory,
  removeLaunchGuideEvents,
} from "../../onboarding/launch-guide-history";
import { storeQuery, withFreshStore } from "../../user-configuration/store.get";
import { storeClient } from "../../user-configuration/store.instance";
import type { StoreRecord } from "../../user-configuration/store.types";
import { getStoreKeys, writeStoreValue } from "../../user-configuration/store-utils";
import { useCanManageAiAgents } from "../agents/use-can-manage-ai-agents";

const getKey = () => getStoreKeys().GROWTH.AI_AGENT.LAUNCH_GUIDE_COMPLETED_STEPS;
const getAddress = () => ({ clientId: getClientId(ClientType.RUXO_APP) ?? "", keyId: getKey().KEY_ID });

/** What any teammate has seen of this agent's launch guide. */
export const readAgentEvents = (store: StoreRecord, agentId: string): LaunchGuideCompletionEvent[] =>
  getLaunchGuideEvents(readMergedLaunchGuideHistory(store, getAddress()), agentId);

export const wasLaunchGuideCompleted = (events: readonly LaunchGuideCompletionEvent[]): boolean =>
  LAUNCH_GUIDE_STEPS.every((step) => events.includes(LAUNCH_GUIDE_STEP_EVENTS[step].completed));

/**
 * `events` is empty until the store has loaded, so the two flags are false until then and mean
 * something only together with `isReady`.
 */
export function useLaunchGuideCompletionHistory(agentId: string) {
  // After a failed load, a component that mounts later doesn't start the request again.
  const { data: store, isError } = storeQuery.useQuery({ retryOnMount: false });
  const events = useMemo(() => (store ? readAgentEvents(store, agentId) : []), [store, agentId]);
  return {
    isReady: store !== undefined,
    isError,
    events,
    hasShownGuideSuccess: events.includes(LaunchGuideCompletionEvent.GuideSuccessShown),
    wasCreateAiAgentIntroSeen: events.includes(LaunchGuideCompletionEvent.CreateAiAgentIntroSeen),
  };
}

interface HistoryChange {
  add: readonly LaunchGuideCompletionEvent[];
  remove: readonly LaunchGuideCompletionEvent[];
}

/** The person's own record after the change; undefined if there is nothing to write. */
function applyChange(store: StoreRecord, creatorId: string, agentId: string, { add, remove }: HistoryChange) {
  const own = readOwnLaunchGuideHistory(store, getAddress(), creatorId);
  // Additions are compared with the merged history, so an event that a teammate has already
  // recorded isn't written a second time. Removals reach only the person's own record.
  const missing = difference(add, readAgentEvents(store, agentId));
  const reduced = removeLaunchGuideEvents(own, agentId, remove);
  if (missing.length > 0) return addLaunchGuideEvents(reduced, agentId, missing);
  // This relies on `removeLaunchGuideEvents` returning the same object when it removes nothing; a
  // copy would cause a write each time.
  return reduced === own ? undefined : reduced;
}

/** Additions and removals are one write, because a write replaces the person's whole record. */
async function changeLaunchGuideHistory(agentId: string, change: HistoryChange): Promise<void> {
  const { account_id: creatorId } = await accountQuery.ensure();
  // Trying the change on the cached store first avoids the fresh read when there is nothing to
  // write.
  if (!applyChange(await storeQuery.ensure(), creatorId, agentId, change)) return;
  await withFreshStore(async (store) => {
    // Calculated again, because the fresh store may differ from the cached one, and writing the
    // earlier result could drop events recorded in between.
    const history = applyChange(store, creatorId, agentId, change);
    if (!history) return;
    const { clientId, keyId } = getAddress();
    await unwrap(storeClient().update({ keyId, value: history, shared: true }));
    writeStoreValue(clientId, getKey(), history, "json", { creatorId });
  });
}

/** A step that has become incomplete keeps the event of its completion, and so does the guide of its steps. */
export function toHistoryChange(
  completedSteps: readonly LaunchGuideStepId[],
  otherEvents: readonly LaunchGuideCompletionEvent[],
): HistoryChange {
  const completed = completedSteps.map((step) => LAUNCH_GUIDE_STEP_EVENTS[step]);
  // If only `knowledge` and `channels` are complete, `accepting_chats` is left over: its reopened
  // event is added, while those of the other two are removed.
  const incomplete = difference(LAUNCH_GUIDE_STEPS, completedSteps).map((step) => LAUNCH_GUIDE_STEP_EVENTS[step]);
  // One incomplete step is enough to withdraw the success event. It is also filtered out of
  // `otherEvents` below, or the same change would add it back.
  const outdatedSuccess = incomplete.length > 0 ? [LaunchGuideCompletionEvent.GuideSuccessShown] : [];
  return {
    add: [
      ...completed.map((events) => events.completed),
      ...incomplete.map(({ reopened }) => reopened),
      ...difference(otherEvents, outdatedSuccess),
    ],
    remove: [...outdatedSuccess, ...completed.map(({ reopened }) => reopened)],
  };
}

interface LaunchGuideState {
  completedSteps: readonly LaunchGuideStepId[];
  /** The steps' state is known; nothing is recorded before. */
  isSettled: boolean;
  /** Recorded as well, such as that the success message was shown. */
  otherEvents?: readonly LaunchGuideCompletionEvent[];
}

/**
 * A shared constant gives a guide without `otherEvents` the same array on every render.
 */
const NONE: readonly LaunchGuideCompletionEvent[] = [];

/** Records how far an agent's launch guide has come. What couldn't be written is written with the next change. */
export function useSyncLaunchGuideHistory(agentId: string, guide: LaunchGuideState): void {
  const { isReady } = useLaunchGuideCompletionHistory(agentId);
  const canWrite = useCanManageAiAgents();
  const isEnabled = isReady && canWrite && guide.isSettled;
  // Both arrays are effect dependencies, so a new array with equal content on each render would
  // otherwise start the write again.
  const completedSteps = useStableArray(guide.completedSteps);
  const otherEvents = useStableArray(guide.otherEvents ?? NONE);

  useEffect(() => {
    if (!isEnabled) return;
    changeLaunchGuideHistory(agentId, toHistoryChange(completedSteps, otherEvents)).catch((error) =>
      logError("Failed to record the launch guide", error),
    );
  }, [isEnabled, agentId, completedSteps, otherEvents]);
}
