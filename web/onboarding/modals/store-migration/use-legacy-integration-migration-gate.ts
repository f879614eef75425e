/*
 * Decides whether the migration gate is shown, and for which legacy store. resolveMigrationGate
 * holds the rules as a pure function, and the hook feeds it the accounts, permissions, dismissal,
 * query string and desktop check. The gate opens by itself for users with hasAccessToZideVazOnly
 * until they dismiss it, or when the URL requests it.
 */
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { MIGRATION_GATE_MODAL, ONBOARDING_MODAL_PARAM, STORE_ACCOUNT_PARAM } from "@/foundation/paths/onboarding-paths";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { useRouterState } from "@/routing/use-router-state";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { type LegacyStoreAccount, selectLegacyStores } from "@/services/store-orders/legacy-stores";
import { useLegacyIntegrationMigrationGateStore } from "./migration-gate-store";

interface GateInput {
  stores: readonly LegacyStoreAccount[];
  /** The query string, which may ask for the gate. */
  search: string;
  isDismissed: boolean;
  hasAccessToZideVazOnly: boolean;
  canConnectStores: boolean;
  isDesktopApp: boolean;
}

/** The store that the gate is shown for, if it is shown. */
export function resolveMigrationGate({ stores, search, ...user }: GateInput): LegacyStoreAccount | undefined {
  // These two conditions outweigh even a request in the URL.
  if (user.isDesktopApp || !user.canConnectStores) return undefined;
  const params = new URLSearchParams(search);
  const isRequested = params.get(ONBOARDING_MODAL_PARAM) === MIGRATION_GATE_MODAL;
  const accountToConnectId = params.get(STORE_ACCOUNT_PARAM);
  // An unknown id shows no gate instead of falling back to the first store: with the stores
  // "first" and "second", a request for "third" gives undefined.
  if (isRequested && accountToConnectId) return stores.find(({ id }) => id === accountToConnectId);
  // A request overrides both the dismissal and the permission. Without stores, stores[0] is
  // undefined and the gate stays hidden.
  return isRequested || (user.hasAccessToZideVazOnly && !user.isDismissed) ? stores[0] : undefined;
}

/** Whether to ask for the new Shopify app, which the stores of a migrated business need. May suspend. */
export function useLegacyIntegrationMigrationGate() {
  const { data, isLoading, isError } = useExternalAccounts();
  const canConnectStores = usePermission(Permission.WidgetConfiguration);
  const hasAccessToZideVazOnly = usePermission(Permission.AccessToZideVazOnly);
  const { isDismissed, dismiss } = useLegacyIntegrationMigrationGateStore((state) => state);
  const search = useRouterState(({ location }) => location.search);
  const writeSearchParams = useSearchParamsWriter();
  // A failed request counts as having no legacy stores, even if earlier data is still at hand, so
  // the gate stays hidden.
  const accounts = isError ? [] : selectLegacyStores(data?.accounts ?? []);
  const account = resolveMigrationGate({
    stores: accounts,
    search,
    isDismissed,
    hasAccessToZideVazOnly,
    canConnectStores,
    isDesktopApp: desktopBridge().isEnabled(),
  });

  return {
    isLoading,
    shouldShowGate: account !== undefined,
    account: account ?? null,
    accounts,
    /** Lasts for the window's session, unless the gate is asked for again. */
    dismissGate(): void {
      // Both steps are needed: a request left in the URL would outweigh the dismissal and keep the
      // gate open.
      dismiss();
      writeSearchParams({ [ONBOARDING_MODAL_PARAM]: null, [STORE_ACCOUNT_PARAM]: null });
    },
  };
}

/**
 * Undefined means not known yet, so that a caller can tell loading from a no.
 */
export function useLegacyIntegrationMigrationGateCondition(): boolean | undefined {
  const { isLoading, shouldShowGate } = useLegacyIntegrationMigrationGate();
  return isLoading ? undefined : shouldShowGate;
}
