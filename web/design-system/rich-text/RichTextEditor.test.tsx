/*
 * Drives the editor in a real browser and judges it from outside, by roles, focus, rendered
 * elements and the markdown passed to onChange. The setup helper renders a wrapper that keeps the
 * value in state, so each reported change returns to the editor as its value, as in a form. Tests
 * that need a form, a dialog or direct control of the value render their own tree. Reports can
 * arrive after the keystroke that caused them, which is why checks on the markdown usually poll.
 */
import { useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../button/Button";
import { Form } from "../form/Form";
import { Modal } from "../modal/Modal";
import { RichTextEditor } from "./RichTextEditor";

type FieldProps = Partial<React.ComponentProps<typeof RichTextEditor>> & { start?: string };

/**
 * The order of the props matters. A value among them would replace the state, while onChange comes
 * last so that the state is updated before the caller's handler runs.
 */
function Field({ start = "", onChange, ...props }: FieldProps) {
  const [value, setValue] = useState(start);
  return (
    <RichTextEditor
      labelText="Message"
      value={value}
      {...props}
      onChange={(markdown) => {
        setValue(markdown);
        onChange?.(markdown);
      }}
    />
  );
}

/**
 * The box is found by its label, so a test that shows two fields at once must give the second its
 * own labelText.
 */
async function setup(props: FieldProps = {}) {
  const onChange = vi.fn<(markdown: string) => void>();
  const screen = await render(
    <div style={{ paddingTop: 60 }}>
      <Field {...props} onChange={onChange} />
    </div>,
  );
  const box = screen.getByRole("textbox", { name: props.labelText ?? "Message" });
  // Undefined until a change is reported; loading the start text is no change.
  const markdown = () => onChange.mock.lastCall?.[0];
  // Without exact, "Link" would also match the "Save link" button while the URL is being asked
  // for.
  const press = (name: string) => screen.getByRole("button", { name, exact: true }).click();
  return { screen, box, press, markdown, onChange };
}

test("bold never covers the blanks around a word, and stays on for the next one", async () => {
  const { box, press, markdown } = await setup();
  await box.click();
  await press("Bold");
  await userEvent.keyboard("  one  ");
  expect(markdown()?.trim()).toBe("**one**");
  await userEvent.keyboard("two");
  // The two blanks typed after "one" must lie between the bold words, outside the marks. How many
  // blanks lead the line is left open.
  await expect.poll(markdown).toMatch(/^ *\*\*one\*\* {2}\*\*two\*\*$/);
  // This blank is typed while bold is still on, yet it must end up behind the closing marks.
  await userEvent.keyboard(" ");
  await press("Bold");
  await userEvent.keyboard("three");
  await expect.poll(markdown).toMatch(/\*\*two\*\* three$/);
});

test("loading a value reports no change, whichever way it is written", async () => {
  const onChange = vi.fn();
  const renderView = (value: string) => (
    <RichTextEditor labelText="Message" placeholder="Say hello" {...{ value, onChange }} />
  );
  const screen = await render(renderView(""));
  await expect.element(screen.getByText("Say hello")).toBeVisible();
  // Rerendering keeps the same editor mounted, so this value arrives as a later change and not as
  // the initial content.
  await screen.rerender(renderView("_hello_ you"));
  await expect.element(screen.getByText("hello", { exact: true })).toHaveStyle({ fontStyle: "italic" });
  await expect.element(screen.getByText("Say hello")).not.toBeInTheDocument();
  await screen.rerender(renderView(""));
  await expect.element(screen.getByText("Say hello")).toBeVisible();
  expect(onChange).not.toHaveBeenCalled();
  await expect.element(screen.getByRole("textbox")).not.toHaveFocus();
});

test("a line of marks alone is loaded as it was written, and long texts are formatted", async () => {
  // One line with 3000 asterisks is over the limit of 1000 marks in a line, so the text is
  // imported without any formatting.
  const marks = "a*b".repeat(3000);
  const { box } = await setup({ start: marks, multiline: true });
  await expect.element(box).toHaveTextContent(marks);
  // The limit counts by line: 1500 lines with four asterisks each make 6000 in all, but every line
  // stays far below 1000 and is formatted.
  const { box: article } = await setup({
    start: "They need **water**\n".repeat(1500),
    labelText: "Article",
    multiline: true,
  });
  expect(article.element().querySelectorAll("strong")).toHaveLength(1500);
});

test.each([
  [false, "onetwo"],
  [true, "one\ntwo"],
])("Enter begins a new line only where there can be several: %s", async (multiline, expected) => {
  const { box, markdown } = await setup({ multiline });
  await box.click();
  await userEvent.keyboard("one{Enter}two");
  await expect.poll(markdown).toBe(expected);
});

test.each(["# of the day", "- none", "1. First{Enter}2. Second{Enter}Bye"])(
  "%s comes back as it was typed",
  async (typed) => {
    // Typing "1. First" makes plain text, which is exported as "1\. First". Without that
    // backslash, reopening the markdown would turn the line into a list item.
    const { box, markdown } = await setup({ multiline: true });
    await box.click();
    await userEvent.keyboard(typed);
    const text = box.element().textContent;
    // The first field is still on the page, so the reopened one needs another label to be found.
    const reopened = await setup({ multiline: true, start: markdown(), labelText: "Reopened" });
    expect(reopened.box.element().textContent).toBe(text);
    expect(reopened.box.element().querySelector("h1, li")).toBeNull();
  },
);

test.each([false, true])(
  "the shortcut that submits the form works from the text, several lines or not: %s",
  async (multiline) => {
    // Preventing the default keeps the browser from really submitting the form and leaving the
    // test page.
    const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
    const screen = await render(
      <Form onSubmit={onSubmit}>
        <Field multiline={multiline} start="a" />
        <Button kind="primary" type="submit">
          Send
        </Button>
      </Form>,
    );
    await screen.getByRole("textbox").click();
    await userEvent.keyboard("{Control>}{Enter}{/Control}");
    expect(onSubmit).toHaveBeenCalledOnce();
    // The one match is the paragraph around "a". A second paragraph or a break would mean that the
    // shortcut had edited the text too.
    expect(screen.getByRole("textbox").element().querySelectorAll("p, br")).toHaveLength(1);
  },
);

test("a link is made with a text, gets its URL, and is removed again", async () => {
  const { screen, box, press, markdown } = await setup({ start: "See" });
  await box.click();
  await userEvent.keyboard("{End} ");
  await press("Link");
  const url = screen.getByRole("textbox", { name: "Address" });
  await expect.element(url).toHaveFocus();
  await expect.element(url).toHaveValue("");
  await url.fill("shop");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Invalid URL")).toBeVisible();
  await url.fill("shop.example");
  await userEvent.keyboard("{Enter}");
  await expect.poll(markdown).toBe("See [Link](https://shop.example)");
  await expect.element(box).toHaveFocus();
  // Text typed behind the link must not become part of it.
  await userEvent.keyboard(" now");
  await expect.poll(markdown).toBe("See [Link](https://shop.example) now");
  // Four steps cross " now" and the fifth puts the caret inside "Link", between "n" and "k", where
  // the button removes the link.
  await userEvent.keyboard("{ArrowLeft>5/}");
  await press("Link");
  await expect.poll(markdown).toBe("See Link now");
});

test("the form's buttons work in a browser that doesn't focus what is clicked", async () => {
  // Imitates such a browser: a press takes the focus away unless a handler has prevented the
  // default, in which case the focus stays where it is.
  const blurOnPress = (event: MouseEvent) => event.defaultPrevented || (document.activeElement as HTMLElement).blur();
  window.addEventListener("mousedown", blurOnPress);
  // The listener sits on the window, so it would change the clicks of later tests if it stayed.
  onTestFinished(() => window.removeEventListener("mousedown", blurOnPress));
  const { screen, box, press, markdown } = await setup();
  await box.click();
  await press("Link");
  await screen.getByRole("textbox", { name: "Address" }).fill("shop.example");
  await press("Save link");
  await expect.poll(markdown).toBe("[Link](https://shop.example)");
});

test("a link that gets no URL is given up, but not a text that was typed", async () => {
  const { box, press, markdown } = await setup();
  await box.click();
  await press("Link");
  await expect.poll(markdown).toContain("Link");
  // The word "Link" was inserted by the button, so giving up the link removes it as well.
  await userEvent.keyboard("{Escape}");
  await expect.poll(markdown).toBe("");
  await expect.element(box).toHaveFocus();
  // Now the same word is typed and selected. The button inserts nothing then, so the text counts
  // as the user's and outlives the link.
  await userEvent.keyboard("Link{Shift>}{Home}{/Shift}");
  await press("Link");
  await userEvent.keyboard("{Escape}");
  await expect.poll(markdown).toBe("Link");
});

test("in a dialog, the focus returns to the text once a link has its URL", async () => {
  const screen = await render(
    <Modal title="Answer">
      <Field />
    </Modal>,
  );
  const box = screen.getByRole("textbox", { name: "Message" });
  await box.click();
  await screen.getByRole("button", { name: "Link", exact: true }).click();
  await screen.getByRole("textbox", { name: "Address" }).fill("shop.example");
  await userEvent.keyboard("{Enter}");
  // Waiting until the address field is gone makes sure that the next check sees the focus after
  // closing.
  await expect.element(screen.getByRole("textbox", { name: "Address" })).not.toBeInTheDocument();
  await expect.element(box).toHaveFocus();
});

test("lists are offered only where texts are rich, and are taken back by the same button", async () => {
  const basic = await setup();
  // Bold, Italic and Link.
  expect(basic.screen.getByRole("button").elements()).toHaveLength(3);
  await basic.screen.unmount();
  const { box, press, markdown } = await setup({ formatting: "rich", multiline: true });
  await box.click();
  await userEvent.keyboard("a");
  await press("Numbered list");
  await expect.poll(markdown).toBe("1. a");
  // With a list of the other kind active, the button converts it. Only a press on the active
  // kind's own button turns the line back into a paragraph.
  await press("Bulleted list");
  await expect.poll(markdown).toBe("- a");
  await press("Bulleted list");
  await expect.poll(markdown).toBe("a");
});

test("moving to the toolbar is no blur, leaving it is", async () => {
  const onBlur = vi.fn();
  const { box, screen } = await setup({ onBlur });
  // The label has to focus the text through a click handler, since a browser does not do so for an
  // element that is no form control.
  await screen.getByText("Message", { exact: true }).click();
  await expect.element(box).toHaveFocus();
  await userEvent.tab();
  await expect.element(screen.getByRole("button", { name: "Bold" })).toHaveFocus();
  expect(onBlur).not.toHaveBeenCalled();
  // Nothing receives the focus here, so the blur has no related target and counts as leaving the
  // field.
  (document.activeElement as HTMLElement).blur();
  expect(onBlur).toHaveBeenCalledOnce();
});
