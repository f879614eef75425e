/*
 * Drives the forwarding modal: derives its step from the shared request, tracks the user's actions
 * and hands over to the forwarding test. Confirming keeps a local copy of the request and clears
 * it on the license, which turns the step to `finish`. Dismissing and continuing both end in
 * `close`, which puts the ticket aside locally and on the agent.
 */
import { useEffect } from "react";
import { useLocation, useNavigate } from "react-router";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { track } from "@/services/analytics/analytics.instance";
import { useUpdateFernholtAgent } from "@/services/fernholt/agents/agents.update";
import { useUpdateLicense } from "@/services/fernholt/licenses/licenses.update";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { FORWARDING_ADDRESS_MODAL, FORWARDING_ADDRESS_SETUP_STEP } from "@/stores/settings/settings-modals";
import { settingsStore } from "@/stores/settings/use-settings-store";
import { useForwardingRequest } from "./forwarding-request";
import { useVerificationStore } from "./verification-store";

type VerificationStep = "verify" | "finish";
type VerificationAction = "verification_dismissed" | "verification_started" | "setup_completion_started";

/**
 * Lives outside the hook, so a ticket is reported once per page load even if the modal mounts
 * again.
 */
const reportedTickets = new Set<string>();

const trackAction = (action: VerificationAction, step: VerificationStep) =>
  track().gmailForwardingVerificationActionPerformed({ verification_action: action, verification_step: step });

/** Opens the forwarding test, in the set-up dialog that the user may have left open for Gmail's request. */
function openForwardingTest(isOnForwardingPage: boolean): void {
  const { currentModal, setupFlowStep, openActivateModal, setSetupFlowSource, setSetupFlowStep } =
    settingsStore.getState().forwardingAddresses;
  const { ACTIVATE, CREATE_OR_EDIT } = FORWARDING_ADDRESS_MODAL;
  // The open dialog is reused only on the forwarding page, at the instructions step, and if it is
  // one of these two kinds. Otherwise a new one is opened and the source becomes onboarding.
  const isSettingUp =
    isOnForwardingPage &&
    setupFlowStep === FORWARDING_ADDRESS_SETUP_STEP.INSTRUCTIONS &&
    (currentModal?.type === ACTIVATE || currentModal?.type === CREATE_OR_EDIT);
  if (!isSettingUp) openActivateModal();
  setSetupFlowSource(isSettingUp ? "settings" : "onboarding");
  // Set after the dialog has been opened, so the test step is what remains whatever opening it
  // does to the step.
  setSetupFlowStep(FORWARDING_ADDRESS_SETUP_STEP.TEST);
}

export interface VerificationOptions {
  /** Continues with the forwarding test, in place of the one in the settings. */
  onContinue?: () => void;
}

/** The two steps after Gmail's confirmation request: confirm the address, then turn forwarding on there. */
export function useGoogleForwardingVerification({ onContinue }: VerificationOptions) {
  const { agent, license, request, isConfirmed } = useForwardingRequest();
  const { freezeForwardingConfig, dismissTicket } = useVerificationStore();
  const closeModal = useOnboardingModalsStore((state) => state.closeModal);
  const updateLicense = useUpdateLicense();
  const updateAgent = useUpdateFernholtAgent();
  const navigate = useNavigate();
  const isOnForwardingPage = useLocation().pathname === SettingsPaths.EMAIL_FORWARDING;
  const step: VerificationStep = isConfirmed ? "finish" : "verify";

  const ticketID = request?.ticketID;
  // Depends on the ID and not on the request, so a refetched or frozen copy of the same ticket
  // doesn't run it again.
  useEffect(() => {
    if (!ticketID || reportedTickets.has(ticketID)) return;
    reportedTickets.add(ticketID);
    track().gmailForwardingVerificationRequested();
  }, [ticketID]);

  // Does nothing until both request and agent are there. The local dismissal hides the modal
  // immediately, and the saved flag keeps the ticket dismissed in later sessions.
  function close(): void {
    if (!request || !agent) return;
    dismissTicket(request.ticketID);
    closeModal();
    updateAgent.mutate({ id: agent.ID, data: { flags: { lastClosedGoogleVerification: request.ticketID } } });
  }

  return {
    isVisible: request !== null,
    step,
    licenseID: license?.ID,
    isSaving: updateLicense.isPending,
    dismiss(): void {
      trackAction("verification_dismissed", step);
      close();
    },
    confirmAddress(): void {
      if (!request || !license) return;
      trackAction("verification_started", step);
      openExternalUrl(request.link);
      // The copy must exist before the license is cleared: without it the request would vanish and
      // the modal would close instead of moving on to the second step.
      freezeForwardingConfig({ ...request, licenseID: license.ID });
      updateLicense.mutate({ licenseID: license.ID, update: { settings: { googleForwarding: null } } });
    },
    // The test dialog is prepared in the settings store before this modal closes and the route
    // changes, so the settings page finds it open on arrival. With `onContinue` neither the
    // settings nor the route is touched, and the callback runs after closing.
    continueToTesting(): void {
      trackAction("setup_completion_started", step);
      if (!onContinue) openForwardingTest(isOnForwardingPage);
      close();
      if (onContinue) onContinue();
      else if (!isOnForwardingPage) void navigate(SettingsPaths.EMAIL_FORWARDING);
    },
  };
}
