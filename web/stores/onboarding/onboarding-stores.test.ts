/*
 * Covers the stores for onboarding modals, product tours and top bar notifications, with the
 * browser's storage underneath. A reload is imitated by creating a second store on the same
 * storage, so what it contains must have been saved.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createStoresStorage } from "@/foundation/storage/stores.instance";
import { createOnboardingModalsStore, getOnboardingModalsStore, OnboardingModals } from "./onboarding-modals";
import { ProductTourIds, useProductTourStore } from "./product-tour";
import { createTopBarNotificationStore } from "./top-bar-notifications";

const MODALS_KEY = "ruxo.onboarding-modals";

// Empties the storage alone; the product tour store lives in its module and keeps its state from
// test to test.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

test("a modal counts as shown unless told otherwise, for this window's session only", () => {
  const store = getOnboardingModalsStore().getState;
  store().openModal(OnboardingModals.WidgetReconnect, { countsAsShown: false });
  expect(store()).toMatchObject({ currentModal: "widget-reconnect", hasShownModalInSession: false });
  store().openModal(OnboardingModals.InstallCodeReminder);
  expect(localStorage.getItem(MODALS_KEY)).toBeNull();

  // The reminder was open when the fields were saved, yet the new store begins with no modal and
  // keeps just the flag.
  const reloaded = createOnboardingModalsStore(createStoresStorage(sessionStorage)).getState;
  expect(reloaded()).toMatchObject({ currentModal: null, hasShownModalInSession: true });
  reloaded().markMigratedFromQTRO();
  expect(reloaded()).toMatchObject({ wasMigratedFromQTRO: true, hasShownModalInSession: false });
});

test("unknown stored fields of the modals are dropped", () => {
  sessionStorage.setItem(MODALS_KEY, JSON.stringify({ isSetupSession: true, closeModal: 1, other: 2 }));
  // Any action triggers a write, even one that changes nothing. The record then holds the six
  // fields of the state, without `other` and `closeModal`.
  createOnboardingModalsStore(createStoresStorage(sessionStorage)).getState().closeModal();
  const stored = JSON.parse(sessionStorage.getItem(MODALS_KEY) ?? "");
  expect(Object.keys(stored)).toHaveLength(6);
  expect(stored.isSetupSession).toBe(true);
});

test("starting the visible tour again changes nothing, and another tour replaces it", () => {
  const { startTour } = useProductTourStore.getState();
  startTour(ProductTourIds.SampleChat, 1);
  const listener = vi.fn();
  useProductTourStore.subscribe(listener);
  // The start index falls back to 0 here, so a restart that went through would move the tour from
  // step 1 and call the listener.
  startTour(ProductTourIds.SampleChat);
  expect(listener).not.toHaveBeenCalled();
  startTour(ProductTourIds.MigratedInbox, 2);
  expect(useProductTourStore.getState()).toMatchObject({ activeTourId: "migrated-inbox-tour", currentStepIndex: 2 });
});

test("top bar notifications share one record without losing each other's entries", () => {
  const storage = createStoresStorage(localStorage);
  // Both stores exist before either writes, so neither could know the other's entry from its own
  // creation.
  const demo = createTopBarNotificationStore({ key: "BookDemo", storage });
  const useCase = createTopBarNotificationStore({ key: "UseCaseExposure", storage });
  demo.getState().setExpansionTimestamp(0, 10);
  useCase.getState().setExpansionTimestamp(0, 20);
  // This writes again after the other store has saved its 20, which must survive. The expanded
  // flag itself isn't stored.
  demo.getState().setIsExpanded(true);
  expect(storage.getTopBarNotificationData()).toEqual({
    BookDemo: { expansionTimestamps: [10] },
    UseCaseExposure: { expansionTimestamps: [20] },
  });
});
