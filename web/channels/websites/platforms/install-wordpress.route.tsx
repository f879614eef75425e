/*
 * Explains how to install the WordPress plugin, either by searching for it in the dashboard or by
 * uploading its file. The chosen tab decides both the steps shown and the dashboard page that
 * opens. Opening the dashboard marks the user as having acted, and the layout receives that as its
 * action trigger. No account is connected in this flow, so the page has no connection guard.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { ExternalStep, InstructionsCard, StepActions } from "../flow/Instructions";
import { useFlowWebsite } from "../flow/use-website-installation-params";
import {
  type StepAnalytics,
  useContinueToCheck,
  WidgetInstallationPageLayout,
} from "../flow/WidgetInstallationPageLayout";
import { openWebsite } from "../open-website";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import {
  WidgetInstallationEvent,
  WidgetInstallationPlacement,
  WidgetInstallationSource,
} from "../widget-installation-events";

const STEP: StepAnalytics = { method: "wordpress", placement: WidgetInstallationPlacement.WORDPRESS_SETUP_VIEW };
/**
 * Events inside the instructions use this placement, while the step as a whole reports the one in
 * STEP.
 */
const INSTRUCTIONS = WidgetInstallationPlacement.WORDPRESS_INSTALLATION_INSTRUCTION;
const SOURCE = WidgetInstallationSource.WORDPRESS;

/**
 * The code below compares with "manual" alone and treats any other id as the automatic way. A
 * third tab would therefore need its own branch in the event, the address and the steps.
 */
const TABS = [
  { id: "automatic", label: "From your dashboard" },
  { id: "manual", label: "Upload the plugin" },
];

export default function WordPressInstallationPage() {
  const { uuid, hostname } = useFlowWebsite();
  const analytics = useWidgetInstallationAnalytics();
  const continueToCheck = useContinueToCheck(STEP);
  const [tab, setTab] = useState("automatic");
  const [hasActed, setHasActed] = useState(false);

  // The event is sent on every click that the control reports, without a comparison with the
  // current tab.
  function selectTab(id: string) {
    const { WORDPRESS_MANUAL_TAB, WORDPRESS_AUTOMATIC_TAB } = WidgetInstallationEvent;
    analytics.trackButton(id === "manual" ? WORDPRESS_MANUAL_TAB : WORDPRESS_AUTOMATIC_TAB, INSTRUCTIONS, SOURCE);
    setTab(id);
  }

  // Downloading the plugin is just preparation, so this doesn't set hasActed. Opening the
  // dashboard does.
  function openPluginPage() {
    analytics.trackExternalLink(WidgetInstallationEvent.WORDPRESS_PLUGIN_PAGE_OPENED, INSTRUCTIONS, SOURCE);
    openExternalUrl(getConfig().widgetInstallation.wordpressPluginUrl);
  }

  // Both tabs open the same admin page with a different query: "tab=upload" shows the upload form,
  // and the other one starts a search for the plugin. The address is built from the website's own
  // hostname.
  function openDashboard() {
    analytics.trackExternalLink(WidgetInstallationEvent.USER_WEBSITE_OPENED_IN_NEW_TAB, INSTRUCTIONS, SOURCE);
    openWebsite(
      `https://${hostname}/wp-admin/plugin-install.php?${tab === "manual" ? "tab=upload" : "s=ruxo-app&tab=search"}`,
    );
    setHasActed(true);
  }

  // These are the steps that differ. Two common ones are appended below, so the manual tab shows
  // four steps and the automatic tab three. The elements sit in an array, hence their keys.
  const steps =
    tab === "manual"
      ? [
          <ExternalStep key="download" label="Open plugin page" onOpen={openPluginPage}>
            Download the Ruxo App plugin from the WordPress plugin directory.
          </ExternalStep>,
          <ExternalStep key="upload" label="Open WordPress" onOpen={openDashboard}>
            In your dashboard, upload the file under <b>Plugins → Add New</b>.
          </ExternalStep>,
        ]
      : [
          <ExternalStep key="search" label="Open WordPress" onOpen={openDashboard}>
            In your dashboard, search for <b>Ruxo App</b> under <b>Plugins → Add New</b>.
          </ExternalStep>,
        ];

  return (
    <WidgetInstallationPageLayout
      websiteUuid={uuid}
      heading="Add the widget to"
      analytics={STEP}
      actionTrigger={hasActed}
      trackActivity
    >
      <SegmentedControl
        aria-label="How to install the plugin"
        size="lg"
        fullWidth
        buttons={TABS}
        currentId={tab}
        onButtonClick={selectTab}
      />
      <InstructionsCard
        steps={[...steps, "Install and activate the plugin.", "Sign in to the plugin with your Ruxo App account."]}
      />
      <StepActions>
        <Button kind="primary" size="lg" onClick={continueToCheck}>
          I've activated the plugin
        </Button>
      </StepActions>
    </WidgetInstallationPageLayout>
  );
}
