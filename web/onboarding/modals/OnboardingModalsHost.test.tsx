/*
 * Renders the modals host in a browser with stub modals and checks which close button turns up,
 * and when. The stub reads the same store as the host, so its label tells which modal is open and
 * a click on it closes that modal through the store. The tests cover a condition that throws, a
 * user who is typing and a pointer that rests on a control.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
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

/**
 * `more` is spread last, so a test can replace the condition or exempt the modal from the
 * once-a-session rule.
 */
const wanting = (id: OnboardingModal["id"], more?: Partial<OnboardingModal>): OnboardingModal => ({
  id,
  useCondition: () => true,
  Component: Closable,
  ...more,
});

const failure = new Error("No answer");
/**
 * Throws during render, so the error has to be caught by the boundary around the condition.
 */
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
  // The install reminder still wants its turn at this point, so a page without buttons shows that
  // the first modal used up the session.
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
  expect(report).toHaveBeenCalledWith("Error in onboarding modal condition: widget-reconnect", failure);
});

function Message({ children }: { children: ReactNode }) {
  // The children mount with the first letter, so the host starts out while somebody is already
  // typing.
  const [text, setText] = useState("");
  return (
    <>
      <textarea aria-label="Message" value={text} onChange={({ target }) => setText(target.value)} />
      {text && children}
    </>
  );
}

test("a modal waits until nobody is typing", async () => {
  const modals = [wanting(OnboardingModals.InstallCodeReminder, { ignoresShownInSessionGate: true })];
  await renderInApp(
    <Message>
      <OnboardingModalsHost modals={modals} />
    </Message>,
  );
  const close = page.getByRole("button", { name: "Close install-code-reminder" });
  await page.getByRole("textbox").click();
  for (const word of ["We", " will", " write"]) {
    await userEvent.keyboard(word);
    // A pause of 200 ms between words must still count as typing.
    await new Promise((resolve) => setTimeout(resolve, 200));
    await expect.element(close).not.toBeInTheDocument();
  }
  await expect.element(close).toBeVisible();
});

const Ticket = ({ children }: { children?: ReactNode }) => (
  <>
    <button type="button">Reply</button>
    {children}
  </>
);

test("a modal waits while somebody points at a control", async () => {
  const modals = [wanting(OnboardingModals.WidgetReconnect, { ignoresShownInSessionGate: true })];
  // The first render leaves the host out, so the pointer is already on Reply when the host mounts.
  const { rerender } = await renderInApp(<Ticket />);
  const close = page.getByRole("button", { name: "Close widget-reconnect" });
  const reply = page.getByRole("button", { name: "Reply" });
  await userEvent.hover(reply);
  await rerender(
    <Ticket>
      <OnboardingModalsHost modals={modals} />
    </Ticket>,
  );
  await new Promise((resolve) => setTimeout(resolve, 300));
  // `query()` looks once, after 300 ms in which the modal could have opened. A polling assertion
  // could pass at the first instant and prove nothing.
  expect(close.query()).toBeNull();
  await userEvent.unhover(reply);
  await expect.element(close).toBeVisible();
});
