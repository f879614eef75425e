import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { useMigrationWindowEnd } from "@/services/onboarding/migration-status";

/** How long the legacy products can still be used: without a deadline, until a day, or no longer. Suspends. */
export function useMigrationDeadline(): { isOpenEnded: boolean; end: Date | null } {
  const { data: isOpenEnded } = featureQuery.useSuspenseQuery(FeatureFlag.WhitelistedMigrationExcluded);
  return { isOpenEnded, end: useMigrationWindowEnd() };
}
