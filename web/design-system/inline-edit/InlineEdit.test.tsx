/*
 * Drives `InlineEdit` through real keyboard and pointer input, mostly with a plain text field from
 * `renderField`. The tests cover opening and leaving the editor, where focus goes afterwards,
 * which edits are saved, refused or dropped, and what happens when the `value` prop changes
 * meanwhile. As `value` usually stays "Ada" after a save, the view shows whether the component
 * displays its own edited value or the prop.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { InlineEdit } from "./InlineEdit";
import { ChosenFromAList, WithMoreActions } from "./InlineEdit.example";
import { ValueLine } from "./ValueLine";

/**
 * Fixes the generic `Value` to string, so that overrides of the callbacks are typed.
 */
type FieldProps = Partial<React.ComponentProps<typeof InlineEdit<string>>>;

/**
 * A function, not a component: calling it again for `rerender` yields the same element types, so
 * an open editor keeps its state. The button gives the tests something outside to press.
 */
const renderField = (props: FieldProps = {}) => (
  <>
    <InlineEdit
      value="Ada"
      renderView={({ value }) => <span>{value}</span>}
      renderEdit={({ value, onChange }) => (
        // biome-ignore lint/a11y/noAutofocus: mimics a real editor.
        <input autoFocus aria-label="Name" value={value} onChange={(event) => onChange(event.target.value)} />
      )}
      {...props}
    />
    <button type="button">Elsewhere</button>
  </>
);

test("is edited by keyboard alone, and keeps its place in the order of Tab", async () => {
  const screen = await render(<WithMoreActions />);
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await userEvent.keyboard("{End}.org{Enter}");
  // The view is a new element after the save, so having focus proves that it was restored.
  const view = screen.getByRole("button", { name: "ada@aldermoss.example.org" });
  await expect.element(view).toHaveFocus();
  // The edit button has a `tabIndex` of -1, so the next stop is the custom action.
  await userEvent.tab();
  await expect.element(screen.getByRole("button", { name: "Open in new tab" })).toHaveFocus();
});

test("Space edits a value too, unless it belongs to a text that goes on after a save", async () => {
  const screen = await render(renderField());
  await userEvent.tab();
  // The first Space opens the editor and must not be typed into it, or the name would not be
  // exactly "Ada!".
  await userEvent.keyboard(" {End}!{Enter}");
  const view = screen.getByRole("button", { name: "Ada!" });
  await expect.element(view).toHaveFocus();
  await userEvent.keyboard("Thank you");
  await expect.element(view).toHaveFocus();
});

test("a click beside the value edits it on a line of the details, and only there", async () => {
  const line = <ValueLine>{renderField({ value: "Ben" })}</ValueLine>;
  const screen = await render(
    <>
      {renderField()}
      {line}
    </>,
  );
  // At 200 pixels the click lands beside the short name. The plain field is clicked first, and had
  // it opened too, the single textbox expected below would be ambiguous.
  for (const group of screen.getByRole("group").all()) await group.click({ position: { x: 200, y: 5 } });
  await expect.element(screen.getByRole("textbox")).toHaveValue("Ben");
});

test("a longer text goes on at its end, too", async () => {
  const screen = await render(
    renderField({
      renderEdit: ({ value, onChange }) => (
        // biome-ignore lint/a11y/noAutofocus: mimics a real editor.
        <textarea autoFocus value={value} onChange={({ target }) => onChange(target.value)} />
      ),
    }),
  );
  await screen.getByText("Ada").click();
  // No End key first, unlike above: where the caret starts is the point.
  await userEvent.keyboard(" Quill");
  await expect.element(screen.getByRole("textbox")).toHaveValue("Ada Quill");
});

test("Escape reverts the input, and no application shortcut sees the keys", async () => {
  const [onCancel, onSave, onKey, onEditModeChange] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const screen = await render(renderField({ onCancel, onSave, onEditModeChange }));
  await screen.getByText("Ada").click();
  // Added after the click and above React's root, so it sees any key press that the editor lets
  // through.
  document.addEventListener("keydown", onKey);
  await userEvent.keyboard("x{Escape}");
  document.removeEventListener("keydown", onKey);
  await expect.element(screen.getByText("Ada")).toBeVisible();
  // One cancel, no save, and neither the "x" nor Escape reached the document.
  expect([onCancel, onSave, onKey].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0]);
  expect(onEditModeChange.mock.calls).toEqual([[true], [false]]);
});

