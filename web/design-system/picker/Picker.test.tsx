/*
 * Drives the picker in a real browser by keyboard and mouse, and checks what people see, what has
 * the focus and what gets reported. Many tests go through `setup`, which puts `Field` in a form
 * and returns locators and recorders. `Field` plays the parent that accepts a selection and hands
 * it back, so a later step in a test builds on the choice before it. The others render `Picker` or
 * an example directly where they need their own layout, rerender with other props or refuse a
 * choice. The steps within a test share one page and depend on their order.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Picker } from "./Picker";
import { FiveThousandOptions, InADialog } from "./Picker.example";
import type { PickerOption } from "./picker.types";

/**
 * Key and name are the same word, so the reported keys and the ids in `aria-activedescendant` can
 * be compared with what the rows show.
 */
const fruit: PickerOption[] = ["Apple", "Banana", "Cherry", "Damson"].map((name) => ({ key: name, name }));

/**
 * `start` takes the place of `selected`: it holds the keys chosen at first, and after that `Field`
 * keeps the selection itself.
 */
type FieldProps = Omit<React.ComponentProps<typeof Picker>, "selected"> & { start?: string[] };

/**
 * A parent with state. `selected` and `onSelect` come after the spread props, so a test can't
 * replace the wiring that feeds a choice back into the picker.
 */
function Field({ start = [], onSelect, options = fruit, ...props }: FieldProps) {
  const [selected, setSelected] = useState<PickerOption[] | null>(options.filter(({ key }) => start.includes(key)));
  return (
    <Picker
      labelText="Fruit"
      searchMode="always"
      options={options}
      {...props}
      selected={selected}
      onSelect={(selection) => {
        // Without this update the picker would go on showing the old selection, and a second
        // choice would be worked out from `start` again.
        setSelected(selection);
        onSelect?.(selection);
      }}
    />
  );
}

/**
 * Renders the field in a form 300 pixels wide with a button after it, which gives Tab somewhere to
 * go and Enter something to submit by mistake.
 */
async function setup(props: FieldProps = {}) {
  // One entry for each call of `onSelect`: the keys in the order of the selection, or null for a
  // cleared choice. An empty array means that nothing was reported.
  const reported: (string[] | null)[] = [];
  // Preventing the default keeps an unwanted submit from navigating away from the test page, so
  // the mock can still be checked.
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const screen = await render(
    <form onSubmit={onSubmit} style={{ width: 300 }}>
      <Field {...props} onSelect={(selection) => reported.push(selection?.map(({ key }) => key) ?? null)} />
      <button type="submit">Next</button>
    </form>,
  );
  // Locators look for their element when they are used, so `list` and `row` can be made here while
  // the list is still closed.
  const trigger = screen.getByRole("combobox", { name: props.labelText === "" ? undefined : "Fruit" });
  const row = (name: string) => screen.getByRole("option", { name });
  const list = screen.getByRole("listbox");
  return { screen, trigger, row, list, reported, onSubmit };
}

test("one choice by keyboard alone: open, search, choose, and go on with Tab", async () => {
  const { trigger, list, reported, onSubmit, screen } = await setup();
  await userEvent.tab();
  await expect.element(trigger).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(screen.getByRole("searchbox")).toHaveFocus();
  // Only "Banana" contains "an". The search makes the first match active, so Enter takes it
  // without an arrow key.
  await userEvent.keyboard("an{Enter}");
  expect(reported).toEqual([["Banana"]]);
  await expect.element(list).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
  await expect.element(trigger).toHaveTextContent("Banana");
  // Tab has to go on from the trigger. If the closing list had dropped the focus, "Next" wouldn't
  // be the following stop.
  await userEvent.tab();
  await expect.element(screen.getByRole("button", { name: "Next" })).toHaveFocus();
  expect(onSubmit).not.toHaveBeenCalled();
});

