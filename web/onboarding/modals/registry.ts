/*
 * Lists the self-opening modals with their conditions, routes and components. The position in the
 * list matters: selection walks it from the start, and an available modal that is still loading
 * holds back those after it. The first three ignore the session's limit of one modal, while the
 * other three share it. Conditions are imported directly because they must run before anything is
 * shown, and the components are imported only on demand.
 */
import { buildAiAgentPaths } from "@/foundation/paths/ai-agent-paths";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { OnboardingModals } from "@/stores/onboarding/onboarding-modals";
import { useAiAgentActivationCondition } from "./ai-agent-activation/use-ai-agent-activation-condition";
import { useGoogleForwardingVerificationCondition } from "./forwarding-verification/forwarding-request";
import { useInstallCodeReminderCondition } from "./install-code-reminder/use-install-code-reminder-condition";
import { useIntegrationWelcomeCondition } from "./integration-welcome/use-integration-welcome-condition";
import type { OnboardingModal } from "./onboarding-modal";
import { useLegacyIntegrationMigrationGateCondition } from "./store-migration/use-legacy-integration-migration-gate";
import { useWidgetReconnectCondition } from "./store-migration/widget-reconnect-request";

/**
 * Covers the wizard's base path and the pages below it. It is used for deferring, not for
 * blocking: a modal that wants to show but is blocked can end the session for ordinary modals,
 * while a deferred one just waits until the user leaves the wizard.
 */
const WIZARD = `${onboardingPaths.setup}/*`;
/**
 * Matches whatever the path is. As a `setupSessionDeferredRoutes` entry it makes a modal wait for
 * the whole set-up session: at `/inbox` the install reminder is deferred in such a session, but
 * available in a later one that didn't begin with the wizard.
 */
const EVERYWHERE = "/*";

/** The modals that open by themselves, the most important first. The host shows one at a time. */
export const OnboardingModalRegistry: readonly OnboardingModal[] = [
  {
    id: OnboardingModals.WidgetReconnect,
    useCondition: useWidgetReconnectCondition,
    deferredRoutes: [WIZARD],
    ignoresShownInSessionGate: true,
    Component: lazyWhenOnline(
      async () => (await import("./store-migration/WidgetReconnectScreen")).WidgetReconnectScreen,
    ),
  },
  {
    id: OnboardingModals.LegacyIntegrationMigrationGate,
    useCondition: useLegacyIntegrationMigrationGateCondition,
    deferredRoutes: [WIZARD],
    ignoresShownInSessionGate: true,
    Component: lazyWhenOnline(
      async () => (await import("./store-migration/LegacyIntegrationMigrationGate")).LegacyIntegrationMigrationGate,
    ),
  },
  {
    id: OnboardingModals.GoogleForwardingVerification,
    useCondition: useGoogleForwardingVerificationCondition,
    deferredRoutes: [WIZARD],
    ignoresShownInSessionGate: true,
    Component: lazyWhenOnline(
      async () =>
        (await import("./forwarding-verification/GoogleForwardingVerificationModal")).GoogleForwardingVerificationModal,
    ),
  },
  {
    id: OnboardingModals.WelcomeIntegrations,
    useCondition: useIntegrationWelcomeCondition,
    deferredRoutes: [WIZARD],
    Component: lazyWhenOnline(
      async () => (await import("./integration-welcome/IntegrationWelcomeModal")).IntegrationWelcomeModal,
    ),
  },
  {
    id: OnboardingModals.AiAgentActivation,
    useCondition: useAiAgentActivationCondition,
    deferredRoutes: [WIZARD],
    setupSessionDeferredRoutes: [EVERYWHERE],
    Component: lazyWhenOnline(
      async () => (await import("./ai-agent-activation/AiAgentActivationReminderModal")).AiAgentActivationReminderModal,
    ),
  },
  {
    id: OnboardingModals.InstallCodeReminder,
    useCondition: useInstallCodeReminderCondition,
    blockedRoutes: [`${SettingsPaths.WEBSITES}/*`],
    deferredRoutes: [WIZARD],
    setupSessionDeferredRoutes: [EVERYWHERE],
    Component: lazyWhenOnline(
      async () => (await import("./install-code-reminder/InstallCodeReminderModal")).InstallCodeReminderModal,
    ),
  },
];

/** Whoever connects a website on these pages isn't reminded of such things in the same session. */
export const CLOSING_ROUTES = [buildAiAgentPaths({ inSettings: true }).agent(":agentId", "sales/website/*")];
