/*
 * Joins the onboarding configuration and the product source into the one object by which steps are
 * chosen.
 */
import { useMemo } from "react";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import type { SetupAnswers } from "./setup-flow.types";

/** What the owner has answered so far. Suspends until it is known. */
export function useSetupAnswers(): SetupAnswers {
  const { intent, channels } = useSuspenseOnboardingConfiguration().data;
  const { source_id: productSourceId, source_url: productSourceUrl } = productSourceQuery.useSuspenseQuery().data;
  // Keeps the object's identity while its values are unchanged; the step provider's memo and the
  // preload effect both depend on it.
  return useMemo(
    () => ({ intent, channels, productSourceId, productSourceUrl }),
    [intent, channels, productSourceId, productSourceUrl],
  );
}
