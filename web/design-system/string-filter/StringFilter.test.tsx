/*
 * Checks when the text filter applies, removes or cancels, using the keyboard, the operator menu
 * and clicks elsewhere. The first test runs the example, whose parent stores values and closes the
 * editor. The others use a fixed parent with mock callbacks, so what they see comes from the
 * filter itself.
 */
import type { ComponentProps } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { StringFilter, StringFilterOperator, type StringFilterValue } from "./StringFilter";
import { ByText } from "./StringFilter.example";

const { Contains, HasAnyValue, IsNot } = StringFilterOperator;
const value = (stringValue: string, operator: StringFilterValue["operator"] = Contains) => ({ operator, stringValue });
const callbacks = { onApply: vi.fn(), onRemove: vi.fn(), onCancel: vi.fn() };

/**
 * `isOpen` stays as given whatever the callbacks report. The paragraph is a place to click outside
 * the editor, set well below it.
 */
const NameFilter = (props: Partial<ComponentProps<typeof StringFilter>>) => (
  <>
    <StringFilter filterName="Name" initialValue={value("ada")} isOpen {...callbacks} {...props} />
    <p style={{ marginTop: 300 }}>Elsewhere</p>
  </>
);
const chip = () => page.getByRole("group", { name: "Name" });

// The mocks are shared by the tests in this file, so calls from one would otherwise count in the
// next.
beforeEach(() => {
  vi.clearAllMocks();
});

test("a text is applied by Enter, and once more when the editor closes", async () => {
  await render(<ByText />);
  await userEvent.click(chip().getByRole("button"));
  await userEvent.fill(page.getByRole("textbox"), "okafor");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("textbox")).toHaveFocus();
  // Enter applied "okafor" and left the focus in the field. This letter makes it "okafora", which
  // gets applied without a second Enter, by closing the editor.
  await userEvent.keyboard("a");
  await userEvent.click(chip().getByRole("button", { name: "okafora" }));
  await expect.element(page.getByRole("textbox")).not.toBeInTheDocument();
  await expect.element(chip()).toHaveTextContent("Name contains okafora");
});

test("an editor that closes without a text removes its filter", async () => {
  await render(<NameFilter initialValue={value("")} />);
  await userEvent.click(page.getByText("Elsewhere"));
  // No arguments are passed, so a parent that looks for `keepPopoverOpen` closes the editor.
  expect(callbacks.onRemove.mock.calls[0]).toEqual([]);
  expect(callbacks.onApply).not.toHaveBeenCalled();
});

test("Escape takes back what was typed", async () => {
  await render(<NameFilter />);
  await userEvent.fill(page.getByRole("textbox"), "bo");
  await userEvent.keyboard("{Escape}");
  // The text returns to the `initialValue`, "ada", which never changed because nothing was
  // applied.
  await expect.element(page.getByRole("textbox")).toHaveValue("ada");
  expect(callbacks.onCancel).toHaveBeenCalledOnce();
  expect(callbacks.onApply).not.toHaveBeenCalled();
});

test("another operator is applied with its text", async () => {
  await render(<NameFilter />);
  const choose = async (operator: string) => {
    await userEvent.click(page.getByRole("button", { name: "Filter list header" }));
    await userEvent.click(page.getByRole("menuitemcheckbox", { name: operator }));
  };
  await choose(IsNot);
  // The `true` asks the parent to keep the editor open, since the text may still be edited.
  expect(callbacks.onApply).toHaveBeenLastCalledWith(value("ada", IsNot), true);
  await choose(HasAnyValue);
  // "has any value" drops the text and comes without the `true`, so the parent may close.
  expect(callbacks.onApply).toHaveBeenLastCalledWith(value("", HasAnyValue));
  await expect.element(page.getByRole("textbox")).not.toBeInTheDocument();
});

test("a closed filter follows the applied text", async () => {
  const screen = await render(<NameFilter isOpen={false} />);
  // The new value arrives from outside while the editor is closed, and the filter must not hold on
  // to "ada".
  await screen.rerender(<NameFilter isOpen={false} initialValue={value("emma")} />);
  await expect.element(chip()).toHaveTextContent("Name contains emma");
});
