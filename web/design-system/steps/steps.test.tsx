/*
 * Covers the numbers a stepper shows for odd input, and a step frame whose buttons are rendered
 * outside its form.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { StepFrame } from "./StepFrame";
import { Stepper } from "./Stepper";

// The rows try no steps at all, an active step past the end, and a fraction that is rounded up.
test.each([
  [1, 0, "1/1", ["Step 1 current"]],
  [5, 2, "2/2", ["Step 1 completed", "Step 2 current"]],
  [1.6, 3, "2/3", ["Step 1 completed", "Step 2 current", "Step 3 upcoming"]],
])("step %d of %d reads %s", async (activeStep, steps, counter, labels) => {
  await render(<Stepper activeStep={activeStep} steps={steps} />);
  await expect.element(page.getByRole("group")).toHaveTextContent(counter);
  expect(
    page
      .getByRole("listitem")
      .elements()
      .map(({ ariaLabel }) => ariaLabel),
  ).toEqual(labels);
});

test("the primary button says why it is disabled, and submits the step from another container", async () => {
  const onSubmit = vi.fn();
  // This element lies outside the frame's form, so the click at the end submits through the link
  // between button and form id, not through nesting.
  const { container: bar } = await render(<div />);
  const step = (disabled: boolean) => (
    <StepFrame
      title="Invite"
      isLastStep
      actionsContainer={bar}
      onSubmit={onSubmit}
      primaryButton={{ disabled }}
      primaryButtonDisabledTooltip="Add a teammate"
    />
  );
  const screen = await render(step(true));
  const finish = page.elementLocator(bar).getByText("Finish");
  // `force` skips the actionability checks, as the button is disabled here.
  await finish.hover({ force: true });
  await expect.element(page.getByText("Add a teammate")).toBeVisible();
  await screen.rerender(step(false));
  await page.getByText("Finish").click();
  expect(onSubmit).toHaveBeenCalledOnce();
});
