/*
 * Asks the user to publish a widget tag that is already in their GTM container, then moves on to
 * the check. The tag's address is derived from the website's installation data, and without it the
 * page sends the user back to the GTM setup step. Opening the tag and confirming its publication
 * are independent: each sends its own event, and the confirm button doesn't wait for the tag to be
 * opened.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { Redirect } from "@/routing/Redirect";
import { ExternalStep, InstructionsCard, StepActions } from "../flow/Instructions";
import { useFlowNavigation } from "../flow/use-flow-navigation";
import { useFlowWebsite } from "../flow/use-website-installation-params";
import {
  type StepAnalytics,
  useContinueToCheck,
  WidgetInstallationPageLayout,
} from "../flow/WidgetInstallationPageLayout";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import {
  WidgetInstallationEvent,
  WidgetInstallationPlacement,
  WidgetInstallationSource,
} from "../widget-installation-events";
import { getGtmTagUrl } from "./gtm-tag-url";

/**
 * Shared by the layout, the continue hook and both handlers, so that they all report the same
 * method and placement.
 */
const STEP: StepAnalytics = { method: "gtm", placement: WidgetInstallationPlacement.GTM_TAG_PUBLISH_VIEW };

export default function PublishGtmTagPage() {
  const { uuid, widget_installation } = useFlowWebsite();
  const { pathTo } = useFlowNavigation();
  const analytics = useWidgetInstallationAnalytics();
  const continueToCheck = useContinueToCheck(STEP);
  const [wasTagOpened, setWasTagOpened] = useState(false);
  const tagUrl = getGtmTagUrl(widget_installation);

  function openTag() {
    analytics.trackExternalLink(
      WidgetInstallationEvent.GTM_TAG_PREVIEW_OPENED,
      STEP.placement,
      WidgetInstallationSource.GTM,
    );
    openExternalUrl(tagUrl);
    // Flips the layout's actionTrigger from false to true. Opening the tag again leaves it true,
    // so it changes at most once per mount.
    setWasTagOpened(true);
  }

  function confirm() {
    analytics.trackButton(WidgetInstallationEvent.GTM_TAG_PUBLISHED, STEP.placement, WidgetInstallationSource.GTM);
    continueToCheck();
  }

  // Has to stay below the hooks, since React needs the same hooks on each render. An installation
  // with an account_id but no container_id, for example, has no tag address and ends up here.
  if (!tagUrl) return <Redirect to={pathTo("INSTALL_GTM")} />;
  return (
    <WidgetInstallationPageLayout
      websiteUuid={uuid}
      heading="Publish the widget tag for"
      analytics={STEP}
      actionTrigger={wasTagOpened}
      trackActivity
    >
      <InstructionsCard
        steps={[
          <ExternalStep key="open" label="Open tag in GTM" onOpen={openTag}>
            The widget's tag is ready in the container <b>{widget_installation?.data?.public_id}</b>. Open it for a
            preview.
          </ExternalStep>,
          <>
            Click <b>Submit</b>, then <b>Publish</b>. This also publishes the container's other changes.
          </>,
        ]}
      />
      <StepActions>
        <Button kind="primary" size="lg" onClick={confirm}>
          I've published the tag
        </Button>
      </StepActions>
    </WidgetInstallationPageLayout>
  );
}
