import { MS_PER_HOUR } from "@/foundation/format/milliseconds";
import { EnvironmentFlag, environmentFlags } from "../flags/environment-flags.instance";
import { FeatureFlag, featureQuery } from "../flags/features.list";
import { checkPermission, Permission } from "../permissions/permissions";
import { ensureLegacyProductsOrEmpty, useSuspenseLegacyProductsOrEmpty } from "./legacy-products.get";
import { type MigrationStatus, resolveMigrationStatus, useMigrationStatus } from "./migration-status";
import type { LegacyProducts, OnboardingProgress } from "./onboarding.types";
import { ensureOnboardingProgress, useSuspenseOnboardingProgress } from "./progress.get";

/** For this long after the move, a migrated workspace is welcomed by the checklist. */
const WELCOME_HOURS = 168;

interface MigratedChecklistFacts extends MigrationStatus {
  /** The workspace may keep the legacy products without a deadline. */
  isExcluded: boolean;
  wasCompletedOnLoad: boolean;
  movedAt?: string;
}

/** Whether the application opens on the welcome checklist of migrated workspaces. */
export function resolveMigratedChecklist(facts: MigratedChecklistFacts, now = Date.now()): boolean {
  if (facts.isExcluded || !(facts.isWhitelisted || facts.isMigrated)) return false;
  if (!facts.isMigrated) return true;
  // Without a valid date the difference is NaN, and the comparison false.
  return !facts.wasCompletedOnLoad && now - Date.parse(facts.movedAt ?? "") < WELCOME_HOURS * MS_PER_HOUR;
}

const isSwitchedOn = () => environmentFlags().isEnabled(EnvironmentFlag.OnboardingMigratedChecklist);

let completedOnLoad: boolean | undefined;

/** Completing the checklist must not take it away from under the user, so the first value holds for this page load. */
function wasCompletedOnLoad({ checklist_completed }: OnboardingProgress): boolean {
  completedOnLoad ??= checklist_completed;
  return completedOnLoad;
}

const toFacts = (progress: OnboardingProgress, { created_at }: LegacyProducts) => ({
  wasCompletedOnLoad: wasCompletedOnLoad(progress),
  movedAt: created_at,
});

/** For loaders. */
export async function isMigratedChecklistDue(): Promise<boolean> {
  if (!isSwitchedOn()) return false;
  const [legacyProducts, hasAccessToLegacyProducts, hasAccessToZideVazOnly, isExcluded, progress] = await Promise.all([
    ensureLegacyProductsOrEmpty(),
    checkPermission(Permission.AccessToLegacyProducts),
    checkPermission(Permission.AccessToZideVazOnly),
    featureQuery.ensure(FeatureFlag.WhitelistedMigrationExcluded),
    ensureOnboardingProgress(),
  ]);
  const status = resolveMigrationStatus({ legacyProducts, hasAccessToLegacyProducts, hasAccessToZideVazOnly });
  return resolveMigratedChecklist({ ...status, isExcluded, ...toFacts(progress, legacyProducts) });
}

/** As `isMigratedChecklistDue`, for components. Suspends until it is known. */
export function useIsMigratedChecklistDue(): boolean {
  const status = useMigrationStatus();
  const { data: legacyProducts } = useSuspenseLegacyProductsOrEmpty();
  const { data: isExcluded } = featureQuery.useSuspenseQuery(FeatureFlag.WhitelistedMigrationExcluded);
  const { data: progress } = useSuspenseOnboardingProgress();
  return isSwitchedOn() && resolveMigratedChecklist({ ...status, isExcluded, ...toFacts(progress, legacyProducts) });
}
