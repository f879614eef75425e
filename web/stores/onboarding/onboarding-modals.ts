/*
 * Tracks which onboarding modal is open and what has already happened in the session. A store
 * starts from the defaults, overlaid with the stored fields, and a subscription writes the fields
 * back after each change. Components read slices of the one shared instance through the hook.
 */
import { pick } from "es-toolkit";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { singleton } from "@/foundation/config/singleton";
import { createStoresStorage, type StoresStorage } from "@/foundation/storage/stores.instance";

export const OnboardingModals = {
  AiAgentActivation: "ai-agent-activation",
  GoogleForwardingVerification: "google-forwarding-verification",
  InstallCodeReminder: "install-code-reminder",
  LegacyIntegrationMigrationGate: "legacy-integration-migration-gate",
  WelcomeIntegrations: "welcome-integrations",
  WidgetReconnect: "widget-reconnect",
} as const;
export type OnboardingModalId = (typeof OnboardingModals)[keyof typeof OnboardingModals];

interface OnboardingModalsState {
  currentModal: OnboardingModalId | null;
  hasShownModalInSession: boolean;
  /** No further modal opens in this session. */
  hasEncounteredBlockedRouteInSession: boolean;
  /** A modal was requested for later. */
  scheduledModal: boolean;
  /** This session went through the set-up wizard. */
  isSetupSession: boolean;
  /** The user arrived through the migration from the legacy chat product. */
  wasMigratedFromQTRO: boolean;
}

interface OnboardingModalsStore extends OnboardingModalsState {
  openModal: (id: OnboardingModalId, options?: { countsAsShown?: boolean }) => void;
  closeModal: () => void;
  scheduleModal: () => void;
  clearScheduledModal: () => void;
  markAsSetupSession: () => void;
  markMigratedFromQTRO: () => void;
  markBlockedRouteEncountered: () => void;
}

const DEFAULTS: OnboardingModalsState = {
  currentModal: null,
  hasShownModalInSession: false,
  hasEncounteredBlockedRouteInSession: false,
  scheduledModal: false,
  isSetupSession: false,
  wasMigratedFromQTRO: false,
};
/**
 * Names the data without the actions and filters both what is read and what is written. A new
 * field needs an entry in `DEFAULTS`, or it is neither saved nor restored.
 */
const FIELDS = Object.keys(DEFAULTS) as (keyof OnboardingModalsState)[];

export function createOnboardingModalsStore(storage: StoresStorage) {
  const store = createStore<OnboardingModalsStore>((set) => ({
    ...DEFAULTS,
    ...pick(storage.getOnboardingModalsStoreData<OnboardingModalsState>(), FIELDS),
    // A modal that was open before a reload must not flash up.
    currentModal: null,
    // Opening uses up a scheduled request. With `countsAsShown: false`, the flag is left as it
    // was, so a modal that counted earlier still counts.
    openModal: (currentModal, { countsAsShown = true } = {}) =>
      set({ currentModal, scheduledModal: false, ...(countsAsShown && { hasShownModalInSession: true }) }),
    closeModal: () => set({ currentModal: null }),
    scheduleModal: () => set({ scheduledModal: true }),
    clearScheduledModal: () => set({ scheduledModal: false }),
    markAsSetupSession: () => set({ isSetupSession: true }),
    // Modals shown before the migration no longer count as shown.
    markMigratedFromQTRO: () => set({ wasMigratedFromQTRO: true, hasShownModalInSession: false }),
    // Closes the open modal and drops a scheduled one in the same update that sets the flag, so
    // subscribers see no state in between.
    markBlockedRouteEncountered: () =>
      set({ currentModal: null, hasEncounteredBlockedRouteInSession: true, scheduledModal: false }),
  }));
  // Subscribing after the creation means that restoring the fields writes nothing by itself. The
  // open modal is saved too, but is reset to null when the next store is created.
  store.subscribe((state) => storage.setOnboardingModalsStoreData(pick(state, FIELDS)));
  return store;
}

/** Kept in session storage, since nothing else ever clears the flags of a session. */
export const getOnboardingModalsStore = singleton(() =>
  createOnboardingModalsStore(createStoresStorage(sessionStorage)),
);

export const useOnboardingModalsStore = <Slice>(selector: (state: OnboardingModalsStore) => Slice): Slice =>
  useStore(getOnboardingModalsStore(), selector);
