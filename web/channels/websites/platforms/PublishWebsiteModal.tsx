/*
 * Lets the user confirm that a Webflow site be published, which carries a new widget status to the
 * live pages. The site's last publication is read first, and from it comes the countdown that
 * holds the button back. On confirmation the status is stored, the publication is requested, and a
 * poll then watches for the new publication time. The poll isn't awaited, so the dialog can close
 * while it is still running, and its result arrives as a toast.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Modal } from "@/design-system/modal/Modal";
import { ModalActionContent } from "@/design-system/modal/ModalActionContent";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { MS_PER_MINUTE, MS_PER_SECOND } from "@/foundation/format/milliseconds";
import { logError } from "@/foundation/observability/log-error";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useInterval } from "@/foundation/react/use-interval";
import { Rocket } from "@/icons/lib/Rocket";
import { usePublishWebflowSite, useWebflowSite, webflowSiteQuery } from "@/services/websites/webflow";
import { useCreateWebsiteScript } from "@/services/websites/websites.create";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import {
  WidgetInstallationEvent,
  WidgetInstallationPlacement,
  WidgetInstallationSource,
} from "../widget-installation-events";
import { type PublishWebsiteModalParams, toOppositeStatus } from "./publish-params";
import { useWebflowPublishPoll } from "./use-webflow-publish-poll";

const TITLE = "Publish website to apply changes";
const COOLDOWN = MS_PER_MINUTE;

/** The seconds until Webflow accepts another publication. */
function useCooldown(lastPublished: string | null | undefined): number {
  const [, setTick] = useState(0);
  // A site published 20 seconds ago has 40,000 ms left. The upper bound matters when the local
  // clock runs behind: a publication that seems to lie in the future still gives no more than a
  // minute. A site without a publication gets 0.
  const remaining = lastPublished ? Math.min(COOLDOWN, Date.parse(lastPublished) + COOLDOWN - Date.now()) : 0;
  // The tick's value is never read. Setting it renders the component again, and that recalculates
  // the remaining time from the clock, so a late tick can't make the countdown drift.
  useInterval(() => setTick((tick) => tick + 1), remaining > 0 ? MS_PER_SECOND : null);
  return Math.max(0, Math.ceil(remaining / MS_PER_SECOND));
}

export function PublishWebsiteModal({ params, onClose }: { params: PublishWebsiteModalParams; onClose: () => void }) {
  const { websiteUuid, siteId, eamUuid, targetStatus } = params;
  // Data from an earlier visit may predate the latest publication, so it is fetched again on each
  // mount, even while it still counts as fresh.
  const { data: site, isFetching } = useWebflowSite(siteId, eamUuid, { refetchOnMount: "always" });
  const { mutateAsync: updateWebsite } = useCreateWebsiteScript(websiteUuid);
  const { mutateAsync: publishSite } = usePublishWebflowSite();
  const { poll } = useWebflowPublishPoll(params);
  const { trackButton } = useWidgetInstallationAnalytics();
  const { run, isPending } = useAsyncAction();
  const cooldown = useCooldown(site?.lastPublished);

  const setStatus = (status: typeof targetStatus) =>
    updateWebsite({ websiteUuid, data: { platform: "webflow", external_account_uuid: eamUuid, settings: { status } } });

  // The order matters. A failed read of the site rejects before anything is written, and the
  // status is stored before the publication is requested.
  async function applyChanges() {
    // The poll needs the previous publication. If the site failed to load, it would take that one for the new one.
    const { lastPublished } = await queryClient().fetchQuery(webflowSiteQuery(siteId, eamUuid));
    await setStatus(targetStatus);
    try {
      await publishSite({ siteId, externalAccountId: eamUuid });
    } catch (error) {
      // The website's record must not claim a state that the live site doesn't have.
      await setStatus(toOppositeStatus(targetStatus)).catch((cause) =>
        logError("Failed to restore the widget's status:", cause),
      );
      // Thrown again so that the caller sees the failed publication. An error while restoring the
      // status is merely logged and doesn't replace this one.
      throw error;
    }
    showToast({ kind: "info", content: "Webflow started publishing your site" });
    // When the poll gives up or a later one ends it, it resolves to false and no second toast
    // appears.
    void poll(lastPublished).then((isLive) => {
      if (isLive) showToast({ kind: "success", content: "Your changes are live on Webflow." });
    });
  }

  async function publish() {
    const { WEBFLOW_PUBLISH_WEBSITE_CLICKED } = WidgetInstallationEvent;
    trackButton(
      WEBFLOW_PUBLISH_WEBSITE_CLICKED,
      WidgetInstallationPlacement.WEBFLOW_SETUP_VIEW,
      WidgetInstallationSource.WEBFLOW,
    );
    const handleError = () => {
      onClose();
      return false;
    };
    if (await run(applyChanges, { errorMessage: "Webflow couldn’t publish your site. Try again.", handleError }))
      onClose();
  }

  // The countdown waits until the refetch is over, because older data could give a wrong number.
  // Until then the normal button is shown disabled. A running publication takes precedence over
  // both and shows the loading state.
  const publishButton =
    cooldown > 0 && !isFetching && !isPending ? (
      <Button
        kind="primary"
        size="lg"
        disabled
        tooltipContent="You can publish once every 60 seconds."
        tooltipProps={{ placement: "top" }}
      >
        Publish in {cooldown}s
      </Button>
    ) : (
      <Button kind="primary" size="lg" disabled={isFetching && !isPending} loading={isPending} onClick={publish}>
        Publish website
      </Button>
    );
  // While the publication is being requested, the dialog has no close handler and Cancel is
  // disabled.
  return (
    <ModalPortal>
      <Modal size="small" aria-label={TITLE} onClose={isPending ? undefined : onClose}>
        <ModalActionContent
          title={TITLE}
          icon={<Icon source={Rocket} size="xxlarge" color={DesignToken.ContentBasicDisabled} />}
          actions={
            <>
              <Button size="lg" disabled={isPending} onClick={() => onClose()}>
                Cancel
              </Button>
              {publishButton}
            </>
          }
        >
          It usually takes a minute or two — your site will update automatically once done.
        </ModalActionContent>
      </Modal>
    </ModalPortal>
  );
}
