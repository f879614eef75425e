/*
 * Puts the Google Tag Manager setup form into the shared page layout for the website that the
 * installation flow is about. The same uuid goes to the layout and to the form, and both render
 * inside the connection guard for "gtm".
 */
import { useFlowWebsite } from "../flow/use-website-installation-params";
import { WidgetInstallationPageLayout } from "../flow/WidgetInstallationPageLayout";
import { RequireConnection } from "../platforms/RequireConnection";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { GtmInstallationForm } from "./GtmInstallationForm";

export default function GtmInstallationPage() {
  const { uuid } = useFlowWebsite();
  return (
    <RequireConnection platform="gtm">
      <WidgetInstallationPageLayout
        websiteUuid={uuid}
        heading="Add the widget to"
        analytics={{ method: "gtm", placement: WidgetInstallationPlacement.GTM_SETUP_VIEW }}
        trackActivity
        hideGuide
      >
        <GtmInstallationForm websiteUuid={uuid} />
      </WidgetInstallationPageLayout>
    </RequireConnection>
  );
}
