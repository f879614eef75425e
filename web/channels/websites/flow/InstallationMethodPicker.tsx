/*
 * Lets the user choose how to install the widget and starts the chosen method. The choice is
 * derived on each render from the user's pick, the recommendation in the URL and the screen width,
 * and it drives the button's label, icon and action as well as the help below. Manual and
 * WordPress lead to a further step of the flow, while the other three go through
 * usePlatformConnection. A failed connection shows up as the error parameter of the URL.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Picker } from "@/design-system/picker/Picker";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { inviteTeammates } from "@/routing/team/invite-teammates";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { InvitationSource } from "@/stores/admin";
import { getGuideUrl, INSTALLATION_METHODS, type InstallationMethod } from "../installation-methods";
import { CONNECTION_FAILED, usePlatformConnection } from "../platforms/use-platform-connection";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Flow.module.css";
import { useFlowNavigation } from "./use-flow-navigation";
import { useFlowWebsite, useWebsiteInstallationParams } from "./use-website-installation-params";

type Method = Exclude<InstallationMethod, "not-selected">;

/**
 * Sets the order in the list and is also the test of which recommendations are accepted.
 */
const METHODS: Method[] = ["manual", "gtm", "shopify", "wordpress", "webflow"];

const SUBMIT_LABELS: Record<Method, string> = {
  manual: "Continue",
  gtm: "Connect",
  shopify: "Connect",
  wordpress: "Add to WordPress",
  webflow: "Add to Webflow",
};

/**
 * The same body is used in the list and for the selected item, so the pill and the note stay
 * visible once the list is closed.
 */
function toOption(method: Method, isRecommended: boolean, note?: string): PickerOption {
  const { label, icon } = INSTALLATION_METHODS[method];
  const body = (
    <span className={styles.option}>
      <Icon source={icon} />
      {label} {isRecommended && <Pill size="sm" kind="success" value="Recommended" />}
      {note && (
        <Text size="sm" className={styles.quiet}>
          {note}
        </Text>
      )}
    </span>
  );
  return { key: method, name: label, customElement: { listItemBody: body, selectedItemBody: body } };
}

function PickerHelp({ method }: { method: Method }) {
  const canInvite = useCanInviteTeammates();
  const analytics = useWidgetInstallationAnalytics();
  const guideUrl = getGuideUrl(method);
  // With neither an invitation nor a guide to offer, the "Need help?" line would stand alone, so
  // the whole row goes.
  if (!canInvite && !guideUrl) return null;

  function invite() {
    inviteTeammates({
      source: InvitationSource.WebsiteInstallationSelectMethod,
      placement: WidgetInstallationPlacement.WEBSITES_WIZARD_METHOD_PICKER_VIEW,
      installationMethod: method,
    });
  }

  function readGuide() {
    analytics.trackMethodWizardStepReadGuideClicked(method);
    openExternalUrl(guideUrl);
  }

  return (
    <div className={styles.row}>
      <Text className={styles.quiet}>Need help?</Text>
      {canInvite && (
        <Button kind="link" onClick={invite}>
          Invite teammate
        </Button>
      )}
      {guideUrl && (
        <Button kind="link" onClick={readGuide}>
          Read guide
        </Button>
      )}
    </div>
  );
}

export function InstallationMethodPicker() {
  const website = useFlowWebsite();
  const { recommendedMethod, error } = useWebsiteInstallationParams();
  const isNarrow = useMediaQuery("(max-width: 600px)");
  const { goTo } = useFlowNavigation();
  const { connect, isConnecting, awaitedPlatform } = usePlatformConnection(website);
  const analytics = useWidgetInstallationAnalytics();
  // Stays undefined until the user picks something, so a recommendation or a change of screen
  // width can still decide the method.
  const [chosen, setChosen] = useState<Method>();
  // Pasting code into a website is no job for a phone, so there the first platform is offered instead.
  const fallback: Method = isNarrow ? "gtm" : "manual";
  // The user's pick wins, then a recommendation found in METHODS, then the fallback. With
  // "shopify" recommended and nothing picked this gives shopify; with no usable recommendation it
  // gives gtm on a 500px screen and manual on a 1200px one.
  const method = chosen ?? METHODS.find((candidate) => candidate === recommendedMethod) ?? fallback;
  const isRecommended = method === recommendedMethod;
  // Tied to the method on show: picking another one while a connection is awaited hides the
  // waiting text and makes the button primary again.
  const isWaitingForBrowser = method === awaitedPlatform;

  // Shown only while another method is selected, so a user who has settled on manual isn't told
  // again.
  const manualNote = isNarrow && method !== "manual" ? "Easier on a computer" : undefined;
  const options = METHODS.map((key) =>
    toOption(key, key === recommendedMethod, key === "manual" ? manualNote : undefined),
  );

  // One action for each method, and the Record type makes a new method fail to compile until it
  // has one. Each action reports the choice first, before the user is taken elsewhere.
  const actions: Record<Method, () => void> = {
    manual() {
      analytics.trackManualInstallationChosen();
      goTo("INSTALL_CODE");
    },
    gtm() {
      analytics.trackGtmMethodChosen(isRecommended);
      connect("gtm");
    },
    shopify() {
      analytics.trackShopifyMethodChosen(isRecommended);
      // Shopify is the one connection that is also given the website's hostname.
      connect("shopify", website.hostname);
    },
    wordpress() {
      analytics.trackWordPressMethodChosen(isRecommended);
      // The plugin's page opens outside the app while the flow moves on to the instructions for
      // it.
      openExternalUrl(getConfig().widgetInstallation.wordpressPluginUrl);
      goTo("INSTALL_WORDPRESS");
    },
    webflow() {
      analytics.trackWebflowMethodChosen(isRecommended);
      connect("webflow");
    },
  };
  // Decides the button's icon. Manual stays in the flow, and Google Tag Manager leaves it only in
  // the desktop app; Shopify, WordPress and Webflow show the icon everywhere.
  const opensElsewhere = method === "gtm" ? desktopBridge().isEnabled() : method !== "manual";

  return (
    <>
      <div className={styles.stack}>
        {error && (
          <Alert kind="error" variant="inline">
            {CONNECTION_FAILED}
          </Alert>
        )}
        <Picker
          id="widget-installation-method-picker"
          ariaLabel="Installation method"
          size="large"
          options={options}
          selected={options.filter(({ key }) => key === method)}
          onSelect={(selection) => setChosen(METHODS.find((key) => key === selection?.[0]?.key))}
          searchMode="never"
          listFullWidth
          hideClearButton
        />
        <Button
          kind={isWaitingForBrowser ? "secondary" : "primary"}
          size="lg"
          fullWidth
          icon={opensElsewhere ? OpenInNew : null}
          iconPosition="right"
          loading={isConnecting}
          onClick={actions[method]}
        >
          {SUBMIT_LABELS[method]}
        </Button>
      </div>
      {isWaitingForBrowser && (
        <Text role="status" className={styles.quiet}>
          Allow the connection in your browser, then come back here.
        </Text>
      )}
      <PickerHelp method={method} />
    </>
  );
}
