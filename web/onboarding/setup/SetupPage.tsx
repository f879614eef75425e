/*
 * Renders the set-up wizard or leads away from it. The page wraps everything in one Suspense
 * boundary, inside which the progress decides between the redirect and the wizard. The step
 * provider then supplies the active step, whose lazily loaded screen appears beside the preview
 * held in the set-up store. While that step is shown, the code and assets of the following one are
 * fetched.
 */
import { type ReactNode, Suspense, useEffect } from "react";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { FullscreenLoadingAnimation } from "@/routing/errors/FullscreenLoadingAnimation";
import { Redirect } from "@/routing/Redirect";
import { useSuspenseOnboardingProgress } from "@/services/onboarding/progress.get";
import { isSetupDone } from "@/services/onboarding/setup-due";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import type { WebsiteLook } from "@/services/websites/websites.types";
import { getOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { SetupStepProvider, useSetupStep } from "./flow/SetupStepProvider";
import { SETUP_STEPS } from "./flow/setup-steps";
import { useSetupAnswers } from "./flow/use-setup-answers";
import { SetupWrapper } from "./layout/SetupWrapper";
import { preloadAsset } from "./preview/preload-asset";
import { SetupPreviewPanel } from "./preview/SetupPreviewPanel";
import { WidgetPreviewConfigProvider } from "./preview/WidgetPreviewConfigProvider";
import { useSetupStore } from "./setup-store";

/** Fetches the next step's code and images while the user is busy with the active one. */
function usePreloadNextStep(): void {
  const { nextStep } = useSetupStep();
  const answers = useSetupAnswers();
  const theme = useEffectiveTheme();
  useEffect(() => {
    if (!nextStep) return;
    nextStep.preload();
    // `preloadAssets` may give one asset, a list or nothing. Wrapping and flattening turns these
    // into a list: a single asset becomes [asset], and undefined becomes [[]] and then []. Only
    // the URL for the current theme is fetched.
    for (const asset of [nextStep.preloadAssets?.(answers) ?? []].flat()) preloadAsset(asset[theme]);
  }, [nextStep, answers, theme]);
}

/**
 * Shared by the Suspense fallback and the redirect, so that the screen isn't blank while the user
 * is led away.
 */
const LOADING = <FullscreenLoadingAnimation id="setup-loading" />;

function ActiveSetupStep() {
  const { activeStep } = useSetupStep();
  const activePreview = useSetupStore((state) => state.activePreview);
  usePreloadNextStep();
  return (
    <SetupWrapper
      activeStepKey={activeStep.key}
      preview={activePreview && <SetupPreviewPanel preview={activePreview} />}
      showMobilePreviewToggle={activePreview?.type !== "asset"}
    >
      <activeStep.Component />
    </SetupWrapper>
  );
}

/** The way out of the wizard, whether the set-up was completed or will be later. */
function UntilDone({ children }: { children: ReactNode }) {
  const isOwner = usePermission(Permission.ViewOwnerSetupSteps);
  const progress = useSuspenseOnboardingProgress().data;
  const isSetupSkipped = useSetupStore((state) => state.isSetupSkipped);
  // Skipping counts as a way out because a failed completion leaves the progress unfinished:
  // `useCompleteSetup` then calls `skipSetup`, and without this check the owner would stay in the
  // wizard.
  if (!isSetupSkipped && !isSetupDone(progress, isOwner)) return children;
  return (
    <>
      {LOADING}
      <Redirect to={onboardingPaths.list} />
    </>
  );
}

/** The wizard that leads the owner of a new workspace to a working set-up. */
export function SetupPage({ widgetTheme }: { widgetTheme: WebsiteLook | undefined }) {
  // Runs outside the Suspense boundary, so it doesn't wait for the wizard's data.
  useMountEffect(() => getOnboardingModalsStore().getState().markAsSetupSession());
  const savedLook = widgetTheme && {
    themeVariant: widgetTheme.variant,
    primaryColor: widgetTheme.primary_color,
  };
  // The order of nesting matters: `ActiveSetupStep` calls `useSetupStep`, which throws outside its
  // provider.
  return (
    <Suspense fallback={LOADING}>
      <UntilDone>
        <SetupStepProvider steps={SETUP_STEPS}>
          <WidgetPreviewConfigProvider savedLook={savedLook}>
            <ActiveSetupStep />
          </WidgetPreviewConfigProvider>
        </SetupStepProvider>
      </UntilDone>
    </Suspense>
  );
}
