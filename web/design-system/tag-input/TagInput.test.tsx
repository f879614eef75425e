/*
 * Drives a TagInput inside a real form through keyboard, mouse and paste events, and checks the
 * tags it reports and where the focus ends up. Most tests go through setup, which renders Field
 * with some starting tags and returns locators and a getter. Field owns the tags as a parent
 * component would, so each change travels through onChange and comes back as props. The last block
 * tests the e-mail pattern alone.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../button/Button";
import { Form } from "../form/Form";
import { isEmailAddress } from "./email-pattern";
import { TagInput, type TagInputProps } from "./TagInput";
import { getTagValue, type TagItem } from "./tag-input.types";

/**
 * TagInput keeps no tags itself, so this wrapper stores them and also reports their plain values,
 * which a test can compare without caring about the object form.
 */
function Field({
  start,
  onTags,
  ...props
}: Partial<TagInputProps> & { start: TagItem[]; onTags: (tags: string[]) => void }) {
  const [tags, setTags] = useState(start);
  const change = (newTags: TagItem[]) => {
    setTags(newTags);
    onTags(newTags.map(getTagValue));
  };
  return <TagInput labelText="Send to" {...props} tags={tags} onChange={change} />;
}

async function setup(start: TagItem[] = [], props: Partial<TagInputProps> = {}) {
  // This variable is replaced on each change, so setup returns the function `getTags`. Returning
  // the array itself would give a test the starting values for good.
  let tags = start.map(getTagValue);
  // Without preventDefault a submit would navigate the test page away.
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const screen = await render(
    <form onSubmit={onSubmit}>
      <Field start={start} onTags={(newTags) => (tags = newTags)} {...props} />
      <button type="submit">Send</button>
    </form>,
  );
  const box = screen.getByRole("textbox", { name: "Send to" });
  // `exact` matters because names otherwise match as substrings: "a" would also find a tag such as
  // "pear".
  const tag = (name: string) => screen.getByRole("group", { name, exact: true });
  return { screen, box, tag, getTags: () => tags, onSubmit };
}

test("Enter, Space and separators end a tag; leaving the field ends the last one", async () => {
  const { box, getTags, onSubmit } = await setup();
  await box.click();
  // Enter ends "a", the space "b", the semicolon "c" and the first comma "d". The second comma
  // meets an empty text, which splits into no values, so no empty tag appears.
  await userEvent.keyboard("a{Enter}b c;d,,");
  expect(getTags()).toEqual(["a", "b", "c", "d"]);
  expect(onSubmit).not.toHaveBeenCalled();
  await userEvent.keyboard("e");
  // Tab is no commit key, so "e" is added by the blur handler of the input.
  await userEvent.tab();
  expect(getTags()).toEqual(["a", "b", "c", "d", "e"]);
});

// The input loses focus when the mouse goes down, but the click only counts if the button is still
// under the pointer when it comes up. The field therefore hands the new tag to afterPress in place
// of adding it at once, as a long tag could make the field grow and push the button down.
test("the last tag doesn't move a control below away from the click that ends it", async () => {
  const { screen, box, getTags, onSubmit } = await setup();
  await box.fill("long".repeat(30));
  // The delay holds the mouse button down for 100 ms, which leaves time for a tag added too early
  // to move the layout.
  await screen.getByRole("button", { name: "Send" }).click({ delay: 100 });
  expect(getTags()).toHaveLength(1);
  expect(onSubmit).toHaveBeenCalledOnce();
});

test("an Enter or Space that belongs to a composed word ends no tag", async () => {
  const { box, getTags } = await setup();
  await box.fill("東京");
  const press = { key: "Enter", isComposing: true, bubbles: true, cancelable: true };
  // dispatchEvent returns false once a handler has called preventDefault, so true means the field
  // left the key to the input method.
  expect(box.element().dispatchEvent(new KeyboardEvent("keydown", press))).toBe(true);
  expect(getTags()).toEqual([]);
});

test("a pasted list becomes a tag for each value, and spaces stay where they belong to a tag", async () => {
  const { box, getTags } = await setup([], { preserveSpacesInTags: true });
  await box.click();
  await userEvent.keyboard("New York{Enter}");
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", "San José, Rio\nOslo");
  // A dispatched paste event inserts nothing by itself, so the three new tags come from the
  // handler. With spaces preserved the text is split at the comma and the line break, and "San
  // José" stays whole.
  box.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  expect(getTags()).toEqual(["New York", "San José", "Rio", "Oslo"]);
});

