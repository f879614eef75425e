/*
 * Guides the user through switching the widget on in the theme editor of a connected Shopify
 * store. The page holds whether the editor was opened and hands that to the layout as its action
 * trigger, while the steps below it report the opening through a callback. Without a connected
 * Shopify account, the steps aren't rendered at all.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ExternalStep, InstructionsCard, StepActions } from "../flow/Instructions";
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
import { useShopifyInstallation } from "./use-shopify-installation";

const STEP: StepAnalytics = { method: "shopify", placement: WidgetInstallationPlacement.SHOPIFY_SETUP_VIEW };

/**
 * A component of its own, so that its hooks, which suspend on the website and the external
 * accounts, first run when RequireConnection renders its children.
 */
function ShopifySteps({ websiteUuid, onEditorOpened }: { websiteUuid: string; onEditorOpened: () => void }) {
  const { redirectToThemeEditor, redirectToHelpCenter } = useShopifyInstallation(websiteUuid);
  const analytics = useWidgetInstallationAnalytics();
  const continueToCheck = useContinueToCheck(STEP);

  // Opening the editor from the first step is what counts as the user's action. Reading the guide
  // is tracked too, but leaves the trigger as it is.
  function openEditor() {
    analytics.trackExternalLink(
      WidgetInstallationEvent.SHOPIFY_THEME_EDITOR_OPENED,
      WidgetInstallationPlacement.ADD_WIDGET_TO_SHOPIFY_STORE_VIEW,
      WidgetInstallationSource.SHOPIFY,
    );
    redirectToThemeEditor();
    onEditorOpened();
  }

  function readGuide() {
    analytics.trackMethodWizardStepReadGuideClicked(STEP.method, STEP.placement);
    redirectToHelpCenter();
  }

  return (
    <>
      <InstructionsCard
        steps={[
          <ExternalStep key="open" label="Open theme editor" onOpen={openEditor}>
            Your store is connected. Open its theme editor.
          </ExternalStep>,
          <>
            Under <b>App embeds</b>, make sure that the chat widget is switched on.
          </>,
          <>
            Click <b>Save</b>.
          </>,
        ]}
      />
      <StepActions>
        <Button kind="primary" size="lg" onClick={continueToCheck}>
          I've saved the theme
        </Button>
        <Button kind="plain" size="lg" onClick={readGuide}>
          Read guide
        </Button>
      </StepActions>
    </>
  );
}

export default function ShopifyInstallationPage() {
  const { uuid } = useFlowWebsite();
  // Kept here and not in the steps, since the layout around them needs it. It goes from false to
  // true once and isn't reset while the page stays mounted.
  const [wasEditorOpened, setWasEditorOpened] = useState(false);
  return (
    <RequireConnection platform="shopify">
      <WidgetInstallationPageLayout
        websiteUuid={uuid}
        heading="Add the widget to"
        analytics={STEP}
        actionTrigger={wasEditorOpened}
        alertPlacement={WidgetInstallationPlacement.ADD_WIDGET_TO_SHOPIFY_STORE_ALERT}
        trackActivity
        hideGuide
      >
        <ShopifySteps websiteUuid={uuid} onEditorOpened={() => setWasEditorOpened(true)} />
      </WidgetInstallationPageLayout>
    </RequireConnection>
  );
}
