/*
 * Asks the owner to turn on the widget in Shopify's theme editor, and leads them to the inbox once
 * useWidgetActivity reports a connection. Opening the editor sets wasEditorOpened, which triggers
 * the alert with its continue action and arms the effect that finishes without a click. Both ways
 * run finish when the widget is connected; continuing without a connection goes to the status
 * check instead. Putting the step off has to be confirmed in LaterDialog, which offers adding the
 * widget once more.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useNavigate } from "react-router";
import { ContinueToNextStepAlert } from "@/channels/websites/flow/ContinueToNextStepAlert";
import { useWidgetActivity } from "@/channels/websites/flow/use-widget-activity";
import { buildWebsiteFlowRoutes } from "@/channels/websites/flow/website-flow-context";
import { openWebsite } from "@/channels/websites/open-website";
import { shopifyThemeEditorUrl } from "@/channels/websites/platforms/use-shopify-installation";
import { StepFrame } from "@/design-system/steps/StepFrame";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { track } from "@/services/analytics/analytics.instance";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { getPreviewBackground } from "../../setup/preview/preview-background";
import { LaterDialog } from "./LaterDialog";
import { MigrationScreen } from "./MigrationScreen";
import { MigrationSteps } from "./MigrationSteps";
import { AddWidgetAnimation } from "./migration-animations";
import type { ReconnectedWebsite } from "./WidgetReconnectScreen";

const PLACEMENT = "shopify_widget_reconnect";
const { CHECK_STATUS } = buildWebsiteFlowRoutes(SettingsPaths.WEBSITES, SettingsPaths.WEBSITES);

const trackClick = (action: string) => track().buttonClicked({ action, placement: PLACEMENT });

/** What to call the store: by its own name, or else by its address. */
export const getStoreName = ({ businessName, hostname }: Pick<ReconnectedWebsite, "businessName" | "hostname">) =>
  businessName.trim() || hostname.split(".")[0] || hostname;

export function ShopifyWidgetReconnectStep({ website }: { website: ReconnectedWebsite }) {
  const { uuid, hostname, platformAppName } = website;
  // Stays true after the first opening. It keeps a widget that is already connected on arrival
  // from sending the owner away before they have done anything.
  const [wasEditorOpened, setWasEditorOpened] = useState(false);
  const [isPostponing, setIsPostponing] = useState(false);
  const isConnected = useWidgetActivity(uuid);
  const markMigratedFromQTRO = useOnboardingModalsStore((state) => state.markMigratedFromQTRO);
  const navigate = useNavigate();
  const panelBackground = useThemedAsset(getPreviewBackground());

  // The migration is marked before the navigation starts, so that the call has been made by the
  // time the inbox renders.
  function finish(): void {
    markMigratedFromQTRO();
    void navigate(AppPaths.inbox.base);
  }

  // finish is a new function on each render. As a dependency of the effect it would run the effect
  // again, and finish again, on each render while both conditions hold; the effect event calls the
  // latest finish without being a dependency.
  const finishByItself = useEffectEvent(finish);
  useEffect(() => {
    if (isConnected && wasEditorOpened) finishByItself();
  }, [isConnected, wasEditorOpened]);

  // Serves the main button and the dialog alike, so it also closes the dialog, which changes
  // nothing when that isn't open.
  function addWidget(): void {
    trackClick("add_widget");
    setIsPostponing(false);
    openWebsite(shopifyThemeEditorUrl(hostname, platformAppName));
    setWasEditorOpened(true);
  }

  // The owner may continue before the connection is noticed. The status check then takes over with
  // the website's uuid in its query, and the migration isn't marked here.
  function goOn(): void {
    trackClick("continue");
    if (isConnected) finish();
    else void navigate(`${CHECK_STATUS}?${new URLSearchParams({ uuid })}`);
  }

  // Unlike finish, this leaves the migration unmarked. It is handed only to the dialog, so the
  // first press on the later button just asks.
  function leave(): void {
    trackClick("maybe_later");
    void navigate(SettingsPaths.WEBSITES);
  }

  // The statuses below are fixed: the second step stays "current" until the screen is left, even
  // once the widget is connected.
  return (
    <MigrationScreen panelBackground={panelBackground} panel={<AddWidgetAnimation />}>
      <StepFrame
        titleAs="h2"
        title="Your customers can’t start a chat"
        description="The new app was installed, but the widget hasn’t been added."
        primaryButton={{
          children: "Add widget",
          kind: wasEditorOpened ? "secondary" : "primary",
          type: "button",
          icon: OpenInNew,
          iconPosition: "right",
          onClick: addWidget,
        }}
        secondaryButton={{ children: "I’ll do it later", onClick: () => setIsPostponing(true) }}
      >
        <MigrationSteps
          storeName={getStoreName(website)}
          storeUrl={hostname}
          stepStatuses={{ "install-app": "completed", "add-widget": "current" }}
        />
      </StepFrame>
      <ContinueToNextStepAlert
        message="Widget turned on in Shopify? Go to Ruxo to continue."
        actionTrigger={wasEditorOpened}
        onContinueClick={goOn}
      />
      {isPostponing && (
        <LaterDialog
          title="Add the widget later?"
          actionLabel="Add widget"
          onAction={addWidget}
          onLeave={leave}
          onClose={() => setIsPostponing(false)}
        >
          Until then, customers can't write to you from {hostname}.
        </LaterDialog>
      )}
    </MigrationScreen>
  );
}
