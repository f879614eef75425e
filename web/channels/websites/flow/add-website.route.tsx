/*
 * Asks for the address of a new website, with a placeholder in the form's shape until the
 * suggested domain is known. The form mounts only after that, so it has its starting value from
 * its first render.
 */
import { useSearchParams } from "react-router";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { FlowHeading, FlowPage } from "./FlowPage";
import { useFlowNavigation } from "./use-flow-navigation";
import { useInitialDomain, WebsiteForm } from "./WebsiteForm";
import { WidgetInstallationPageSkeleton } from "./WidgetInstallationPageSkeleton";

export default function AddWebsitePage() {
  // A missing parameter gives null and an empty one an empty string; both fall through to the
  // suggested domain.
  const prefill = useSearchParams()[0].get("url");
  const { exit } = useFlowNavigation();
  const { initialDomain, isLoading } = useInitialDomain();
  return (
    <FlowPage centered onClose={exit}>
      {isLoading ? (
        <WidgetInstallationPageSkeleton
          bars={[
            [320, 16],
            [448, 32],
            [108, 32],
          ]}
        />
      ) : (
        <>
          <FlowHeading>Enter your website</FlowHeading>
          <WebsiteForm
            autoFocus
            domain={prefill || initialDomain}
            description="Type the URL of the website where you want to place the widget."
            placement={WidgetInstallationPlacement.WEBSITES_LIST_ADD_WEBSITE_STEP}
          />
        </>
      )}
    </FlowPage>
  );
}
