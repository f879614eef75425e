/*
 * Checks in a real browser how `Form` treats the submit shortcut, lost focus, read-only fields and
 * the page's own submit. The shortcut tests go through `renderForm`, which puts the focus into a
 * textarea and returns the submit mock, so a test presses keys and then counts calls. The focus
 * tests render the same form again with a control disabled or enabled.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../button/Button";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { useFieldContext } from "../field/field-context";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { Input } from "../input/Input";
import { Modal } from "../modal/Modal";
import { ModalPortal } from "../modal/ModalPortal";
import { Form } from "./Form";

/**
 * The primary kind together with the submit type is what the shortcut looks for; `loading` and
 * `form` make it unfit in single tests.
 */
const Submit = (props: { loading?: boolean; form?: string }) => (
  <Button kind="primary" type="submit" {...props}>
    Save
  </Button>
);

/**
 * Makes the context's `isEmpty` readable from outside, as the text of an element with the role
 * "status".
 */
const IsEmpty = () => <output>{String(useFieldContext().isEmpty)}</output>;

async function renderForm(buttons: React.ReactNode = <Submit />, onKeyDown?: React.KeyboardEventHandler) {
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const screen = await render(
    <Form id="store" onSubmit={onSubmit} onKeyDown={onKeyDown}>
      <textarea aria-label="Note" />
      {buttons}
    </Form>,
  );
  // The key press has to start inside the form. In a textarea a plain Enter adds a line and
  // submits nothing, so a counted submit comes from the shortcut.
  await screen.getByRole("textbox").click();
  return onSubmit;
}

// Exactly one of Ctrl and Cmd may be held, and neither Shift nor Alt, so the last three rows
// expect no submit.
test.each([
  ["{Control>}{Enter}{/Control}", 1],
  ["{Meta>}{Enter}{/Meta}", 1],
  ["{Control>}{Meta>}{Enter}{/Meta}{/Control}", 0],
  ["{Control>}{Shift>}{Enter}{/Shift}{/Control}", 0],
  ["{Alt>}{Control>}{Enter}{/Control}{/Alt}", 0],
])("%s submits %i times", async (keys, times) => {
  const onSubmit = await renderForm();
  await userEvent.keyboard(keys);
  expect(onSubmit).toHaveBeenCalledTimes(times);
});

// Each row breaks one condition of the shortcut: no button was registered, the choice between two
// is unclear, the button is busy, or its `form` attribute names another form than "store".
test.each([
  ["no primary button to submit it", <Button key="a" type="submit" />],
  ["two of them", [<Submit key="a" />, <Submit key="b" />]],
  ["one that is at work", <Submit key="a" loading />],
  ["one that belongs to another form", <Submit key="a" form="other" />],
])("ignores the shortcut with %s", async (_, buttons) => {
  const onSubmit = await renderForm(buttons);
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(onSubmit).not.toHaveBeenCalled();
});

test("a field that was disabled while the form was saved has the focus again", async () => {
  const renderField = (disabled: boolean) => (
    <Form>
      <input aria-label="Name" disabled={disabled} />
    </Form>
  );
  const screen = await render(renderField(false));
  await screen.getByRole("textbox").click();
  await screen.rerender(renderField(true));
  // Polled, because the browser may move the focus to the body a moment after the field is
  // disabled.
  await expect.poll(() => document.activeElement).toBe(document.body);
  await screen.rerender(renderField(false));
  await expect.element(screen.getByRole("textbox")).toHaveFocus();
});

// The click moves the focus from the input to the button, and disabling the button drops it to the
// body. Typing then has to continue in the input.
test("a text goes on after a click on a button that is disabled then", async () => {
  const renderButton = (disabled: boolean) => (
    <Form>
      <input aria-label="Domain" />
      <button type="button" disabled={disabled}>
        Add
      </button>
    </Form>
  );
  const screen = await render(renderButton(false));
  await screen.getByRole("textbox").click();
  await screen.getByRole("button").click();
  await screen.rerender(renderButton(true));
  await expect.poll(() => document.activeElement).toBe(document.body);
  // No field is clicked before this. The whole text is expected below, so its first letter may not
  // get lost on the way to the input.
  await userEvent.keyboard("next.example");
  await expect.element(screen.getByRole("textbox")).toHaveValue("next.example");
});

test("leaves the key to a parent that handles it", async () => {
  // `Form` calls this handler before its own check and gives up once the default is prevented.
  const onSubmit = await renderForm(undefined, (event) => event.key === "Enter" && event.preventDefault());
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(onSubmit).not.toHaveBeenCalled();
});

test("an Enter that confirms a composed word doesn't submit", async () => {
  const onSubmit = await renderForm();
  const press = { key: "Enter", ctrlKey: true, bubbles: true };
  // The event is made by hand, because a composition can't be typed with `userEvent`. It bubbles,
  // as React listens further up at its root.
  document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", { ...press, isComposing: true }));
  expect(onSubmit).not.toHaveBeenCalled();
  // The same press without `isComposing` does submit, which proves that the first one was ignored
  // for that flag and not for being synthetic.
  document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", press));
  expect(onSubmit).toHaveBeenCalled();
});

test("a read-only form shows values in place of its fields, and knows whether the last one is empty", async () => {
  const renderValue = (value: string) => (
    <FieldContextProvider readOnly>
      <Input labelText="Phone" value={value} />
      <IsEmpty />
    </FieldContextProvider>
  );
  const screen = await render(renderValue(""));
  await expect.element(screen.getByText("No data")).toBeVisible();
  await expect.element(screen.getByRole("status")).toHaveTextContent("true");
  // "0" is a value and must not be taken for an empty one.
  await screen.rerender(renderValue("0"));
  await expect.element(screen.getByText("0")).toHaveStyle({ fontWeight: "500" });
  await expect.element(screen.getByRole("status")).toHaveTextContent("false");
  // Outside the provider and without a value, the given text replaces "No data".
  await render(<ReadOnlyText noDataFallbackText="Nobody yet" />);
  await expect.element(screen.getByText("Nobody yet")).toBeVisible();
});

test("Enter in a form without a submit handler doesn't reload the page", async () => {
  const screen = await render(
    <Form>
      <Input labelText="Name" />
    </Form>,
  );
  const submits: Event[] = [];
  // In the capture phase this listener runs before React's handler, when nothing is prevented yet.
  // So it keeps the event, and `defaultPrevented` is read after the dispatch is over.
  document.addEventListener("submit", (event) => submits.push(event), { capture: true, once: true });
  await screen.getByRole("textbox").click();
  // A form with a single text field is submitted by Enter even without a button.
  await userEvent.keyboard("{Enter}");
  expect(submits.map((event) => event.defaultPrevented)).toEqual([true]);
});

// The dialog is elsewhere in the DOM, but React passes its key events on to the form around the
// portal. That form has a fitting primary button, so just the check for a nested layer keeps it
// from being clicked.
test("the shortcut in a dialog doesn't submit the form that opened it", async () => {
  const onSubmit = vi.fn();
  const screen = await render(
    <Form onSubmit={onSubmit}>
      <Submit />
      <ModalPortal>
        <Modal title="Rename">
          <Input labelText="Name" />
        </Modal>
      </ModalPortal>
    </Form>,
  );
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  expect(onSubmit).not.toHaveBeenCalled();
});
