/*
 * Adds the widget to a connected Webflow site and, once that is done, offers to check or preview
 * it. The website's record decides which of the two views appears, so this page keeps no state of
 * its own. Adding doesn't happen here: the button opens the publish dialog with the parameters
 * derived from the record. When the record changes to active, the page switches to the second
 * view.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { getConfig } from "@/foundation/config/config.instance";
import { pathSegment } from "@/foundation/http/join-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { ExternalStep, InstructionsCard, StepActions } from "../flow/Instructions";
import { useFlowNavigation } from "../flow/use-flow-navigation";
import { useFlowWebsite } from "../flow/use-website-installation-params";
import {
  type StepAnalytics,
  useContinueToCheck,
  WidgetInstallationPageLayout,
} from "../flow/WidgetInstallationPageLayout";
import { openHomePage } from "../open-website";
import { usePublishWebsiteModal } from "../use-websites-modal";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import {
  WidgetInstallationEvent as Event,
  WidgetInstallationPlacement as Placement,
  WidgetInstallationSource,
} from "../widget-installation-events";
import { getPublishParams, type PublishWebsiteModalParams } from "./publish-params";
import { RequireConnection } from "./RequireConnection";

const STEP: StepAnalytics = { method: "webflow", placement: Placement.WEBFLOW_SETUP_VIEW };
const SOURCE = WidgetInstallationSource.WEBFLOW;

/**
 * Takes the parameters as a prop because they can be undefined for the page. Here the site's id
 * and the account are known to exist.
 */
function AddWidget({ params }: { params: PublishWebsiteModalParams }) {
  const { exit } = useFlowNavigation();
  const { openPublishWebsiteModal } = usePublishWebsiteModal();
  const { trackButton, trackExternalLink } = useWidgetInstallationAnalytics();

  function openDesigner() {
    trackExternalLink(Event.WEBFLOW_DESIGNER_OPENED, Placement.WEBFLOW_INSTALLATION_INSTRUCTION, SOURCE);
    // The id becomes one segment of the path, so it is encoded and not appended as it is.
    openExternalUrl(getConfig().widgetInstallation.webflowDesignerUrl + pathSegment(params.siteId));
  }

  // Changes nothing on the site yet. The user still has to confirm in the dialog, which stores the
  // status and requests the publication.
  function add() {
    trackButton(Event.WEBFLOW_ADD_WIDGET_CLICKED, Placement.ADD_WIDGET_TO_WEBFLOW_SITE_VIEW, SOURCE);
    openPublishWebsiteModal(params);
  }

  // Leaves the flow without touching the record, so the widget keeps its inactive state and this
  // view appears again on the next visit.
  function addLater() {
    trackButton(Event.WEBFLOW_ADD_LATER_CLICKED, Placement.ADD_WIDGET_TO_WEBFLOW_SITE_VIEW, SOURCE);
    exit();
  }

  return (
    <>
      <InstructionsCard
        steps={[
          <ExternalStep key="review" label="Open Webflow Designer" onOpen={openDesigner}>
            Adding the widget publishes your site. Review any changes that you haven't published yet.
          </ExternalStep>,
          <>
            Click <b>Add widget</b>, and confirm that your site may be published.
          </>,
        ]}
      />
      <StepActions>
        <Button kind="primary" size="lg" onClick={add}>
          Add widget
        </Button>
        <Button kind="plain" size="lg" onClick={addLater}>
          Add later
        </Button>
      </StepActions>
    </>
  );
}

/**
 * The dialog stores the status before Webflow has published, so this view can appear while the
 * live site is still without the widget. That is why the alert speaks of publishing in progress.
 */
function WidgetAdded() {
  const website = useFlowWebsite();
  const { trackExternalLink } = useWidgetInstallationAnalytics();
  const continueToCheck = useContinueToCheck(STEP);

  function preview() {
    trackExternalLink(Event.WEBFLOW_PREVIEW_CLICKED, STEP.placement, SOURCE);
    openHomePage(website);
  }

  return (
    <>
      <Alert kind="success" title="The widget has been added">
        It appears on your site once Webflow has finished publishing.
      </Alert>
      <StepActions>
        <Button kind="primary" size="lg" onClick={continueToCheck}>
          Check connection
        </Button>
        <Button size="lg" icon={OpenInNew} iconPosition="right" onClick={preview}>
          Preview site
        </Button>
      </StepActions>
    </>
  );
}

export default function WebflowInstallationPage() {
  const website = useFlowWebsite();
  const params = getPublishParams(website);
  // The target is the opposite of the current state: a stored "active" gives the target
  // "inactive", which means that the widget is already there. A missing status gives "active", so
  // the user is offered to add it.
  const isAdded = params?.targetStatus === "inactive";
  // The parameters are calculated before the guard has its say, so they may be undefined. The
  // layout then has no content, and without a connected account the guard redirects anyway.
  return (
    <RequireConnection platform="webflow">
      <WidgetInstallationPageLayout
        websiteUuid={website.uuid}
        heading="Add the widget to"
        analytics={STEP}
        actionTrigger={isAdded}
        alertPlacement={Placement.ADD_WIDGET_TO_WEBFLOW_SITE_ALERT}
        trackActivity
      >
        {isAdded ? <WidgetAdded /> : params && <AddWidget params={params} />}
      </WidgetInstallationPageLayout>
    </RequireConnection>
  );
}