test("typing on a closed field begins the search", async () => {
  const { screen, reported } = await setup();
  await userEvent.tab();
  // The first letter both opens the list and lands in the search field. If it were used up by the
  // opening, the field would hold just "h".
  await userEvent.keyboard("ch");
  await expect.element(screen.getByRole("searchbox")).toHaveValue("ch");
  // Enter chooses Cherry and closes the list, so "da" is typed on the closed trigger again. In a
  // single choice Damson then replaces Cherry and isn't added to it.
  await userEvent.keyboard("{Enter}da{Enter}");
  expect(reported).toEqual([["Cherry"], ["Damson"]]);
});

test("Enter without a match neither chooses nor submits the form around", async () => {
  const { screen, reported, onSubmit } = await setup();
  await userEvent.tab();
  // On a closed trigger Enter opens the list. The form would be submitted here if the key kept its
  // default action.
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByRole("searchbox")).toHaveFocus();
  // With no match there is no active row, so Enter has nothing to choose, and it still must not
  // reach the form.
  await userEvent.keyboard("zz{Enter}");
  await expect.element(screen.getByText("No results found")).toBeVisible();
  expect(reported).toEqual([]);
  expect(onSubmit).not.toHaveBeenCalled();
});

test("leaves the keys of a composed word alone", async () => {
  const { screen, reported } = await setup();
  await userEvent.tab();
  // "a" matches Apple, which becomes the active row. An Enter handled by mistake would therefore
  // show up in `reported`.
  await userEvent.keyboard("{Enter}a");
  const search = screen.getByRole("searchbox");
  const press = { key: "Enter", isComposing: true, bubbles: true, cancelable: true };
  // `dispatchEvent` returns false once a handler has prevented the default of a cancelable event.
  // True means that the key was left to the input method, which needs it to finish the word.
  expect(search.element().dispatchEvent(new KeyboardEvent("keydown", press))).toBe(true);
  expect(reported).toEqual([]);
});

test("several choices: a click keeps the list open and the search field in use", async () => {
  const { screen, trigger, row, list, reported } = await setup({ mode: "multi", start: ["Apple"] });
  await trigger.click();
  // The click lands on a row, yet the focus has to be in the search field afterwards, so that
  // typing can go on between two clicks.
  await row("Cherry").click();
  await expect.element(screen.getByRole("searchbox")).toHaveFocus();
  await row("Apple").click();
  await row("Cherry").click();
  // Apple is chosen at the start, so Cherry is added after it, then Apple and Cherry are taken
  // away in turn. Taking away the last one by a click reports an empty array, not null.
  expect(reported).toEqual([["Apple", "Cherry"], ["Cherry"], []]);
  await expect.element(list).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(list).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
});

test("Backspace edits the text first, then takes the last tag; held down it only empties the text", async () => {
  const { screen, reported } = await setup({ mode: "multi", start: ["Apple", "Banana"] });
  await userEvent.tab();
  // The two presses of Backspace remove "h" and "c". Neither of them may touch the tags, although
  // the second leaves the field empty.
  await userEvent.keyboard("{Enter}ch{Backspace}{Backspace}");
  expect(reported).toEqual([]);
  // `repeat: true` is what the browser sends while a key is held down. Somebody who holds
  // Backspace to empty the text must not lose the tags after it as well.
  const held = new KeyboardEvent("keydown", { key: "Backspace", repeat: true, bubbles: true });
  screen.getByRole("searchbox").element().dispatchEvent(held);
  expect(reported).toEqual([]);
  // A new press in the empty field takes Banana, the last tag, and leaves Apple.
  await userEvent.keyboard("{Backspace}");
  expect(reported).toEqual([["Apple"]]);
});

// Each row gives the end of the title, the extra props and the expected reports. `[null]` is one
// report of a cleared choice, `[]` is no report.
test.each([
  ["clears one choice", {}, [null]],
  ["does nothing to a required one", { required: true }, []],
  ["does nothing to one without a clear button", { hideClearButton: true }, []],
])("Delete on the trigger %s", async (_, props, expected) => {
  const { reported } = await setup({ ...props, start: ["Apple"] });
  await userEvent.tab();
  await userEvent.keyboard("{Delete}");
  expect(reported).toEqual(expected);
});

