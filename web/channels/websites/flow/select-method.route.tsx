/*
 * Lets the user pick an installation method for the website, inside the common step layout. No
 * method is known yet, so events carry NOT_SELECTED. The null skeleton keeps the frame empty
 * during loading, and without trackActivity the layout neither polls nor redirects to the success
 * page.
 */
import { InstallationMethod } from "../installation-methods";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { InstallationMethodPicker } from "./InstallationMethodPicker";
import { useWebsiteInstallationParams } from "./use-website-installation-params";
import { WidgetInstallationPageLayout } from "./WidgetInstallationPageLayout";

export default function SelectMethodPage() {
  const { websiteUuid, isAddingNewWebsite } = useWebsiteInstallationParams();
  return (
    <WidgetInstallationPageLayout
      websiteUuid={websiteUuid}
      heading="Select how to connect the widget to"
      analytics={{
        method: InstallationMethod.NOT_SELECTED,
        placement: WidgetInstallationPlacement.WEBSITES_WIZARD_METHOD_PICKER_VIEW,
      }}
      isAddingNewWebsite={isAddingNewWebsite}
      skeleton={null}
      hideFooter
      centered
    >
      <InstallationMethodPicker />
    </WidgetInstallationPageLayout>
  );
}
