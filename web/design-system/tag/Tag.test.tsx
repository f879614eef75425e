/*
 * Renders Tag in a browser and checks computed styles, measured sizes and the order in which the
 * keyboard reaches its parts. Mock handlers count the presses, which shows that removing a tag and
 * pressing it stay apart even though one button sits inside the element that has the other
 * handler.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Tag } from "./Tag";

// "teal" has no class in the stylesheet, so Tag falls back to the one for `default`, and both tags
// must have the same background.
test("children take the place of the value, and an unknown kind looks like the default one", async () => {
  const screen = await render(
    <>
      <Tag value="3 scopes" data-testid="value" />
      <Tag value="3 scopes" kind="teal">
        child
      </Tag>
    </>,
  );
  await expect.element(screen.getByTestId("value")).toHaveTextContent("3 scopes");
  const surface = (element: Element) => getComputedStyle(element).backgroundColor;
  // The text sits in nested spans without a background of their own to compare, so the test climbs
  // to the element that carries the kind and size classes.
  const child = screen.getByText("child").element().closest("[class*=tag--]");
  expect(child && surface(child)).toBe(surface(screen.getByTestId("value").element()));
});

test("the keyboard reaches a remove button that only hover shows, and the tag's own click stays quiet", async () => {
  const onRemove = vi.fn();
  const onClick = vi.fn();
  const screen = await render(
    <Tag dismissibleOnHover onRemove={onRemove} onClick={onClick} style={{ maxWidth: 90 }} data-testid="tag">
      a long text that doesn't fit
    </Tag>,
  );
  const remove = screen.getByRole("button", { name: "Remove a long text that doesn't fit" });
  expect(getComputedStyle(remove.element()).opacity).toBe("0");
  // The tag isn't interactive, so its text is no tab stop and the first Tab lands on the remove
  // button.
  await userEvent.tab();
  await expect.element(remove).toHaveFocus();
  expect(getComputedStyle(remove.element()).opacity).toBe("1");
  await userEvent.keyboard("{Enter}");
  // A double click sends two click events, and TagRemove ignores the second because its `detail`
  // is 2. With the Enter before it that makes two removals. The mock removes nothing, so the tag
  // is still there to be measured.
  await remove.dblClick();
  expect(onRemove).toHaveBeenCalledTimes(2);
  expect(onClick).not.toHaveBeenCalled();
  expect(screen.getByTestId("tag").element().getBoundingClientRect()).toMatchObject({ width: 90, height: 24 });
});

test("a tag that can be pressed is a button for the keyboard, beside the one that removes it", async () => {
  const onRemove = vi.fn();
  const onClick = vi.fn();
  await render(
    <>
      <Tag mode="interactive" disabled onClick={onClick}>
        damaged
      </Tag>
      <Tag mode="interactive" onClick={onClick} onRemove={onRemove}>
        refund
      </Tag>
    </>,
  );
  // The disabled tag has no tab stop, so the first Tab reaches "refund". Enter and then Space
  // press it, which makes two clicks. The second Tab goes to its remove button, where Enter
  // removes without a third click on the tag.
  await userEvent.keyboard("{Tab}{Enter} {Tab}{Enter}");
  expect(onClick).toHaveBeenCalledTimes(2);
  expect(onRemove).toHaveBeenCalledOnce();
});

test("icon-only tags are squares", async () => {
  const screen = await render(
    <Tag size="lg" iconOnly data-testid="tag">
      A
    </Tag>,
  );
  expect(screen.getByTestId("tag").element().getBoundingClientRect()).toMatchObject({ width: 32, height: 32 });
});
