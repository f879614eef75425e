/*
 * Takes an account id from the URL, finds the website that belongs to it and hands both to the
 * step for the website's platform, or explains why that can't be done. The website supplies the
 * uuid, hostname and platform, the account only the names. The checks run from a missing id
 * through loading and failure to a missing website and an unsupported platform, so that each can
 * rely on those before it. A step's code is loaded on demand, behind the same loading view as the
 * requests.
 */
import { type ComponentType, type ReactNode, Suspense } from "react";
import { useNavigate } from "react-router";
import { Loader } from "@/design-system/loader/Loader";
import { StepFrame } from "@/design-system/steps/StepFrame";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import { useExternalAccounts } from "@/services/store-orders/external-accounts.get";
import { useWebsitesPage } from "@/services/websites/websites.list";
import type { WidgetInstallationPlatform } from "@/services/websites/websites.types";
import { getPreviewBackground } from "../../setup/preview/preview-background";
import { MigrationScreen } from "./MigrationScreen";
import { useReconnectedAccountId } from "./widget-reconnect-request";

/** The website whose widget has to be added again. */
export interface ReconnectedWebsite {
  uuid: string;
  hostname: string;
  /**
   * Blank when the account's details are not available; the Shopify step then names the store
   * after its hostname.
   */
  businessName: string;
  platform: WidgetInstallationPlatform;
  /** The application that connects the website. */
  platformAppName?: string;
}

/**
 * A platform without an entry ends in the UnsupportedPlatform view. The components are made once,
 * outside any render, because one made while rendering would be a new type each time and would be
 * mounted afresh.
 */
const STEPS: Partial<Record<WidgetInstallationPlatform, ComponentType<{ website: ReconnectedWebsite }>>> = {
  shopify: lazyWhenOnline(async () => (await import("./ShopifyWidgetReconnectStep")).ShopifyWidgetReconnectStep),
};

const ERROR_TEXTS = {
  RequestFailed: {
    title: "Couldn't load your store",
    description: "Your new app is installed. Try again to add the widget.",
  },
  MissingAccount: {
    title: "We don't know which store to set up",
    description: "Choose it in the widget settings to add the widget.",
  },
  WebsiteNotFound: {
    title: "We couldn't find your store",
    description: "Add it in the widget settings, then add the widget.",
  },
  UnsupportedPlatform: {
    title: "This website has its own way to add the widget",
    description: "You find the instructions in the widget settings.",
  },
};
/**
 * Derived from the texts, so that no reason can be used without a title and a description.
 */
type WidgetReconnectError = keyof typeof ERROR_TEXTS;

/**
 * MigrationScreen requires a background but uses it only beside a panel, so none is visible here.
 */
const Plain = ({ children }: { children: ReactNode }) => (
  <MigrationScreen panelBackground={useThemedAsset(getPreviewBackground())}>{children}</MigrationScreen>
);

const Loading = () => (
  <Plain>
    <Loader size="xl" label="Loading your store…" />
  </Plain>
);

/**
 * A retry takes the primary place and moves the settings to the secondary one. Without a retry the
 * settings are the only action.
 */
function ErrorView({ reason, onRetry }: { reason: WidgetReconnectError; onRetry?: () => void }) {
  const navigate = useNavigate();
  const openSettings = { children: "Open widget settings", onClick: () => void navigate(SettingsPaths.WEBSITES) };
  return (
    <Plain>
      <StepFrame
        titleAs="h2"
        {...ERROR_TEXTS[reason]}
        primaryButton={onRetry ? { children: "Try again", onClick: onRetry } : openSettings}
        secondaryButton={onRetry && openSettings}
      />
    </Plain>
  );
}

/** Leads the owner from the new Shopify app to a widget that customers can use. */
export function WidgetReconnectScreen() {
  const accountId = useReconnectedAccountId();
  // Hooks have to run in the same order on each render, so this one stands before the early
  // returns and is switched off while there is no id.
  const page = useWebsitesPage(undefined, { external_account_id: accountId ?? "" }, { enabled: Boolean(accountId) });
  const accounts = useExternalAccounts();
  if (!accountId) return <ErrorView reason="MissingAccount" />;
  // Waits for the accounts too, or the store would first appear under its hostname and then change
  // its name.
  if (page.isLoading || accounts.isLoading) return <Loading />;
  // Only the websites are indispensable, so a failure of the accounts request doesn't stop the
  // owner here.
  if (page.isError) return <ErrorView reason="RequestFailed" onRetry={() => void page.refetch()} />;

  // Only the first website is used, even if the account has several.
  const website = page.data?.websites.results[0];
  if (!website) return <ErrorView reason="WebsiteNotFound" />;
  const platform = website.widget_installation?.platform;
  // A website without installation details has no platform, and ends in the same view as one whose
  // platform has no entry.
  const Step = platform && STEPS[platform];
  if (!Step) return <ErrorView reason="UnsupportedPlatform" />;

  // The widget can be added without the account's details too.
  const account = accounts.data?.accounts.find(({ uuid }) => uuid === accountId);
  const { uuid, hostname } = website;
  return (
    <Suspense fallback={<Loading />}>
      <Step
        website={{
          uuid,
          hostname,
          businessName: account?.name ?? "",
          platform,
          platformAppName: account?.platform_app_name,
        }}
      />
    </Suspense>
  );
}
