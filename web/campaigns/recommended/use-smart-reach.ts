/*
 * Creates, restarts, republishes and stops the greetings behind recommended campaigns. Creates
 * wait their turn in the shared launch queue and compare the service's current list with the
 * target before they write. When one fails, a recovery record stays in a ref until a list can be
 * fetched, and the next publish checks that record instead of creating a second campaign. Updates
 * don't use the queue: they go out in parallel, and a counter tracks the batches still running.
 */
import { useRef, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { noop } from "@/foundation/async/noop";
import { track } from "@/services/analytics/analytics.instance";
import { greetingQuery } from "@/services/configuration/greetings/greetings.get";
import type { CampaignUseCase, Greeting, NewGreeting } from "@/services/configuration/greetings/greetings.types";
import { useUpdateGreeting } from "@/services/configuration/greetings/greetings.update";
import { invalidateCampaignConversion } from "@/services/reports/campaign-conversion.get";
import { campaignPayloads } from "../campaign-analytics";
import { CampaignStrings } from "../campaign-strings";
import { usePublishGreeting } from "../data/use-publish-greeting";
import { toGreetingPayload } from "../model/greeting-serialization";
import { opportunityUseCases } from "../opportunities/shopping-opportunities";
import type { CampaignTemplate } from "../templates/campaign-template.types";
import { getGreetingUseCase, isAiGreeting } from "./opportunity-campaign-map";
import {
  buildRecommendedCampaign,
  fetchGreetings,
  getReactivationUpdate,
  queueLaunch,
  type RecommendedCampaign,
} from "./recommended-greetings";

const { createToast, activateToast, republishToast, deactivateToast } = CampaignStrings.campaigns;

interface PublishOptions extends RecommendedCampaign {
  onSuccess?: () => void;
  onError?: () => void;
  /** The create was reported as failed, but had gone through. */
  onRecovered?: () => void;
}

/**
 * What a check needs to recognize the created greeting: the ids that existed before the create,
 * and the team, use case and AI setting that it was sent with.
 */
interface PublishRecovery {
  knownGreetingIds: Set<number>;
  groupId: number;
  useCase: CampaignUseCase;
  isAiCampaign: boolean;
  onRecovered?: () => void;
}

interface ReactivateOptions {
  greetings: readonly Greeting[];
  template: CampaignTemplate | undefined;
  isAiCampaign: boolean;
}

/**
 * `activatedIds` can include greetings whose update was reported as failed, so `anySucceeded` may
 * be true although no call succeeded.
 */
export interface ReactivateResult {
  allSucceeded: boolean;
  anySucceeded: boolean;
  activatedIds: number[];
}

/**
 * The comparison is strict and `groupId` is a number here, so a launch's string id has to be
 * converted first: "0" would not match group 0.
 */
const isOf = (greeting: Greeting, { groupId, useCase }: Pick<PublishRecovery, "groupId" | "useCase">) =>
  greeting.group === groupId && getGreetingUseCase(greeting) === useCase;

function usePublish() {
  const { createGreeting } = usePublishGreeting();
  const [isPublishPending, setIsPending] = useState(false);
  // A ref changes at once, whereas a second click before the next render would still read the old
  // `isPublishPending`.
  const isRunning = useRef(false);
  /** Set while it is unknown whether a failed create went through. */
  const unresolved = useRef<PublishRecovery>(null);

  // Looks for the greeting among those added since the create. With known ids 1 and 2 and a
  // fetched list of 1, 2 and 5, only 5 is examined, and it must match in team, use case and AI
  // setting. If the fetch fails, the record is kept for the next publish. Once a list arrives the
  // record is cleared, match or not, so a later publish can create again.
  async function recover(recovery: PublishRecovery, isRetry: boolean): Promise<void> {
    const greetings = await fetchGreetings().catch(noop);
    if (!greetings) {
      if (isRetry) showToast({ kind: "error", content: createToast.error });
      return;
    }
    unresolved.current = null;
    const added = greetings.filter(({ id }) => !recovery.knownGreetingIds.has(id));
    if (!added.some((greeting) => isOf(greeting, recovery) && isAiGreeting(greeting) === recovery.isAiCampaign)) return;
    showToast({ kind: "success", content: createToast.success });
    recovery.onRecovered?.();
  }

  async function create({ onSuccess, onError, onRecovered, ...recommended }: PublishOptions): Promise<void> {
    const target = { groupId: Number(recommended.groupId), useCase: opportunityUseCases[recommended.opportunityId] };
    const [campaign, known] = await Promise.all([buildRecommendedCampaign(recommended), fetchGreetings().catch(noop)]);
    // Without a list a duplicate can't be ruled out, so a failed fetch stops the launch too. The
    // AI setting isn't compared: a campaign for the same team and use case blocks the launch
    // whether or not it uses the agent.
    if (!known || known.some((greeting) => isOf(greeting, target))) {
      if (known) showToast({ kind: "info", content: "This team already has this campaign." });
      else showToast({ kind: "error", content: createToast.error });
      return onError?.();
    }
    const options = { skipNavigate: true, attempt: { current: undefined } };
    if (await createGreeting(toGreetingPayload(campaign, true), options)) {
      track().campaignCreated(campaignPayloads.campaignCreated(campaign, recommended.template.id));
      void invalidateCampaignConversion();
      return onSuccess?.();
    }
    const knownGreetingIds = new Set(known.map(({ id }) => id));
    unresolved.current = { ...target, knownGreetingIds, isAiCampaign: campaign.isAiCampaign, onRecovered };
    // The check starts before `onError` and is awaited after it, so the caller can close its
    // dialog without waiting for the list. The await keeps the queue occupied until the outcome
    // has been checked.
    const recovering = recover(unresolved.current, false);
    onError?.();
    await recovering;
  }

  /** Creates the campaign for one team. After a create with an unknown outcome, it only checks that outcome. */
  function publish(options: PublishOptions): void {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsPending(true);
    void queueLaunch(() => (unresolved.current ? recover(unresolved.current, true) : create(options))).finally(() => {
      isRunning.current = false;
      setIsPending(false);
    });
  }

  return { publish, isPublishPending };
}

/** The writes behind recommended campaigns. Each shows its outcome as one toast, and none rejects. */
export function useSmartReachActions() {
  const { mutateAsync } = useUpdateGreeting();
  // A count, because batches can overlap: when a republish ends while a deactivation is still
  // running, it drops from 2 to 1 and `isUpdatePending` stays true.
  const [pendingUpdates, setPendingUpdates] = useState(0);

  /** Resolves to whether each greeting's update succeeded. */
  async function updateAll(
    greetings: readonly Greeting[],
    getUpdate: (greeting: Greeting) => Partial<NewGreeting>,
    toast: { success: string; error: string },
  ): Promise<boolean[]> {
    setPendingUpdates((count) => count + 1);
    try {
      // `allSettled` waits for all the updates even if one fails, and keeps the order of
      // `greetings`, which `reactivate` relies on to match outcomes by index.
      const results = await Promise.allSettled(
        greetings.map((greeting) => mutateAsync({ greetingId: greeting.id, update: getUpdate(greeting) })),
      );
      const outcomes = results.map(({ status }) => status === "fulfilled");
      // An empty list would count as a success here, so the callers return early when they have no
      // greetings.
      if (outcomes.every(Boolean)) showToast({ kind: "success", content: toast.success });
      else {
        showToast({ kind: "error", content: toast.error });
        // A failed update may still have gone through.
        await fetchGreetings().catch(noop);
      }
      return outcomes;
    } finally {
      setPendingUpdates((count) => count - 1);
    }
  }

  const restart = ({ greetings, template, isAiCampaign }: ReactivateOptions, toast: Parameters<typeof updateAll>[2]) =>
    updateAll(greetings, (greeting) => getReactivationUpdate(greeting, template, isAiCampaign), toast);

  async function reactivate(options: ReactivateOptions): Promise<ReactivateResult> {
    if (options.greetings.length === 0) return { allSucceeded: false, anySucceeded: false, activatedIds: [] };
    const outcomes = await restart(options, activateToast);
    // Reads what `updateAll` has fetched again after a failure. For ids 3 and 8 with outcomes true
    // and false, 8 still counts if it is now active with the requested AI setting. `activatedIds`
    // is then 3 and 8, while `allSucceeded` stays false.
    const isActive = (stored?: Greeting) => stored?.active && isAiGreeting(stored) === options.isAiCampaign;
    const activatedIds = options.greetings
      .map(({ id }) => id)
      .filter((id, index) => outcomes[index] || isActive(greetingQuery.read(id)));
    return { allSucceeded: outcomes.every(Boolean), anySucceeded: activatedIds.length > 0, activatedIds };
  }

  // Needs a template, whereas `reactivate` also works without one and then leaves the message and
  // rules as they are.
  async function republish(options: ReactivateOptions): Promise<boolean> {
    if (!options.template || options.greetings.length === 0) return false;
    return (await restart(options, republishToast)).every(Boolean);
  }

  async function deactivate(greetings: readonly Greeting[]): Promise<boolean> {
    if (greetings.length === 0) return false;
    return (await updateAll(greetings, () => ({ active: false, active_from: "" }), deactivateToast)).every(Boolean);
  }

  return { ...usePublish(), reactivate, republish, deactivate, isUpdatePending: pendingUpdates > 0 };
}
