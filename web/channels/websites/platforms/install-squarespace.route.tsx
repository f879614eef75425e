/*
 * Shows how to paste the widget's code into a Squarespace site by hand. Copying the code is
 * tracked and also sets the flag that the layout takes as its action trigger. The primary button
 * then leads on to the check.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { WidgetCode } from "../code/InstallCodePanel";
import { InstructionsCard, StepActions } from "../flow/Instructions";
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
import { RequireConnection } from "./RequireConnection";

/**
 * Squarespace has no method of its own here. The step counts as a manual installation, and the
 * copy event below uses the same placement.
 */
const STEP: StepAnalytics = { method: "manual", placement: WidgetInstallationPlacement.WEBSITES_WIZARD_COPY_CODE_VIEW };

export default function SquarespaceInstallationPage() {
  const { uuid } = useFlowWebsite();
  const { trackButton } = useWidgetInstallationAnalytics();
  const continueToCheck = useContinueToCheck(STEP);
  const [wasCopied, setWasCopied] = useState(false);

  function onCopy() {
    trackButton(WidgetInstallationEvent.CODE_COPIED, STEP.placement, WidgetInstallationSource.MANUAL);
    setWasCopied(true);
  }

  // No platform is passed, so no connected account is required. The guard then matters just for an
  // error in the flow's parameters, which sends the user back to the choice of a method.
  return (
    <RequireConnection>
      <WidgetInstallationPageLayout
        websiteUuid={uuid}
        heading="Add the widget to"
        analytics={STEP}
        actionTrigger={wasCopied}
        trackActivity
      >
        <InstructionsCard
          steps={[
            <>
              In Squarespace, go to <b>Settings → Advanced → Code Injection</b>.
            </>,
            <>
              Paste this code into the <b>Footer</b> field.
              <WidgetCode onCopy={onCopy} />
            </>,
            <>
              Click <b>Save</b>.
            </>,
          ]}
        />
        <StepActions>
          <Button kind="primary" size="lg" onClick={continueToCheck}>
            I've added the code
          </Button>
        </StepActions>
      </WidgetInstallationPageLayout>
    </RequireConnection>
  );
}
