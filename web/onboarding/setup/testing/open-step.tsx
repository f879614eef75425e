/*
 * Sets up a wizard of two steps for tests: the one under test and a plain "Next step" page that
 * shows when the first is over. The workspace, answers and handoff parameters are put in place
 * before rendering, so the step finds them on its first render. The caller gets back helpers that
 * find, press and check what is on the screen.
 */
import type { ComponentType } from "react";
import { expect } from "vitest";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { handoffParamsStorage } from "@/services/onboarding/handoff-params";
import { onboardingClient } from "@/services/onboarding/onboarding.instance";
import type { OnboardingConfiguration } from "@/services/onboarding/onboarding.types";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { SetupStepProvider, useSetupStep } from "../flow/SetupStepProvider";
import type { SetupStep, SetupStepKey } from "../flow/setup-flow.types";
import { WidgetPreviewConfigProvider } from "../preview/WidgetPreviewConfigProvider";

/**
 * Reports its own mounting, which happens once, as it stays in place when the active step changes.
 * The key gives every step a fresh component.
 */
function ActiveStep({ onShown }: { onShown: () => void }) {
  const { activeStep } = useSetupStep();
  useMountEffect(onShown);
  return <activeStep.Component key={activeStep.key} />;
}

interface StepOptions {
  /** The platform that the workspace came from. */
  source?: string;
  answers?: OnboardingConfiguration;
  /** What the owner has signed up for. */
  handoffSkill?: string;
}

/** Renders one step of a new workspace's wizard, with another one after it. */
export async function openStep(Component: ComponentType, { source, answers, handoffSkill }: StepOptions = {}) {
  const toStep = (key: SetupStepKey, Component: ComponentType): SetupStep => ({ key, Component, preload() {} });
  await openWorkspace({ workspace: "new", source });
  if (answers) await onboardingClient().updateConfiguration(answers);
  if (handoffSkill) handoffParamsStorage().saveHandoffParams({ skill: handoffSkill });
  const getEvents = recordAnalytics();
  // The promise's executor runs synchronously, so the real resolver has replaced this placeholder
  // before the render below reads it.
  let onShown = () => {};
  const isShown = new Promise<void>((resolve) => {
    onShown = resolve;
  });
  const screen = await renderScreen(
    <SetupStepProvider steps={[toStep("name", Component), toStep("goal", () => <h1>Next step</h1>)]}>
      <WidgetPreviewConfigProvider>
        <ActiveStep onShown={onShown} />
      </WidgetPreviewConfigProvider>
    </SetupStepProvider>,
  );
  // Until then it is loading, and must not be refused what the test refuses to its buttons.
  await isShown;
  return {
    screen,
    getEvents,
    // The exact match keeps a button whose longer name contains this one from being found as well.
    button: (name: string) => screen.getByRole("button", { name, exact: true }),
    press: (name: string) => screen.getByRole("button", { name, exact: true }).click(),
    // Takes the first match, because a text may occur more than once on the screen.
    sees: (text: string) => expect.element(screen.getByText(text).first()).toBeVisible(),
    isOver: () => expect.element(screen.getByRole("heading", { name: "Next step" })).toBeVisible(),
  };
}

/**
 * Makes requests that fit `match` fail with status 500. Call it after `openStep` to leave the
 * loading of the step alone.
 */
export const refuse = (match: string) => sandbox.setFaults({ fail: [{ match, status: 500 }] });
