/*
 * Checks in a browser how the search input empties, opens and closes, by real focus and key
 * presses. A small wrapper holds the text, because the input shows only the value it is given.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SearchInput } from "./SearchInput";

function Field(props: { collapsable?: boolean; autoFocus?: boolean }) {
  const [text, setText] = useState("");
  return <SearchInput value={text} onChange={setText} aria-label="Search chats" showClearIcon {...props} />;
}

test("has a clear button while there is a text, which empties the field and leaves it in use", async () => {
  const screen = await render(<Field autoFocus />);
  // A locator is looked up anew at each use, so it can be made before the button exists.
  const clear = screen.getByRole("button", { name: "Clear search" });
  await expect.element(clear).not.toBeInTheDocument();
  await userEvent.keyboard("refund");
  await clear.click();
  const box = screen.getByRole("searchbox", { name: "Search chats" });
  await expect.element(box).toHaveValue("");
  await expect.element(box).toHaveFocus();
});

test("the collapsable form opens for the keyboard and closes once it is left empty", async () => {
  const screen = await render(
    <div style={{ width: 300 }}>
      <Field collapsable />
    </div>,
  );
  // The outermost element of the input: 38 pixels wide when closed, and as wide as its 300 pixel
  // container when open.
  const width = () => screen.container.querySelector("[class*=search-input]")?.getBoundingClientRect().width;
  expect(width()).toBe(38);
  await userEvent.tab();
  await expect.poll(width).toBe(300);
  await userEvent.keyboard("a");
  await userEvent.tab();
  // The first Tab reaches the clear button, the second leaves the component; the text "a" keeps it
  // open.
  await userEvent.tab();
  expect(width()).toBe(300);
  // Emptying the field also focuses it, so it closes only after the next Tab.
  await userEvent.fill(screen.getByRole("searchbox"), "");
  await userEvent.tab();
  await expect.poll(width).toBe(38);
});