test("select-all leaves out what the parent disabled, and keeps what can't be removed", async () => {
  // Banana can't be chosen, and Cherry can't be taken away. Nothing is passed as `start`, so a tag
  // for Cherry shows that a fixed option counts as chosen without being in the parent's selection.
  const options = fruit.map((option) => ({
    ...option,
    disabled: option.key === "Banana",
    nonRemovable: option.key === "Cherry",
  }));
  const { trigger, row, screen, reported } = await setup({ mode: "multi", options, selectAllOptionText: "All" });
  await expect.element(screen.getByTestId("multi-picker-tag-Cherry")).toBeVisible();
  await trigger.click();
  await row("All").click();
  // The row counts as selected although Banana isn't, because a disabled option is no part of
  // "all". Otherwise a second click could never deselect.
  await expect.element(row("All")).toHaveAttribute("aria-selected", "true");
  await row("All").click();
  // Cherry comes first because it was there before; Apple and Damson follow in the order of the
  // list. The second click takes back those two only.
  expect(reported).toEqual([["Cherry", "Apple", "Damson"], ["Cherry"]]);
  // With nothing but a fixed option left there is nothing to clear, so neither the clear icon nor
  // Cherry's own remove button is offered.
  await expect.element(screen.getByTestId("clear-picker-icon")).not.toBeInTheDocument();
  await expect.element(screen.getByRole("button", { name: "Remove Cherry" })).not.toBeInTheDocument();
  await expect.element(row("Cherry")).toHaveAttribute("aria-disabled", "true");
});

test("select-all after a search takes only what was found, and leaves the rest as it is", async () => {
  const { trigger, row, reported } = await setup({ mode: "multi", start: ["Cherry"], selectAllOptionText: "All" });
  await trigger.click();
  // Banana is the only match, so from here on the row "All" stands for Banana alone. Cherry is
  // chosen but hidden by the search.
  await userEvent.keyboard("an");
  await expect.element(row("All")).toHaveAttribute("aria-selected", "false");
  await row("All").click();
  await expect.element(row("All")).toHaveAttribute("aria-selected", "true");
  await row("All").click();
  // Cherry survives both clicks: Banana is added behind it and then taken away again.
  expect(reported).toEqual([["Cherry", "Banana"], ["Cherry"]]);
});

test("the arrow keys pass over headers and disabled rows, and stop at the ends", async () => {
  // The rows are the header, Apple, Banana, Cherry and Damson, at 0 to 4. With Banana and Damson
  // disabled, only 1 and 3 can be reached.
  const options = [{ key: "h", name: "Fresh", groupHeader: true }, ...fruit.slice(0, 2), ...fruit.slice(2)].map(
    (option) => ({ ...option, disabled: option.key === "Banana" || option.key === "Damson" }),
  );
  const { trigger, row } = await setup({ options });
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  // A row's id is its key. The focus stays where it is while this attribute on the trigger names
  // the active row.
  const expectActive = (name: string) => expect.element(trigger).toHaveAttribute("aria-activedescendant", name);
  await userEvent.keyboard("{ArrowDown}");
  await expectActive("Apple");
  // The first press goes from 1 past Banana to 3. The other two find only Damson below and stay at
  // Cherry.
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowDown}");
  await expectActive("Cherry");
  // The first press returns to Apple. The second finds nothing but the header above and stays.
  await userEvent.keyboard("{ArrowUp}{ArrowUp}");
  await expectActive("Apple");
  await expect.element(row("Apple")).toBeVisible();
});

