/*
 * Asks the user to connect a Shopify store to the new app. Installing starts the OAuth flow for
 * the chosen store, with a return path into the inbox that carries the store's id. A refusal comes
 * back in the URL, is shown as a toast and is then cleared from there. Postponing takes two steps:
 * the button opens `LaterDialog`, and only leaving through that dialog calls `onDismiss`.
 */
import { useEffect, useState } from "react";
import { Picker } from "@/design-system/picker/Picker";
import { StepFrame } from "@/design-system/steps/StepFrame";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { AppPaths } from "@/foundation/paths/location-paths";
import {
  isOnboardingModalRequested,
  MIGRATION_GATE_MODAL,
  ONBOARDING_MODAL_PARAM,
  STORE_ACCOUNT_PARAM,
} from "@/foundation/paths/onboarding-paths";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { useRouterState } from "@/routing/use-router-state";
import { track } from "@/services/analytics/analytics.instance";
import type { LegacyStoreAccount } from "@/services/store-orders/legacy-stores";
import { initOauth } from "@/services/websites/oauth";
import { OauthProvider } from "@/services/websites/oauth.constants";
import { getPreviewBackground } from "../../setup/preview/preview-background";
import { LaterDialog } from "./LaterDialog";
import { MigrationScreen } from "./MigrationScreen";
import { MigrationSteps } from "./MigrationSteps";
import { InstallAppAnimation } from "./migration-animations";

/**
 * Used for both failures: when the flow can't be started, and when the user returns with a
 * refusal.
 */
const CONNECTION_FAILED = "Couldn't connect your account. Try again.";
const PLACEMENT = "shopify_migration_gate";

/**
 * The consent page adds the id of the new connection, which opens the next step of the migration. Without one, this
 * screen opens again.
 */
const getReturnPath = (id: string) =>
  `${AppPaths.inbox.base}?${new URLSearchParams({ [ONBOARDING_MODAL_PARAM]: MIGRATION_GATE_MODAL, [STORE_ACCOUNT_PARAM]: id })}`;

/** The consent page reports a refusal in the URL. */
function useReportRefusedConsent(): void {
  const pathname = useRouterState(({ location }) => location.pathname);
  // An `error` parameter counts only if the URL also requests an onboarding modal, as the return
  // path does, so errors meant for other pages aren't reported here. The selector gives a boolean,
  // which keeps other changes of the search from running the effects again.
  const hasError = useRouterState(
    ({ location: { search } }) => isOnboardingModalRequested(search) && new URLSearchParams(search).has("error"),
  );
  const writeSearchParams = useSearchParamsWriter();
  // Separate from the effect that clears the parameter, because that one also runs when the path
  // changes. In a single effect, a redirect could show the same toast twice.
  useEffect(() => {
    if (hasError) showToast({ kind: "error", content: CONNECTION_FAILED });
  }, [hasError]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a redirect on the way may have undone the change.
  useEffect(() => {
    // Once the parameter is gone, `hasError` is false again, so a second refusal can raise a new
    // toast.
    if (hasError) writeSearchParams({ error: null });
  }, [hasError, pathname, writeSearchParams]);
}

interface MigrationGateScreenProps {
  accounts: readonly LegacyStoreAccount[];
  /**
   * The store that is selected at first, and the fallback when the chosen one can't be found.
   */
  account: LegacyStoreAccount;
  onDismiss: () => void;
}

export function MigrationGateScreen({ accounts, account, onDismiss }: MigrationGateScreenProps) {
  // `useState` reads this on the first render only, so a later change of `account` doesn't
  // override what the user has picked.
  const [hostname, setHostname] = useState(account.hostname);
  const [isPostponing, setIsPostponing] = useState(false);
  const { run, isPending } = useAsyncAction();
  const panelBackground = useThemedAsset(getPreviewBackground());
  // Looked up on each render, so new data in `accounts` shows up here. If the chosen hostname has
  // dropped out of the list, `account` steps in, and there is always a store to install for.
  const store = accounts.find((other) => other.hostname === hostname) ?? account;
  // The hostname is the key as well as the visible name. The picker hands this key back, so
  // hostnames have to be unique among the accounts.
  const options = accounts.map((other) => ({ key: other.hostname, name: other.hostname, icon: ShopifyColored }));
  useMountEffect(() => track().migrationScreenDisplayed({ placement: PLACEMENT }));
  useReportRefusedConsent();

  function install(): void {
    // The dialog's action runs this function too, so the dialog has to be closed here; from the
    // main button the value is already false.
    setIsPostponing(false);
    track().buttonClicked({ action: "install_shopify_app", placement: PLACEMENT });
    const start = { platform: OauthProvider.SHOPIFY, hostname: store.hostname, isMigrated: true };
    // The hostname tells the flow which shop to connect, and the id goes into the return path.
    // Both come from `store`, so they can't point to different accounts.
    void run(() => initOauth({ ...start, returnPath: getReturnPath(store.id) }), {
      errorMessage: CONNECTION_FAILED,
    });
  }

  function postpone(): void {
    // Reported on opening the dialog, so the click counts even if the user then changes their mind
    // and installs.
    track().buttonClicked({ action: "do_it_later", placement: PLACEMENT });
    setIsPostponing(true);
  }

  return (
    <MigrationScreen panelBackground={panelBackground} panel={<InstallAppAnimation />}>
      <StepFrame
        titleAs="h2"
        title="Install new Shopify app"
        description="Connecting to the new app keeps all sales features working in Ruxo."
        primaryButton={{
          children: "Install Shopify app",
          type: "button",
          icon: OpenInNew,
          iconPosition: "right",
          loading: isPending,
          onClick: install,
        }}
        secondaryButton={{ children: "I'll do it later", onClick: postpone }}
      >
        {accounts.length > 1 ? (
          <>
            <Picker
              labelText="Shopify store"
              size="large"
              searchMode="never"
              hideClearButton
              required
              listFullWidth
              options={options}
              selected={options.filter(({ key }) => key === store.hostname)}
              onSelect={(selected) => setHostname(selected?.[0]?.key ?? account.hostname)}
            />
            <MigrationSteps />
          </>
        ) : (
          <MigrationSteps storeName={store.business_name} storeUrl={store.hostname} />
        )}
      </StepFrame>
      {isPostponing && (
        <LaterDialog
          title="Install the app later?"
          actionLabel="Install Shopify app"
          onAction={install}
          onLeave={onDismiss}
          onClose={() => setIsPostponing(false)}
        >
          Until then, your teammates and AI Agent don't see orders and products from {store.hostname}.
        </LaterDialog>
      )}
    </MigrationScreen>
  );
}