test("Backspace walks from the empty field into the tags, and deleting one moves on to the next", async () => {
  const { box, tag, getTags } = await setup(["a", "b", "c"]);
  await box.click();
  await userEvent.keyboard("{Backspace}");
  await expect.element(tag("c")).toHaveFocus();
  // The arrow moves from "c" to "b". Deleting "b" leaves "a" and "c", and the focus goes to "c",
  // which took its place.
  await userEvent.keyboard("{ArrowLeft}{Delete}");
  await expect.element(tag("c")).toHaveFocus();
  // "c" is now the last tag, so the focus falls back to "a". Once that is gone too, only the input
  // is left to take it.
  await userEvent.keyboard("{Backspace}");
  await expect.element(tag("a")).toHaveFocus();
  await userEvent.keyboard("{Backspace}");
  await expect.element(box).toHaveFocus();
  expect(getTags()).toEqual([]);
});

test("a focused tag is edited by typing: Enter keeps the text, Escape the old one, nothing removes it", async () => {
  const { box, tag, getTags } = await setup(["apple", "pear"]);
  await box.click();
  // The input is empty, so the left arrow focuses the last tag, "pear". The "p" typed there
  // replaces its text in place of being appended, which is why the result is "plum".
  await userEvent.keyboard("{ArrowLeft}p");
  await new Promise(requestAnimationFrame);
  await userEvent.keyboard("lum{Enter}");
  await expect.element(tag("plum")).toHaveFocus();
  // Escape drops "xyz" and brings back "plum", the text from before this edit.
  await userEvent.keyboard("x");
  await new Promise(requestAnimationFrame);
  await userEvent.keyboard("yz{Escape}");
  await expect.element(tag("plum")).toHaveTextContent("plum");
  expect(getTags()).toEqual(["apple", "plum"]);
  await userEvent.keyboard("{Enter}");
  await new Promise(requestAnimationFrame);
  // Two presses are enough to remove a tag of four letters, and the focus moves to the tag before
  // it.
  await userEvent.keyboard("{Backspace}{Backspace}");
  await expect.element(tag("apple")).toHaveFocus();
  expect(getTags()).toEqual(["apple"]);
});

test("what is pasted into a tag is text, never markup", async () => {
  const { tag, getTags } = await setup(["a"]);
  const text = tag("a").getByRole("textbox");
  await text.click();
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/html", "<b>b</b>");
  clipboardData.setData("text/plain", "<b>b</b>");
  text.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  await userEvent.keyboard("{Enter}");
  // The click may put the caret on either side of "a", so the test looks for the pasted text
  // within the value and doesn't compare the whole.
  expect(getTags()[0]).toContain("<b>b</b>");
  expect(document.querySelector("[data-tag] b")).toBeNull();
});

test("the shortcut that submits the form takes the typed text along", async () => {
  const { box, getTags } = await setup();
  await box.click();
  // With Control held, handleKeyDown adds the text inside flushSync, so the parent has the new tag
  // before the key press goes on to a form.
  await userEvent.keyboard("last{Control>}{Enter}{/Control}");
  expect(getTags()).toEqual(["last"]);
});

test("the same shortcut submits a tag that is being corrected, and the next one from the tag itself", async () => {
  const submitted: string[] = [];
  let tags: string[] = [];
  // The submit handler reads `tags` at the moment it runs, so `submitted` shows whether the
  // correction had reached the parent by then.
  const screen = await render(
    <Form onSubmit={() => void submitted.push(tags.join())}>
      <Field start={["a"]} onTags={(changed) => (tags = changed)} />
      <Button kind="primary" type="submit">
        Send
      </Button>
    </Form>,
  );
  await screen.getByRole("group", { name: "a" }).getByRole("textbox").click();
  // The first Enter ends the edit of "ab" and submits. The second comes from the tag, which is no
  // longer being edited, and must submit the same value again.
  await userEvent.keyboard("{End}b{Control>}{Enter}{Enter}{/Control}");
  expect(submitted).toEqual(["ab", "ab"]);
});

// Tags are keyed by position, so when "b" goes, "c" takes over the component that was being
// edited. That component must not carry the edited look along.
test("a tag that is removed by Backspace leaves no other one marked as edited", async () => {
  const { screen, tag, getTags } = await setup(["a", "b", "c"]);
  // The class is taken before the click, as the look of a tag that isn't being edited.
  const edited = tag("b").element().className;
  await tag("b").getByRole("textbox").click();
  await userEvent.keyboard("{End}{Backspace}{Backspace}");
  expect(getTags()).toEqual(["a", "c"]);
  await expect.poll(() => screen.getByRole("group", { name: "c" }).element().className).toBe(edited);
});

// A quoted local part may hold a comma, and an IP address in brackets may stand for the domain.
// The rejected ones lack a second domain label, have an empty atom between two dots, start a label
// with a hyphen, or go on after the address.
test.each([
  ["ada.lindqvist@mail.shop.example", true],
  ["ADA+x@shop.example", true],
  ['"ada,l"@shop.example', true],
  ["ada@[192.168.0.1]", true],
  ["ada@shop", false],
  ["ada..l@shop.example", false],
  ["ada@-shop.example", false],
  ["ada@shop.example, b", false],
])("%s is an e-mail address: %s", (text, expected) => {
  expect(isEmailAddress(text)).toBe(expected);
});