test("the arrow keys stop at a disabled row that says why, and Enter doesn't choose it", async () => {
  // Unlike a plain disabled row, one with `disabledReason` can be reached, since the keyboard is
  // otherwise unable to show the reason.
  const options = fruit.map((option) =>
    option.key === "Banana" ? { ...option, disabled: true, disabledReason: "Sold out" } : option,
  );
  const { screen, reported } = await setup({ options });
  await userEvent.tab();
  await userEvent.keyboard("{Enter}{ArrowDown}{ArrowDown}");
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Sold out");
  await userEvent.keyboard("{Enter}");
  expect(reported).toEqual([]);
  // The refused Enter must leave the list open and Banana active, so that one more step down
  // arrives at Cherry.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(reported).toEqual([["Cherry"]]);
});

// Both cases begin with Damson chosen, at index 3. In the first the search for a next row ends
// below the list and falls back to 3. In the second Damson can't be toggled, so the keys begin
// above the list and reach Apple at 0.
test.each([
  ["the chosen row when none comes after it", fruit, "Damson"],
  [
    "the first one when the chosen row can't be left out",
    [...fruit.slice(0, 3), { ...fruit[3], nonRemovable: true }],
    "Apple",
  ],
])("the arrow keys start at %s", async (_, options, name) => {
  const { trigger } = await setup({ mode: "multi", options: options as PickerOption[], start: ["Damson"] });
  await userEvent.tab();
  await userEvent.keyboard("{Enter}{ArrowDown}");
  await expect.element(trigger).toHaveAttribute("aria-activedescendant", name);
});

test("the label opens the list and then leaves it open; the chevron and a press elsewhere close it", async () => {
  const { screen, list } = await setup();
  await screen.getByText("Fruit").click();
  await expect.element(list).toBeVisible();
  // A press on the label lies outside both trigger and list, and would close the list if it
  // counted as an outside press.
  await screen.getByText("Fruit").click();
  await expect.element(list).toBeVisible();
  await screen.getByTestId("trigger-chevron").click();
  await expect.element(list).not.toBeInTheDocument();
  await screen.getByTestId("trigger-chevron").click();
  await expect.element(list).toBeVisible();
  // At 390 pixels the press falls to the right of the form, which is 300 wide.
  await userEvent.click(document.body, { position: { x: 390, y: 5 } });
  await expect.element(list).not.toBeInTheDocument();
});

test("the footer is one step below the last row", async () => {
  const onClick = vi.fn();
  const { screen, list, trigger } = await setup({ footerItem: { children: "Add fruit", onClick } });
  await userEvent.tab();
  // Four presses walk through the four fruits, and the fifth moves the real focus to the footer
  // button.
  await userEvent.keyboard("{Enter}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}");
  const footer = screen.getByRole("button", { name: "Add fruit" });
  await expect.element(footer).toHaveFocus();
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(screen.getByRole("searchbox")).toHaveFocus();
  // Tab is the other way from the search field to the footer. Enter then activates the button,
  // which closes the list and calls `onClick`.
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  expect(onClick).toHaveBeenCalledOnce();
  await expect.element(list).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
});

test("in a dialog the list shows above it, and Escape closes only the list", async () => {
  const screen = await render(<InADialog />);
  await screen.getByRole("button", { name: "Assign chat" }).click();
  await screen.getByRole("combobox").click();
  await userEvent.keyboard("grace");
  await screen.getByRole("option", { name: "Grace Mbeki" }).click();
  await expect.element(screen.getByRole("combobox")).toHaveTextContent("Grace Mbeki");
  // Choosing Grace closed the list. It has to be open again for the first Escape to have something
  // to close before the dialog.
  await screen.getByRole("combobox").click();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("listbox")).not.toBeInTheDocument();
  await expect.element(screen.getByRole("dialog")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("dialog")).not.toBeInTheDocument();
});

