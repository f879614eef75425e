/*
 * Mounts the editor in a browser, drives it by keyboard, mouse and paste events, and judges it
 * mostly by the markdown of the last state it reported. The shared setup renders the editor and
 * returns its text box and a reader for that markdown. Edits and focus changes settle after the
 * action that caused them, so the tests poll for the markdown and wait for the focus before they
 * type.
 */
import type { EditorState } from "lexical";
import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ArticleEditor } from "./ArticleEditor";
import { convertToMarkdown } from "./convert-markdown";

/**
 * The mock comes after the spread, so an `onChange` among the props would be replaced by it.
 */
async function setup(props: ComponentProps<typeof ArticleEditor> = {}) {
  const onChange = vi.fn<(state: EditorState) => void>();
  const screen = await render(
    <div style={{ paddingTop: 60 }}>
      <ArticleEditor {...props} onChange={onChange} />
    </div>,
  );
  const box = screen.getByRole("textbox", { name: "Article editor" });
  // Reads the latest call anew each time, which is what makes it fit for polling. It gives
  // undefined until the editor has reported a change.
  const markdown = () => {
    const state = onChange.mock.lastCall?.[0];
    return state && convertToMarkdown(state);
  };
  return { screen, box, markdown };
}

/**
 * Fills in a single type, so for an HTML paste the plain text reads as empty. The event must be
 * cancelable, or a handler's `preventDefault` would have no effect.
 */
