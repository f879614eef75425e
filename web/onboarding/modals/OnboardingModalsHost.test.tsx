import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { OnboardingModals, useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { renderInApp } from "@/testing/render-in-app";
import { OnboardingModalsHost } from "./OnboardingModalsHost";
import type { OnboardingModal } from "./onboarding-modal";

function Closable() {
  const { currentModal, closeModal } = useOnboardingModalsStore((state) => state);
  return (
    <button type="button" onClick={closeModal}>
      Close {currentModal}
    </button>
  );
}

const wanting = (id: OnboardingModal["id"], more?: Partial<OnboardingModal>): OnboardingModal => ({
  id,
  useCondition: () => true,
  Component: Closable,
  ...more,
});

const failure = new Error("No answer");
function useFailingCondition(): never {
  throw failure;
}

test("a condition that fails leaves the turn to the next modal, the only one of its session", async () => {
  const report = vi.spyOn(console, "error").mockReturnValue();
  const { WidgetReconnect, WelcomeIntegrations, InstallCodeReminder } = OnboardingModals;
  const modals = [
    wanting(WidgetReconnect, { useCondition: useFailingCondition }),
    ...[WelcomeIntegrations, InstallCodeReminder].map((id) => wanting(id)),
  ];
  await renderInApp(<OnboardingModalsHost modals={modals} />);

  await page.getByRole("button", { name: "Close welcome-integrations" }).click();
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
  expect(report).toHaveBeenCalledWith("Error in onboarding modal condition: widget-reconnect", failure);
});