test("a list that opened above its trigger stays there while a search makes it shorter", async () => {
  // Forty options exceed the search threshold, so there is a search field, and they need more
  // height than there is below the trigger.
  const options = Array.from({ length: 40 }, (_, at) => ({ key: `row-${at}`, name: `Row ${at}` }));
  const screen = await render(
    <div style={{ paddingTop: window.innerHeight - 150 }}>
      <Picker options={options} placeholder="Rows" />
    </div>,
  );
  const [trigger, list] = [screen.getByRole("combobox"), screen.getByTestId("picker-list")];
  // Distance from the bottom of the list to the top of the trigger. It is positive only with the
  // list above; 4 is the offset that the picker asks for.
  const getGap = () =>
    Math.round(trigger.element().getBoundingClientRect().top - list.element().getBoundingClientRect().bottom);
  await trigger.click();
  await expect.poll(getGap).toBe(4);
  await userEvent.keyboard("39");
  await expect.poll(() => screen.getByRole("option").elements().length).toBe(1);
  // The position is updated as frames pass, so a jump to the other side could come late. A poll
  // would pass at once and miss it, hence the wait and a single check.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(getGap()).toBe(4);
});

test("the placeholder serves as a missing label, and a read-only picker shows only names", async () => {
  const screen = await render(<Picker options={fruit} placeholder="Choose fruit" />);
  await expect.element(screen.getByRole("combobox", { name: "Choose fruit" })).toBeVisible();
  // `readOnly` inside `inputProps` has to work like the prop of the same name, which the next
  // rerender uses, this time without a selection.
  await screen.rerender(
    <Picker options={fruit} mode="multi" selected={fruit.slice(0, 2)} inputProps={{ readOnly: true }} />,
  );
  await expect.element(screen.getByTestId("picker-read-only")).toHaveTextContent("Apple, Banana");
  await screen.rerender(<Picker options={fruit} readOnly />);
  await expect.element(screen.getByTestId("picker-read-only")).toHaveTextContent("No data");
});

test("of 5,000 options only those in sight are rendered, and the search finds them all", async () => {
  const screen = await render(<FiveThousandOptions />);
  await screen.getByRole("combobox").click();
  const list = screen.getByRole("listbox");
  const countRows = () => list.element().querySelectorAll("[role=option]").length;
  // The rows appear only after the list has been measured, so the first count has to be polled.
  // The upper limit is loose, because the number in sight depends on the row height.
  await expect.poll(countRows).toBeGreaterThan(5);
  expect(countRows()).toBeLessThan(40);
  await userEvent.keyboard("byrne 4992");
  await screen.getByRole("option", { name: "Liam Byrne 4992" }).click();
  // Emptying the search drops the active row, so ArrowDown begins at the chosen one, thousands of
  // rows down. The list has to scroll there and still render only a few.
  await userEvent.clear(screen.getByRole("searchbox"));
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(screen.getByRole("option", { name: "Bruno Okafor 4994" })).toBeVisible();
  expect(countRows()).toBeLessThan(40);
});

test("doesn't show a choice that its parent refused", async () => {
  // This parent hears of the choice but never changes `selected`. The picker must go on showing
  // Apple, since the prop decides and not the click.
  const onSelect = vi.fn();
  const screen = await render(
    <Picker labelText="Fruit" options={fruit} selected={fruit.slice(0, 1)} onSelect={onSelect} />,
  );
  await screen.getByRole("combobox").click();
  await screen.getByRole("option", { name: "Cherry" }).click();
  expect(onSelect).toHaveBeenCalledOnce();
  await expect.element(screen.getByRole("combobox")).toHaveTextContent("Apple");
});

test.each(["never", "always"] as const)("Space selects the active option with search mode %s", async (searchMode) => {
  const { trigger, list, reported } = await setup({ searchMode });
  await trigger.click();
  // Two steps lead to Banana, and Space follows while the search phrase is empty. It must choose
  // then, and not be typed, even with a search field in use.
  await userEvent.keyboard("{ArrowDown}{ArrowDown} ");
  expect(reported).toEqual([["Banana"]]);
  await expect.element(list).not.toBeInTheDocument();
});

test("Space inside a search phrase is typed", async () => {
  const { trigger, screen, reported } = await setup();
  await trigger.click();
  // "a" already makes Apple the active row, so a Space that chose would be reported.
  await userEvent.keyboard("a ");
  await expect.element(screen.getByRole("searchbox")).toHaveValue("a ");
  expect(reported).toEqual([]);
});