function paste(box: Element, text: string, type = "text/plain") {
  const clipboardData = new DataTransfer();
  clipboardData.setData(type, text);
  box.dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

test("Escape leaves the focus in the text", async () => {
  const { box, markdown } = await setup();
  await box.click();
  // The rest of the sentence reaches the text just if Escape did not move the focus out of it.
  await userEvent.keyboard("Open{Escape} daily");
  await expect.poll(markdown).toBe("Open daily");
});

test("an article keeps its form from markdown to markdown", async () => {
  const initialContent = [
    "# Returns",
    "",
    "Within **30 days**, ~~not~~ *always* with [a form](https://shop.example/returns).",
    "",
    "## Steps",
    "1. Pack it",
    "2. Send it",
    "",
    "- Shoes",
    "- Hats",
    "> Keep the receipt",
  ].join("\n");
  const { screen, box, markdown } = await setup({ initialContent });
  await expect.element(screen.getByRole("heading", { level: 2 })).toHaveTextContent("Steps");
  await expect.element(box).toHaveFocus();
  // Autofocus puts the caret at the start, so it has to go to the end first. The typed mark is an
  // edit that makes the editor report its whole content.
  await userEvent.keyboard("{Control>}{End}{/Control}!");
  await expect.poll(markdown).toBe(`${initialContent}!`);
});

test("headings are flattened wherever they come from", async () => {
  const { screen, box, markdown } = await setup({ initialContent: "## Refunds", flattenHeadings: true });
  await expect.element(box).toHaveTextContent("Refunds");
  await expect.element(box).toHaveFocus();
  expect(screen.getByRole("heading").elements()).toHaveLength(0);
  // The space after "#" triggers the markdown shortcut for a heading, which has to become a
  // paragraph again while "Our " lands in front of "Refunds".
  await userEvent.keyboard("# Our ");
  await expect.poll(markdown).toBe("Our Refunds");
});

test.each([
  ["httpbin.example", "[httpbin.example](https://httpbin.example)"],
  [" https://shop.example/a?b=1 ", "[https://shop.example/a?b=1](https://shop.example/a?b=1)"],
  ["not a link", "not a link"],
])("pasting %j at the caret gives %s", async (text, expected) => {
  const { box, markdown } = await setup();
  await expect.element(box).toHaveFocus();
  paste(box.element(), text);
  await expect.poll(markdown).toBe(expected);
  // Typing goes on behind the link: the mark must follow the closing parenthesis and neither
  // replace the link nor join its text.
  await userEvent.keyboard("!");
  await expect.poll(markdown).toBe(`${expected}!`);
});

test("a URL pasted over a text links the text", async () => {
  const { box, markdown } = await setup({ initialContent: "our shop" });
  await expect.element(box).toHaveFocus();
  // With the whole text selected, the URL becomes the target of "our shop" and is not inserted as
  // text.
  await userEvent.keyboard("{Control>}a{/Control}");
  paste(box.element(), "shop.example");
  await expect.poll(markdown).toBe("[our shop](https://shop.example)");
});

test("the cells of a pasted table stay together in their row, but not the columns of a layout", async () => {
  const { box, markdown } = await setup();
  await expect.element(box).toHaveFocus();
  // The first table has at most one paragraph in a cell, and its rows become lines joined by " |
  // "; the empty cell keeps its place, as in "Large |  | two years". The second has a cell with
  // two paragraphs and falls apart into one line per paragraph.
  const html = `<p>Vouchers</p><table><tbody>
    <tr><th><p>Voucher</p></th><th><p>Price</p></th><th>Valid</th></tr>
    <tr><td><p><b>Small</b></p></td><td><p>25 euros</p></td><td>one <i>year</i></td></tr>
    <tr><td>Large</td><td></td><td><p>two years</p></td></tr>
  </tbody></table>
  <table><tr><td>Logo</td><td><p>Sent by post</p><p>within a day</p></td></tr></table>`;
  paste(box.element(), html, "text/html");
  await expect
    .poll(markdown)
    .toBe(
      "Vouchers\nVoucher | Price | Valid\n**Small** | 25 euros | one *year*\nLarge |  | two years\nLogo\nSent by post\nwithin a day",
    );
});

test("the toolbar changes the block, formats the text and takes a step back", async () => {
  const { screen, box, markdown } = await setup({ initialContent: "Shipping" });
  await expect.element(box).toHaveFocus();
  // The picker's button is named after the current block type, so finding it also proves that the
  // toolbar followed the last change. The focus returns in a later frame, hence the wait.
  const choose = async (current: string, next: string) => {
    await screen.getByRole("button", { name: current }).click();
    await screen.getByRole("menuitemcheckbox", { name: next }).click();
    await expect.element(box).toHaveFocus();
  };
  await choose("Normal text", "Heading 2");
  await expect.poll(markdown).toBe("## Shipping");
  await choose("Heading 2", "Bulleted list");
  await expect.poll(markdown).toBe("- Shipping");
  await userEvent.keyboard("{Control>}a{/Control}");
  await screen.getByRole("button", { name: "Strikethrough" }).click();
  await expect.poll(markdown).toBe("- ~~Shipping~~");
  await screen.getByRole("button", { name: "Undo" }).click();
  await expect.poll(markdown).toBe("- Shipping");
  await screen.getByRole("button", { name: "Redo" }).click();
  await expect.poll(markdown).toBe("- ~~Shipping~~");

  // From another field, such as the article's title.
  box.element().blur();
  // A format button pressed while the text has no focus must bring the focus back into it.
  await screen.getByRole("button", { name: "Bold" }).click();
  await expect.element(box).toHaveFocus();
});

test("a preview has no toolbar, and its links open in a new window", async () => {
  const { screen } = await setup({ readOnly: true, initialContent: "[Shop](https://shop.example)" });
  await expect.element(screen.getByText("Preview")).toBeVisible();
  expect(screen.getByRole("toolbar").elements()).toHaveLength(0);
  const link = screen.getByRole("link", { name: "Shop" });
  await expect.element(link).toHaveAttribute("target", "_blank");
  await expect.element(link).toHaveAttribute("rel", "noopener noreferrer");
});

test("the counter appears when the limit comes near, and a toolbar shown on focus survives a click on it", async () => {
  // The content has 7 characters, one below the threshold of 8, so the counter starts hidden.
  const { screen, box } = await setup({
    showToolbarOnFocus: true,
    autoFocus: false,
    maxCharacters: 10,
    characterCountThreshold: 8,
    initialContent: "sevench",
  });
  expect(screen.getByRole("toolbar").elements()).toHaveLength(0);
  await box.click();
  await userEvent.keyboard("{End}");
  await screen.getByRole("button", { name: "Bold" }).click();
  await expect.element(screen.getByRole("toolbar")).toBeVisible();
  expect(screen.getByText("/10").elements()).toHaveLength(0);
  // Turns bold off again. Otherwise "abcd" would be saved with four asterisks and the count would
  // be 15.
  await screen.getByRole("button", { name: "Bold" }).click();
  await userEvent.keyboard("abcd");
  // 7 + 4 = 11 characters: the limit is shown as exceeded, but typing is not stopped.
  await expect.element(screen.getByText("11/10")).toBeVisible();
  // The focus goes to no other element, which counts as leaving the editor and takes the toolbar
  // away.
  (document.activeElement as HTMLElement).blur();
  await expect.element(screen.getByRole("toolbar")).not.toBeInTheDocument();
});
