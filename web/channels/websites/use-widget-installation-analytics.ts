/*
 * Turns steps of the widget installation flow into analytics events. Three base functions send
 * button clicks, external links and internal links, and the named functions call them with a fixed
 * action, placement and source, leaving to the caller just what varies. The hook reads the flow
 * source of the surrounding flow and builds the whole set around it, so callers don't pass it
 * themselves.
 */
import { useMemo } from "react";
import { track } from "@/services/analytics/analytics.instance";
import type { EventProperties } from "@/services/analytics/product/tracking-plan-client";
import { WebsiteStatus } from "@/services/websites/websites.types";
import { useWebsiteFlowAnalyticsSource } from "./flow/website-flow-context";
import {
  WidgetInstallationEvent as Event,
  WidgetInstallationPlacement as Placement,
  WidgetInstallationSource as Source,
  WidgetInstallationLink,
} from "./widget-installation-events";

/**
 * Keys must match the caller's string exactly, including its case. A framework without an entry
 * here is silently counted as plain HTML.
 */
const FRAMEWORK_SOURCES: Record<string, Source> = {
  react: Source.MANUAL_SDK_REACT,
  vue: Source.MANUAL_SDK_VUE,
  angular: Source.MANUAL_SDK_ANGULAR,
};

const METHOD_SOURCES: Record<string, Source> = {
  gtm: Source.GTM,
  shopify: Source.SHOPIFY,
  wordpress: Source.WORDPRESS,
  webflow: Source.WEBFLOW,
};

export const sourceForFramework = (framework: string): Source => FRAMEWORK_SOURCES[framework] ?? Source.MANUAL_SDK_HTML;
/**
 * "gtm" gives Source.GTM, while a method absent from the table gives Source.MANUAL, so a new
 * platform needs its own entry to be told apart from manual installation.
 */
export const sourceForMethod = (method: string): Source => METHOD_SOURCES[method] ?? Source.MANUAL;

function createTracking(hostSource: string | undefined) {
  // Without a host source the object is empty, so the flow_source property is left out of the
  // event altogether instead of being sent as undefined.
  const extra: EventProperties = hostSource ? { flow_source: hostSource } : {};
  const trackButton = (action: Event, placement: Placement, source: Source = Source.GENERAL) =>
    track().buttonClicked({ action, placement, source, ...extra });
  const trackExternalLink = (name: Event, placement: Placement, source: Source = Source.GENERAL) =>
    track().externalLinkClicked({ name, placement, source, ...extra });
  // Unlike the two functions above, this one takes no source from the caller and reports the
  // general one.
  const trackInternalLink = (action: Event, placement: Placement, name?: string) =>
    track().internalLinkClicked({ action, name, placement, source: Source.GENERAL, ...extra });

  const picker = Placement.WEBSITES_WIZARD_METHOD_PICKER_VIEW;
  // Works in two stages: the platform fixes its source and both events now, and the returned
  // function picks between them on the click. For GTM, true sends RECOMMENDED_GTM_CHOSEN and false
  // sends GTM_CHOSEN, both from the method picker.
  const methodChosen = (source: Source, recommended: Event, other: Event) => (wasRecommended: boolean) =>
    trackButton(wasRecommended ? recommended : other, picker, source);
  const configuratorOpened = (placement: Placement) =>
    trackExternalLink(Event.REDIRECTED_TO_WIDGET_CONFIGURATOR_PREVIEW, placement);

  return {
    trackButton,
    trackExternalLink,
    trackInternalLink,
    trackNewWebsiteFlowLaunched: () => trackButton(Event.NEW_WEBSITE_CONNECTION_FLOW_LAUNCHED, Placement.WEBSITES_LIST),
    // Only a disconnected website counts as a reconnection; whichever other status is passed is
    // reported as a first connection.
    trackConnectionFlowLaunched: (status: WebsiteStatus) =>
      trackButton(
        status === WebsiteStatus.DISCONNECTED
          ? Event.ADDED_WEBSITE_RECONNECTION_FLOW_LAUNCHED
          : Event.ADDED_WEBSITE_CONNECTION_FLOW_LAUNCHED,
        Placement.WEBSITES_LIST,
      ),
    trackInstallCodeModalOpened: (placement: Placement) => trackButton(Event.INSTALL_CODE_MODAL_OPENED, placement),
    trackGetCodeOpened: (placement: Placement) =>
      trackInternalLink(Event.REDIRECTED_TO_COPY_CODE_VIEW, placement, WidgetInstallationLink.GET_CODE),
    trackWidgetConfiguratorOpened: configuratorOpened,
    trackWidgetConfiguratorOpenedFromBanner: () => configuratorOpened(Placement.WEBSITE_WIDGET_BANNER),
    trackWidgetConfiguratorOpenedFromEmptyState: () => configuratorOpened(Placement.WEBSITE_WIDGET_EMPTY_STATE),
    trackManualInstallationChosen: () => trackButton(Event.MANUAL_INSTALLATION_CHOSEN, picker, Source.MANUAL),
    trackGtmMethodChosen: methodChosen(Source.GTM, Event.RECOMMENDED_GTM_CHOSEN, Event.GTM_CHOSEN),
    trackShopifyMethodChosen: methodChosen(Source.SHOPIFY, Event.RECOMMENDED_SHOPIFY_CHOSEN, Event.SHOPIFY_CHOSEN),
    trackWordPressMethodChosen: methodChosen(
      Source.WORDPRESS,
      Event.RECOMMENDED_WORDPRESS_CHOSEN,
      Event.WORDPRESS_CHOSEN,
    ),
    trackWebflowMethodChosen: methodChosen(Source.WEBFLOW, Event.RECOMMENDED_WEBFLOW_CHOSEN, Event.WEBFLOW_CHOSEN),
    // The placement defaults to the method picker, so other screens that show the guide's link
    // have to pass their own.
    trackMethodWizardStepReadGuideClicked: (method: string, placement: Placement = picker) =>
      trackExternalLink(Event.READ_GUIDE_CLICKED, placement, sourceForMethod(method)),
    trackGtmFormFilled: () => trackButton(Event.ACCOUNT_AND_CONTAINER_SELECTED, Placement.GTM_SETUP_VIEW, Source.GTM),
    trackReadGuideClicked: (framework: string) =>
      trackExternalLink(Event.READ_GUIDE_CLICKED, Placement.INSTALL_CODE_MODAL, sourceForFramework(framework)),
    trackInviteDeveloperModalOpened: (placement: Placement) =>
      trackButton(Event.INVITE_DEVELOPER_MODAL_OPENED, placement),
    trackInviteDeveloperLinkCopied: () => trackButton(Event.INVITE_DEVELOPER_LINK_COPIED, Placement.INSTALL_CODE_MODAL),
    trackInviteDeveloperEmailSent: () => trackButton(Event.INVITE_DEVELOPER_EMAIL_SENT, Placement.INSTALL_CODE_MODAL),
  };
}

export function useWidgetInstallationAnalytics() {
  const hostSource = useWebsiteFlowAnalyticsSource();
  // The functions keep their identity until the host source changes, so they can stand in effect
  // dependencies without running the effect again on each render.
  return useMemo(() => createTracking(hostSource), [hostSource]);
}
