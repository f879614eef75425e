/*
 * Leads the owner of a Shopify store to the theme editor to turn on the widget, and then finishes
 * the set-up step. Opening the editor is remembered in wasEditorOpened, which swaps the emphasis
 * of the two buttons and decides whether the step counts as skipped. Finishing first saves the
 * channel answer and completes the step only if that worked.
 */
import { useState } from "react";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { track } from "@/services/analytics/analytics.instance";
import { useCompleteStep } from "../../flow/use-complete-step";
import { useSaveAnswer } from "../../flow/use-save-answer";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { SetupPreview } from "../../preview/SetupPreview";
import { getSetupAsset } from "../../preview/setup-asset";
import { INTEGRATION_OPTIONS, IntegrationCard } from "./IntegrationCard";
import { useAiAgentSwitch } from "./use-ai-agent-switch";
import { useShopifyStore } from "./use-shopify-store";

const SOURCE = "shopify";

export function ShopifyStep() {
  const { channels, productSourceUrl } = useSetupAnswers();
  const { shopName, isLoading, redirectToThemeEditor } = useShopifyStore();
  const aiAgent = useAiAgentSwitch();
  // Records that the editor was opened from here, not that the widget was turned on there. It is
  // local state, so it starts as false again when the step is mounted anew.
  const [wasEditorOpened, setWasEditorOpened] = useState(false);
  const saveAnswer = useSaveAnswer();
  const { run, isPending: isSaving } = useAsyncAction();
  const { completeStep, isCompleting } = useCompleteStep();
  const isBusy = isSaving || isCompleting;

  function openThemeEditor(): void {
    redirectToThemeEditor?.();
    setWasEditorOpened(true);
    track().setupFlowAddWidgetClicked({ source: SOURCE });
  }

  async function finish(): Promise<void> {
    // The spread keeps the channels that were chosen earlier; without it the saved answer would
    // hold just this one.
    const isSaved = await run(() => saveAnswer({ channels: { ...channels, quintaro: true } }), {
      errorMessage: "Something went wrong. Please try again.",
    });
    // A failed save leaves the step open, and neither the event nor the completion happens, so the
    // owner can press the button again.
    if (!isSaved) return;
    // The event and completeStep take the same value: finishing without having opened the editor
    // is a skip, finishing after it is not.
    track().setupFlowAddWidgetStepCompleted({ source: SOURCE, is_skipped: !wasEditorOpened });
    completeStep({ skipped: !wasEditorOpened });
  }

  // The first button starts as the primary "Add widget" next to a plain "Finish setup". Once the
  // editor was opened it turns into a secondary "Manage widget" and finishing becomes the primary
  // action. Without a known store it is disabled and explains why, while finishing remains
  // possible.
  return (
    <>
      <SetupPreview type="asset" src={useThemedAsset(getSetupAsset("store-shopify"))} noPadding />
      <SetupStepLayout
        title="Add the widget to your store"
        description="Turn on the widget in Shopify Theme Editor and save changes."
        primaryButton={{
          children: wasEditorOpened ? "Manage widget" : "Add widget",
          kind: wasEditorOpened ? "secondary" : "primary",
          type: "button",
          icon: OpenInNew,
          iconPosition: "right",
          loading: isLoading,
          disabled: !redirectToThemeEditor,
          onClick: openThemeEditor,
        }}
        primaryButtonDisabledTooltip="We couldn't find your store. Add the widget later in the app."
        secondaryButton={{
          children: "Finish setup",
          kind: wasEditorOpened ? "primary" : "plain",
          loading: isBusy,
          // void drops the promise, as the click handler doesn't wait for it; isBusy shows the
          // progress instead.
          onClick: () => void finish(),
        }}
      >
        <IntegrationCard
          option={INTEGRATION_OPTIONS.shopify}
          sourceUrl={shopName ?? productSourceUrl}
          isAiEnabled={aiAgent.isEnabled}
          isAiTogglePending={aiAgent.isPending}
          onAiToggle={aiAgent.onToggle}
        />
      </SetupStepLayout>
    </>
  );
}
