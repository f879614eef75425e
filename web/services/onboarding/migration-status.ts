import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { organizationQuery } from "../accounts/organizations/organizations.get";
import { Product } from "../accounts/products/products";
import { FeatureFlag, featureQuery } from "../flags/features.list";
import { Permission } from "../permissions/permissions";
import { usePermissionResolver } from "../permissions/use-permission";
import { useSuspenseLegacyProductsOrEmpty } from "./legacy-products.get";
import type { LegacyProducts } from "./onboarding.types";

/** How long after the move the legacy products can still be used. */
const WINDOW_DAYS = 7;

export interface MigrationStatus {
  /** The user still has access to the legacy products. */
  isWhitelisted: boolean;
  /** The workspace was moved, and the user works in this application alone. */
  isMigrated: boolean;
}

interface MigrationFacts {
  legacyProducts: LegacyProducts;
  hasAccessToLegacyProducts: boolean;
  hasAccessToZideVazOnly: boolean;
}

export const resolveMigrationStatus = (facts: MigrationFacts): MigrationStatus => ({
  isWhitelisted: facts.hasAccessToLegacyProducts,
  isMigrated: facts.legacyProducts.legacy_products.length > 0 && facts.hasAccessToZideVazOnly,
});

/** Suspends until it is known. */
export function useMigrationStatus(): MigrationStatus {
  const { resolver } = usePermissionResolver();
  const { data: legacyProducts } = useSuspenseLegacyProductsOrEmpty();
  return resolveMigrationStatus({
    legacyProducts,
    hasAccessToLegacyProducts: resolver(Permission.AccessToLegacyProducts),
    hasAccessToZideVazOnly: resolver(Permission.AccessToZideVazOnly),
  });
}

export const useIsWhitelisted = (): boolean => useMigrationStatus().isWhitelisted;

/** The last day of the legacy products; null once it has passed. */
export function getMigrationWindowEnd(createdAt: string, now = new Date()): Date | null {
  const end = dateToPlainDate(new Date(createdAt)).add({ days: WINDOW_DAYS });
  return Temporal.PlainDate.compare(end, dateToPlainDate(now)) < 0 ? null : plainDateToDate(end);
}

/** The last day on which the user can still work in the legacy products, or null if there is no such deadline. */
export function useMigrationWindowEnd(): Date | null {
  const { isWhitelisted, isMigrated } = useMigrationStatus();
  const { data: hasNoDeadline } = featureQuery.useQuery(FeatureFlag.WhitelistedMigrationExcluded);
  const { data: organization } = organizationQuery.useQuery();
  if (!(isWhitelisted || isMigrated) || hasNoDeadline) return null;
  const createdAt = organization?.products.find(({ product }) => product === Product.ZideVaz)?.created_at;
  return createdAt ? getMigrationWindowEnd(createdAt) : null;
}

/** 0 on the last day; null without a deadline, and for those who have lost the legacy products already. @public */
export function useMigrationWindowDaysLeft(): number | null {
  const isWhitelisted = useIsWhitelisted();
  const end = useMigrationWindowEnd();
  return isWhitelisted && end ? Temporal.Now.plainDateISO().until(dateToPlainDate(end)).days : null;
}
