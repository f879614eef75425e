/*
 * Renders the split button in a browser and checks how its two halves stay apart: their actions,
 * their disabled states and the case without a menu. The last test resizes the container around
 * the breakpoint. Elements are found by role and accessible name, so the names are part of what is
 * tested.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Send } from "@/icons/lib/Send";
import { SplitButton } from "./SplitButton";

const options = [{ key: "solved", element: "As solved" }];
const trigger = () => page.getByRole("button", { name: "Toggle split button menu" });

test("each half triggers its own action", async () => {
  const onClick = vi.fn();
  const onChoose = vi.fn();
  const onMenuOpen = vi.fn();
  await render(
    <SplitButton
      onClick={onClick}
      onMenuOpen={onMenuOpen}
      options={[{ ...options[0], key: "a", element: "As solved", onClick: onChoose }]}
    >
      Send
    </SplitButton>,
  );
  await userEvent.click(page.getByText("Send"));
  expect(onClick).toHaveBeenCalledOnce();
  expect(onMenuOpen).not.toHaveBeenCalled();
  await userEvent.click(trigger());
  await userEvent.click(page.getByRole("menuitem"));
  // `onClick` still counts the one call from the first click, so neither opening the menu nor
  // choosing an option reaches the leading half.
  expect([onMenuOpen, onChoose, onClick].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
});

test("options that are all hidden leave the leading half alone", async () => {
  await render(<SplitButton options={[{ key: "a", element: "a", hidden: true }]}>Send</SplitButton>);
  expect(page.getByRole("button").elements()).toHaveLength(1);
});

// An explicit `false` differs from a missing flag: it keeps its half enabled although `disabled`
// is set.
test.each([
  [{ disabled: true }, [true, true]],
  [{ disabled: true, leadingLoading: false }, [false, true]],
  [{ leadingLoading: true }, [true, false]],
  [{ disabled: true, trailingLoading: false }, [true, false]],
])("with %o the halves are disabled: %j", async (props, expected) => {
  await render(
    <SplitButton {...props} options={options}>
      Send
    </SplitButton>,
  );
  // The leading half comes first in the document, which is the order of the expected pairs.
  const halves = page.getByRole("button").elements();
  expect(halves.map((half) => (half as HTMLButtonElement).disabled)).toEqual(expected);
});

test("in a narrow container only the icon is left, and its tooltip says what it does", async () => {
  const renderIn = (width: number) => (
    <div style={{ width }}>
      <SplitButton breakpointIcon={Send} options={options}>
        Send
      </SplitButton>
    </div>
  );
  // A width of 768 still counts as wide; 767 is the first narrow one.
  const screen = await render(renderIn(768));
  await expect.element(page.getByText("Send")).toBeVisible();
  await screen.rerender(renderIn(767));
  await expect.element(page.getByText("Send")).not.toBeInTheDocument();
  // The visible text is gone by now, so the name "Send" comes from the `aria-label`.
  await userEvent.hover(page.getByRole("button", { name: "Send" }));
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("Send");
});
