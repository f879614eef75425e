import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import { Check } from "@/icons/lib/Check";
import { track } from "@/services/analytics/analytics.instance";
import { useCompleteStep } from "../../flow/use-complete-step";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { SetupPreview } from "../../preview/SetupPreview";
import { getSetupAsset } from "../../preview/setup-asset";
import { INTEGRATION_OPTIONS, IntegrationCard } from "./IntegrationCard";
import styles from "./IntegrationCard.module.css";
import { useAiAgentSwitch } from "./use-ai-agent-switch";
import { useWebflowSite } from "./use-webflow-site";

const SOURCE = "webflow";

export function WebflowStep() {
  const { productSourceUrl } = useSetupAnswers();
  const { siteHostname, isLoading, isWidgetAdded, addWidget, isAddingWidget, publishWebsite, isPublishing } =
    useWebflowSite();
  const aiAgent = useAiAgentSwitch();
  const { completeStep, isCompleting } = useCompleteStep();
  // Adding the widget is left out, since that has its own spinner on the card; these two keep the
  // step's own buttons busy.
  const isBusy = isPublishing || isCompleting;

  async function republish(): Promise<void> {
    // The await must come first: the step may be tracked and completed only after publishing has
    // resolved, or it would count as done too early.
    await publishWebsite();
    track().setupFlowAddWidgetStepCompleted({ source: SOURCE, is_skipped: false });
    completeStep();
  }

  // Available even after the widget was added. Without republishing, the step is still recorded as
  // skipped.
  function skip(): void {
    track().setupFlowAddWidgetStepCompleted({ source: SOURCE, is_skipped: true });
    completeStep({ skipped: true });
  }

  // The card's action has several states. An added widget shows a check mark and no button.
  // Otherwise the button spins while the site is loading or the widget is being added, and is
  // disabled as long as there is no addWidget. The tooltip about a missing site waits for loading
  // to end, so it doesn't claim that nothing was found during the search.
  return (
    <>
      <SetupPreview type="asset" src={useThemedAsset(getSetupAsset("store-webflow"))} noPadding />
      <SetupStepLayout
        title="Add the widget to your site"
        description="The widget will be visible on your site right away when you republish the website."
        primaryButton={{
          children: "Republish website",
          type: "button",
          disabled: !isWidgetAdded,
          loading: isBusy,
          // type "button" above keeps this from submitting a form, so the click handler is what
          // starts the publishing.
          onClick: () => void republish(),
        }}
        primaryButtonDisabledTooltip="Add the widget first"
        secondaryButton={{ children: "I'll do it later", loading: isBusy, onClick: skip }}
      >
        <IntegrationCard
          option={INTEGRATION_OPTIONS.webflow}
          sourceUrl={siteHostname ?? productSourceUrl}
          isAiEnabled={aiAgent.isEnabled}
          isAiTogglePending={aiAgent.isPending}
          onAiToggle={aiAgent.onToggle}
          inlineAction={
            isWidgetAdded ? (
              <span className={styles.added}>
                <Icon source={Check} color={DesignToken.ContentBasicPositive} />
                <Text as="span" bold>
                  Widget added
                </Text>
              </span>
            ) : (
              <Button
                kind="primary"
                loading={isLoading || isAddingWidget}
                disabled={!addWidget}
                tooltipContent={
                  !isLoading && !addWidget && "We couldn't find your site. Add the widget later in the app."
                }
                onClick={addWidget}
              >
                Add widget
              </Button>
            )
          }
        />
      </SetupStepLayout>
    </>
  );
}
