/*
 * Runs the field in a real browser. Each test mounts Field through open, works on it with keys,
 * clicks, a paste or a composition, and then compares the text that reached the parent's state.
 * Field copies that state and its setter into two module variables while it renders, so a test has
 * to open a field before it reads or sets anything. Since the editor reports its text through a
 * React render, results are polled instead of read once.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { renderInApp } from "@/testing/render-in-app";
import { VariableTagEditor } from "./VariableTagEditor";
import { writeReference } from "./variable-references";

const SOURCES: VariableSource[] = [
  {
    taskReferenceName: "ticket",
    displayName: "Ticket",
    schema: {
      type: "object",
      properties: { id: { type: "string" }, tags: { type: "array", items: { type: "string" } } },
    },
  },
];
const ID = writeReference("ticket.id");

/**
 * Hold the state of the Field that rendered last. Tests read what the editor reported from the
 * first, and use the second to push in a value as a parent would.
 */
let value: string;
let setValue: (value: string) => void;

function Field({ initial, singleLine, sources }: { initial: string; singleLine: boolean; sources: VariableSource[] }) {
  [value, setValue] = useState(initial);
  return (
    <VariableTagEditor
      namespace="test"
      ariaLabel="Field"
      value={value}
      onChange={setValue}
      singleLine={singleLine}
      variableSources={sources}
    />
  );
}

/** Opens the field with the caret at the end of its text. */
async function open(initial: string, { singleLine = false, sources = SOURCES } = {}) {
  await renderInApp(<Field initial={initial} singleLine={singleLine} sources={sources} />);
  const field = page.getByRole("textbox", { name: "Field" });
  (field.element() as HTMLElement).focus();
  // Focus alone does not settle where the caret stands, and the key sequences in the tests count
  // their steps from the end.
  await userEvent.keyboard("{Control>}{End}{/Control}");
  return field;
}

/**
 * A key press arrives here only after the editor's update, the call of onChange and another
 * render, so a plain expect could still see the text before it.
 */
const expectValue = (expected: string) => expect.poll(() => value).toBe(expected);

function paste(text: string): void {
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", text);
  // The event goes to whatever has the focus, so a field must be open. It is cancelable so that
  // the editor can keep the browser from pasting as well.
  document.activeElement?.dispatchEvent(
    new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }),
  );
}

test("the caret, deletion and undo treat a pill as one character", async () => {
  await open(`a${ID}b`);
  // From the end, the first step passes "b" and the second the whole pill, so "x" lands between
  // "a" and the pill.
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}x");
  await expectValue(`ax${ID}b`);
  await userEvent.keyboard("{ArrowRight}y");
  await expectValue(`ax${ID}yb`);
  // The first key removes "y", the second the pill in one go.
  await userEvent.keyboard("{Backspace}{Backspace}");
  await expectValue("axb");
  // Undo brings back the pill but not "y", so the two deletions are separate steps of the history.
  await userEvent.keyboard("{Control>}z{/Control}");
  await expectValue(`ax${ID}b`);
  await userEvent.keyboard("{Control>}{Home}{/Control}{ArrowRight}{ArrowRight}{Delete}z");
  await expectValue("axzb");
});

test("a field with nothing but a pill can be left on both sides, and emptied", async () => {
  await open(ID, { singleLine: true });
  // Enter leaves no trace in the expected value, because a field of one line swallows the command
  // for a new paragraph.
  await userEvent.keyboard("b{Home}a{Enter}");
  await expectValue(`a${ID}b`);
  // The caret stands after "a": the pill and "b" go forwards, "a" goes backwards, and the empty
  // field still takes "c".
  await userEvent.keyboard("{Delete}{Delete}{Backspace}c");
  await expectValue("c");
});

test("a clicked pill is selected as a whole, and replaced by what is entered", async () => {
  const field = await open(`a${ID}b${ID}`);
  await field.getByText("id").first().click();
  await userEvent.keyboard("x");
  await expectValue(`axb${ID}`);
  // Only one pill is left by now, so the label is unique without first().
  await field.getByText("id").click();
  await userEvent.keyboard("{Backspace}");
  await expectValue("axb");
  // Undo returns the second pill, so that its own button can remove it; "d" then shows that the
  // caret stayed where the pill was.
  await userEvent.keyboard("{Control>}z{/Control}");
  await field.getByRole("button", { name: "Remove variable" }).click();
  await userEvent.keyboard("d");
  await expectValue("axbd");
});

// Each row gives a name, whether the field has one line, the pasted text, the expected value and
// the number of pills.
test.each([
  ["a reference between words", false, `to ${ID} now`, `to ${ID} now`, 1],
  ["a reference to nothing", false, "to ${", "to ${", 0],
  ["several lines", false, `a\r\n\r\n${ID}`, `a\n\n${ID}`, 1],
  ["several lines into one", true, "a\r\nb", "a b", 0],
])("pastes %s", async (_, singleLine, text, expected, pills) => {
  const field = await open("", { singleLine });
  paste(text);
  await expectValue(expected);
  expect(field.getByRole("button", { name: "Remove variable" }).elements()).toHaveLength(pills);
  // Typing shows that the caret ended up behind the pasted text.
  await userEvent.keyboard("!");
  await expectValue(`${expected}!`);
});

test("an input method writes right beside a pill", async () => {
  await open(ID, { singleLine: true });
  const compose = async (text: string) => {
    await cdp().send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
  };
  await compose("に");
  await compose("にほ");
  // Committing replaces the provisional "にほ", so no kana may remain in the value.
  await cdp().send("Input.insertText", { text: "日本" });
  await expectValue(`${ID}日本`);
  await userEvent.keyboard("{Home}");
  await compose("に");
  await cdp().send("Input.insertText", { text: "二" });
  await expectValue(`二${ID}日本`);
});

test("Tab indents, and a value from outside is taken over once the user has left", async () => {
  const field = await open(`a\n${ID}`);
  await userEvent.keyboard("{Control>}a{/Control}{Tab}");
  await expectValue(`  a\n  ${ID}`);
  setValue("from outside");
  // The field still has the focus, so the new value has to wait until the blur below.
  await expect.element(field).not.toHaveTextContent("from outside");
  (document.activeElement as HTMLElement).blur();
  await expect.element(field).toHaveTextContent("from outside");
});

test("a value is picked from the tree, at the caret", async () => {
  const field = await open("ab");
  await userEvent.keyboard("{ArrowLeft}");
  await page.getByRole("button", { name: "Insert variable" }).click();
  // Opening the picker with the mouse must not take the focus, or the caret between "a" and "b"
  // would be lost.
  await expect.element(field).toHaveFocus();
  await page.getByRole("button", { name: "Toggle ticket.tags" }).click();
  await page.getByTestId("schema-path-picker-index-ticket.tags").fill("12");
  // The click aims at the label, since a click that lands in the row's index field does not pick
  // the row.
  await page.getByRole("button", { name: "Select ticket.tags[12]" }).getByText("tags[12]").click();
  await expectValue(`a${writeReference("ticket.tags[12]")}b`);
  await userEvent.keyboard("!");
  await expectValue(`a${writeReference("ticket.tags[12]")}!b`);
});

test("without sources a reference is plain text", async () => {
  const field = await open(ID, { sources: [] });
  await expect.element(field).toHaveTextContent(ID);
  // Neither the button of the picker nor one for removing a pill may be there.
  expect(page.getByRole("button").elements()).toHaveLength(0);
});