test("Enter on Cancel cancels, and Enter in a composed word does nothing", async () => {
  const onSave = vi.fn();
  const screen = await render(renderField({ onSave }));
  await screen.getByText("Ada").click();
  await screen.getByRole("textbox").fill("東京");
  const press = { key: "Enter", isComposing: true, bubbles: true, cancelable: true };
  // `dispatchEvent` returns true if nobody prevented the default, so this Enter was left to the
  // input method.
  expect(screen.getByRole("textbox").element().dispatchEvent(new KeyboardEvent("keydown", press))).toBe(true);
  // Enter bubbles from the button through the editor. Treated there as a save, it would submit the
  // changed text instead of cancelling.
  (screen.getByRole("button", { name: "Cancel" }).element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Ada")).toBeVisible();
  expect(onSave).not.toHaveBeenCalled();
});

// A refusal is either the value false or a rejection; undefined, which a plain mock returns, is
// accepted.
test.each([
  ["false", () => false],
  ["a promise of false", async () => false],
  ["a rejection", () => Promise.reject(new Error("Too long"))],
])("%s as the result of a save restores the old value", async (_, onSave) => {
  const screen = await render(renderField({ onSave }));
  await screen.getByText("Ada").click();
  await screen.getByRole("textbox").fill("Bruno");
  await screen.getByRole("button", { name: "Save" }).click();
  // The view may show "Bruno" for a moment, since the editor closes before the answer is awaited,
  // so the expectation has to poll.
  await expect.element(screen.getByText("Ada")).toBeVisible();
});

test.each([
  ["nothing was typed", "{Shift}", "{Shift}"],
  ["the input was taken back", "x", "{Backspace}"],
])("a value from outside isn't undone by an editor in which %s", async (_, before, after) => {
  // An outside press would save here, so the absence of a call is due to the value being
  // unchanged.
  const props = { onSave: vi.fn(), autoSubmitOnOutsideClick: true };
  const screen = await render(renderField(props));
  await screen.getByText("Ada").click();
  await userEvent.keyboard(before);
  // In the first case the untouched editor adopts "Chiara" at once. In the second the "x" holds it
  // off, and Backspace then returns to "Ada", which equals the value the edit opened with; leaving
  // therefore falls back to the prop.
  await screen.rerender(renderField({ ...props, value: "Chiara" }));
  await userEvent.keyboard(after);
  await screen.getByText("Elsewhere").click();
  await expect.element(screen.getByText("Chiara")).toBeVisible();
  expect(props.onSave).not.toHaveBeenCalled();
});

test("shows an accepted value at once; a value from outside replaces it, but never what is being typed", async () => {
  const onSave = vi.fn();
  const screen = await render(renderField({ onSave }));
  await screen.getByText("Ada").click();
  await screen.getByRole("textbox").fill("Bruno");
  // The input differs from the "Ada" it opened with, so the new prop is not adopted.
  await screen.rerender(renderField({ onSave, value: "Chiara" }));
  await expect.element(screen.getByRole("textbox")).toHaveValue("Bruno");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Bruno")).toBeVisible();
  // The second argument is the value the edit began with, not the "Chiara" that arrived during it.
  expect(onSave).toHaveBeenCalledExactlyOnceWith("Bruno", "Ada");
  // The accepted "Bruno" stays on show while the prop is still "Chiara"; only a prop that changes
  // replaces it.
  await screen.rerender(renderField({ onSave, value: "Dmitri" }));
  await expect.element(screen.getByText("Dmitri")).toBeVisible();
});

// The second column is the number of saves. A save also closes the editor, so the number of
// textboxes left is one minus it.
test.each([
  [true, 1],
  [false, 0],
])("a press outside saves only where that is wanted: %s", async (autoSubmitOnOutsideClick, times) => {
  const onSave = vi.fn();
  const screen = await render(renderField({ onSave, autoSubmitOnOutsideClick }));
  await screen.getByText("Ada").click();
  await userEvent.keyboard("x");
  await screen.getByRole("button", { name: "Elsewhere" }).click();
  expect(onSave).toHaveBeenCalledTimes(times);
  expect(screen.getByRole("textbox").elements()).toHaveLength(1 - times);
});

test("a choice in a list that belongs to the editor saves and closes it", async () => {
  const screen = await render(<ChosenFromAList />);
  await screen.getByText("Normal").click();
  // One click has to do it all: the choice changes the value, and `autoSaveOnChange` saves it and
  // leaves the editor.
  await screen.getByRole("option", { name: "High" }).click();
  await expect.element(screen.getByText("High")).toBeVisible();
  await expect.element(screen.getByRole("combobox")).not.toBeInTheDocument();
});

/**
 * Puts the number of saves on the page, in an `output`, whose implicit role is status.
 */
function Counter() {
  const [count, setCount] = useState(0);
  return (
    <>
      <output>{count}</output>
      {renderField({ onSave: () => setCount(count + 1) })}
    </>
  );
}

test("nothing is saved that did not change", async () => {
  const screen = await render(<Counter />);
  await screen.getByText("Ada").click();
  // Equality with the opening value decides, not whether a key was pressed: the text is "Ada"
  // again, so Enter closes the editor without calling `onSave`.
  await userEvent.keyboard("x{Backspace}{Enter}");
  await expect.element(screen.getByText("Ada")).toBeVisible();
  await expect.element(screen.getByRole("status")).toHaveTextContent("0");
});
