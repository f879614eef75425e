/*
 * Checks the text field in a real browser, together with the validation and width hooks that go
 * with it. Accessible names, focus and measured widths come from the browser's own computation.
 * Assertions through expect.element retry until they hold or time out, whereas a plain expect
 * looks once.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Textarea } from "../textarea/Textarea";
import { Input } from "./Input";
import { ValidatedAfterAPause } from "./Input.example";
import { measureElementStyle, useMeasuredInputWidth } from "./use-measured-input-width";

/**
 * Prints the width into an output element, whose implicit role is "status"; the width test finds
 * it by that role.
 */
function Measured({ value, placeholder }: { value: string; placeholder?: string }) {
  const { inputWidth, measureRef } = useMeasuredInputWidth(value, placeholder);
  return (
    <div style={{ font: "20px monospace" }}>
      <output>{inputWidth}</output>
      <span ref={measureRef} style={measureElementStyle} />
    </div>
  );
}

test.each([
  ["input", Input],
  ["textarea", Textarea],
])("the label of an %s names it, and its error and description describe it", async (_, Field) => {
  const renderField = (error: boolean) => (
    <Field labelText="Website" description="Without https://" error={error} errorMessage="Invalid URL" />
  );
  const screen = await render(renderField(false));
  // Clicking the label moves the focus only if it is tied to the field.
  await screen.getByText("Website").click();
  const box = screen.getByRole("textbox", { name: "Website" });
  await expect.element(box).toHaveFocus();
  await expect.element(box).toHaveAccessibleDescription("Without https://");
  await screen.rerender(renderField(true));
  // The error is read out before the description, and the description remains.
  await expect.element(box).toHaveAccessibleDescription("Invalid URL Without https://");
  await expect.element(box).toBeInvalid();
});

test("a read-only password stays hidden", async () => {
  // The password has seven characters and the expected mask eight, so the mask can't be derived
  // from the length.
  const screen = await render(<Input type="password" value="hunter2" readOnly />);
  await expect.element(screen.getByText("••••••••")).toBeVisible();
});

test("exposes the element to form libraries", async () => {
  const ref = vi.fn();
  const screen = await render(<Input ref={ref} name="site" />);
  // The ref must receive the input element itself, not the box drawn around it.
  expect(ref).toHaveBeenCalledWith(screen.getByRole("textbox").element());
});

test("an error shows only after a pause, and hides with the next key", async () => {
  const screen = await render(<ValidatedAfterAPause />);
  const message = screen.getByText("Enter a valid e-mail address");
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("ada");
  // This has to pass while the pause is still running; the next line then waits for the message to
  // appear.
  await expect.element(message).not.toBeInTheDocument();
  await expect.element(message).toBeVisible();
  await userEvent.keyboard("@");
  await expect.element(message).not.toBeInTheDocument();
});

test("a measured field is as wide as its text or placeholder, and never too narrow to click", async () => {
  const screen = await render(<Measured value="" />);
  const width = () => Number(screen.getByRole("status").element().textContent);
  // Empty text measures 0, and 4 pixels of padding are still below the minimum, so 60 results.
  expect(width()).toBe(60);
  await screen.rerender(<Measured value="" placeholder="Search options" />);
  const placeholderWidth = width();
  expect(placeholderWidth).toBeGreaterThan(100);
  // The text differs from the placeholder by a second space, which adds width only if whitespace
  // isn't collapsed while measuring.
  await screen.rerender(<Measured value="Search  options" placeholder="Search options" />);
  expect(width()).toBeGreaterThan(placeholderWidth);
});
