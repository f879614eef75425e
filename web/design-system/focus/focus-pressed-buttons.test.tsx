/*
 * Checks that the installed listeners focus a pressed button and cancel text input outside the
 * focused text, whichever browser runs the tests. Events are dispatched by hand, so what changes
 * comes from the listeners and not from the browser.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { focusPressedButtons } from "./focus-pressed-buttons";

beforeEach(() => {
  // The vendor is read only once, on installation, so the fake value can go again as soon as the
  // listeners are in place.
  const vendor = vi.spyOn(navigator, "vendor", "get").mockReturnValue("Apple Computer, Inc.");
  onTestFinished(focusPressedButtons());
  vendor.mockRestore();
});

test("in Safari too, a pressed button gets the focus, unless it leaves that where it is", async () => {
  const onBlur = vi.fn();
  const { getByRole } = await render(
    <>
      <input onBlur={({ relatedTarget }) => onBlur(relatedTarget?.textContent)} />
      <button type="button" onMouseDown={(event) => event.preventDefault()}>
        Bold
      </button>
      <button type="button">
        <span>Close</span>
      </button>
    </>,
  );
  // An event that no pointer has caused moves no focus by itself.
  const press = (name: string) =>
    (
      getByRole("button", { name }).element().firstElementChild ?? getByRole("button", { name }).element()
    ).dispatchEvent(new MouseEvent("mousedown", { bubbles: true, cancelable: true }));
  getByRole("textbox").element().focus();
  press("Bold");
  await expect.element(getByRole("textbox")).toHaveFocus();
  // This lands on the span, so the button has to be found from inside it.
  press("Close");
  await expect.element(getByRole("button", { name: "Close" })).toHaveFocus();
  // The press of Bold was cancelled by its own handler before it reached the window, so it caused
  // no blur.
  expect(onBlur).toHaveBeenCalledExactlyOnceWith("Close");
});

test("in Safari too, a text is written only while it has the focus, also inside its paragraphs", async () => {
  const { getByRole, getByTestId, getByText } = await render(
    <>
      <div data-testid="text" contentEditable suppressContentEditableWarning>
        <p>Hello</p>
      </div>
      <button type="button">Menu</button>
    </>,
  );
  // Tells whether the event got through: `dispatchEvent` returns false once a listener has called
  // `preventDefault`.
  const isEntered = (inputType: string) =>
    getByText("Hello")
      .element()
      .dispatchEvent(new InputEvent("beforeinput", { inputType, bubbles: true, cancelable: true }));
  getByTestId("text").element().focus();
  expect(isEntered("insertFromPaste")).toBe(true);
  getByRole("button").element().focus();
  // Typing is cancelled now that the button has the focus, but a drop may go into a text without
  // it.
  expect(["insertText", "insertFromDrop"].map(isEntered)).toEqual([false, true]);
});
