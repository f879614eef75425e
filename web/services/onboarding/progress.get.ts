/*
 * Keeps the onboarding progress as one cached record and offers hooks, a loader helper and direct
 * cache access to it. The responses of updates come back in through setOnboardingProgressData.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { onboardingClient } from "./onboarding.instance";
import { onboardingKeys } from "./onboarding.keys";
import type { OnboardingProgress } from "./onboarding.types";

const query = createEntityQuery<OnboardingProgress, void>({
  getKey: () => onboardingKeys.progress,
  fetch: () => unwrap(onboardingClient().getProgress()),
  // The merge is shallow: a field missing from the response keeps its cached value, but a map such
  // as checklist_steps is replaced whole.
  merge: (cached, response) => ({ ...cached, ...response }),
  freshness: "fixed",
});

/** @public */
export const useOnboardingProgress = () => query.useQuery();
export const useSuspenseOnboardingProgress = () => query.useSuspenseQuery();
export const ensureOnboardingProgress = () => query.ensure();
/** A fresh read, whatever is cached. */
export const fetchOnboardingProgress = () => query.fetch();
/** What is cached, without a request. */
export const getOnboardingProgressData = () => query.read();
export const setOnboardingProgressData = (progress: OnboardingProgress) => query.set(undefined, progress);
