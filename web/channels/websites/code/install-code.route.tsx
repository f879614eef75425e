/*
 * The step of the installation flow in which the user pastes the code by hand. Copying in the
 * panel raises a flag that the layout receives as its action trigger, and the button below moves
 * on to the check whether or not anything was copied.
 */
import { Button } from "@/design-system/button/Button";
import { StepActions } from "../flow/Instructions";
import { useWebsiteInstallationParams } from "../flow/use-website-installation-params";
import {
  type StepAnalytics,
  useContinueToCheck,
  WidgetInstallationPageLayout,
} from "../flow/WidgetInstallationPageLayout";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { InstallCodePanel, useInstallCode } from "./InstallCodePanel";

/**
 * One constant feeds the layout, the continue handler and the panel, which keeps their analytics
 * in agreement and the object the same between renders.
 */
const STEP: StepAnalytics = { method: "manual", placement: WidgetInstallationPlacement.WEBSITES_WIZARD_COPY_CODE_VIEW };

export default function InstallCodePage() {
  const { websiteUuid } = useWebsiteInstallationParams();
  const code = useInstallCode();
  const continueToCheck = useContinueToCheck(STEP);
  return (
    <WidgetInstallationPageLayout
      websiteUuid={websiteUuid}
      heading="Add the widget to"
      analytics={STEP}
      actionTrigger={code.wasActionTriggered}
      alertPlacement={WidgetInstallationPlacement.WEBSITES_WIZARD_COPY_CODE_ALERT_VIEW}
      trackActivity
    >
      <InstallCodePanel {...code} placement={STEP.placement} />
      <StepActions>
        <Button kind="primary" size="lg" onClick={continueToCheck}>
          I've added the code
        </Button>
      </StepActions>
    </WidgetInstallationPageLayout>
  );
}
