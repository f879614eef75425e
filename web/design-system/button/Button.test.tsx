/*
 * Exercises `Button` in a real browser, since much of what it promises is measured: sizes, focus,
 * hovering and key presses. State changes are made by rerendering the same tree with other props,
 * so focus and width can be compared before and after. Values that follow a transition or an
 * effect are polled. Tests that expect nothing to happen wait a frame instead, because a poll
 * would succeed before a wrong change could show.
 */
import { StrictMode } from "react";
import { describe, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Add } from "@/icons/lib/Add";
import { Form } from "../form/Form";
import { Button } from "./Button";
import { Kinds } from "./Button.example";
import { PrimarySubmitRegistry } from "./primary-submit-registry";

/**
 * Includes the padding and border, in CSS pixels.
 */
const sizeOf = (element: Element) => {
  const { width, height } = element.getBoundingClientRect();
  return [width, height];
};

test("a loading button keeps its width, says what it does and ignores clicks", async () => {
  const onClick = vi.fn();
  const renderButton = (loading: boolean) => (
    <Button kind="primary" onClick={onClick} loading={loading} loaderLabel="Saving…">
      Save all changes
    </Button>
  );
  const screen = await render(renderButton(false));
  const before = sizeOf(screen.getByRole("button").element());
  await screen.rerender(renderButton(true));
  const button = screen.getByRole("button");
  // The loader must not change the width, or the layout around the button would jump when saving
  // starts.
  expect(sizeOf(button.element())).toEqual(before);
  await expect.element(button).toHaveAttribute("aria-disabled", "true");
  await expect.element(screen.getByText("Saving…")).toBeVisible();
  // Dispatched directly, the event reaches the button whatever its styles do to the pointer, so
  // only its own click handling can hold `onClick` back.
  button.element().dispatchEvent(new MouseEvent("click", { bubbles: true }));
  expect(onClick).not.toHaveBeenCalled();
});

test("a loading button keeps its focus, and doesn't submit its form again", async () => {
  // Cancels the browser's own submission, which would leave the test page.
  const onSubmit = vi.fn((event: React.FormEvent) => event.preventDefault());
  const renderForm = (loading: boolean) => (
    <Form onSubmit={onSubmit}>
      <input aria-label="Name" />
      <Button kind="primary" type="submit" loading={loading}>
        Save
      </Button>
    </Form>
  );
  const screen = await render(renderForm(false));
  // This is the one submission that the count at the end allows.
  await screen.getByRole("button").click();
  await screen.rerender(renderForm(true));
  await new Promise(requestAnimationFrame);
  // Enter on a focused button makes the browser click it. The button still has focus because
  // loading doesn't set the native `disabled`.
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByRole("button")).toHaveFocus();

  await screen.getByRole("textbox").click();
  // Enter in a text field submits the form by way of its submit button, which cancels the click
  // while loading. Ctrl+Enter must not get through either.
  await userEvent.keyboard("{Enter}{Control>}{Enter}{/Control}");
  expect(onSubmit).toHaveBeenCalledOnce();
});

test("a disabled link button leads nowhere", async () => {
  const screen = await render(
    <Button href="/team" disabled>
      Team
    </Button>,
  );
  // Found by its text, because an `a` without `href` doesn't have the role of a link.
  const link = screen.getByText("Team").element().closest("a");
  expect(link?.hasAttribute("href")).toBe(false);
  expect(link?.getAttribute("aria-disabled")).toBe("true");
});

// Each row holds the size, the edge of the button and the edge of the icon. `xs-tall-icon` has the
// 24 px box of `xs` with the 20 px icon of the larger sizes.
test.each([
  ["2xs", 20, 16],
  ["xs", 24, 16],
  ["xs-tall-icon", 24, 20],
  ["sm", 32, 20],
  ["md", 36, 20],
  ["lg", 44, 20],
] as const)("an icon alone at size %s is %ipx square with a %ipx icon", async (size, box, icon) => {
  const screen = await render(<Button size={size} icon={Add} aria-label="Add" />);
  const button = screen.getByRole("button", { name: "Add" }).element();
  expect(sizeOf(button)).toEqual([box, box]);
  expect(sizeOf(button.querySelector("svg") as SVGElement)).toEqual([icon, icon]);
});

test("an icon on the right is shown after the label", async () => {
  const screen = await render(
    <Button icon={Add} iconPosition="right">
      Next
    </Button>,
  );
  const icon = screen.getByRole("button").element().querySelector("svg")?.getBoundingClientRect().left ?? 0;
  // The icon's left edge may touch the label or overlap it by less than a pixel. A missing icon
  // counts as 0 and fails.
  expect(icon).toBeGreaterThan(screen.getByText("Next").element().getBoundingClientRect().right - 1);
});

test("beside a long text a button keeps its label whole, and alone it never leaves its container", async () => {
  const screen = await render(
    <>
      <div style={{ display: "flex", width: 300 }}>
        <p>Everybody who writes from now on gets this answer, also at night and on holidays.</p>
        <Button>Save changes</Button>
      </div>
      <div style={{ width: 100 }}>
        <Button>Remove from the list</Button>
      </div>
    </>,
  );
  const label = screen.getByText("Save changes").element();
  // A label that was cut off would have a scroll width larger than its client width.
  expect(label.scrollWidth).toBe(label.clientWidth);
  expect(screen.getByRole("button", { name: "Remove" }).element().getBoundingClientRect().width).toBe(100);
});

test("a tooltip names an icon button, and explains a disabled one", async () => {
  const screen = await render(
    <>
      <Button icon={Add} tooltipContent="Add a tag" />
      <Button disabled tooltipContent="Only an admin can invite">
        Invite
      </Button>
    </>,
  );
  await expect.element(screen.getByRole("button", { name: "Add a tag" })).toBeVisible();
  // `force` skips the checks that otherwise hold back the pointer until the element is ready for
  // it.
  await userEvent.hover(screen.getByRole("button", { name: "Invite" }), { force: true });
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Only an admin can invite");
  await userEvent.unhover(screen.getByRole("button", { name: "Invite" }));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  // The first Tab goes to the icon button, the second to the disabled one, which must be reachable
  // by keyboard to explain itself.
  await userEvent.tab();
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Only an admin can invite");
});

test("a label slides out when the button is pointed at", async () => {
  const screen = await render(
    <Button icon={Add} animatedLabel>
      Add a tag
    </Button>,
  );
  const button = screen.getByRole("button", { name: "Add a tag" });
  const before = sizeOf(button.element())[0] ?? 0;
  await userEvent.hover(button);
  // The width grows in a transition, hence the poll. The 50 px margin rules out a mere rounding
  // difference.
  await expect.poll(() => sizeOf(button.element())[0]).toBeGreaterThan(before + 50);
  await userEvent.unhover(button);
  await expect.poll(() => sizeOf(button.element())[0]).toBe(before);
});

describe("while it is held down", () => {
  // Reads the inline style that `PressContent` sets on the direct child, so the result is the
  // target and not a value halfway through the transition.
  const scaleOf = (button: Element) => (button.querySelector(":scope > span") as HTMLElement).style.scale;
  const press = (button: Element, init: PointerEventInit = {}) =>
    button.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true, pointerId: 1, button: 0, ...init }));

  test("the content shrinks until the pointer is released anywhere", async () => {
    const screen = await render(<Button>Send</Button>);
    const button = screen.getByRole("button").element();
    press(button);
    await expect.poll(() => scaleOf(button)).toContain("--press-motion");
    // Goes to the window and not to the button, as when the pointer was dragged off before the
    // release. The id matches the one that `press` uses.
    dispatchEvent(new PointerEvent("pointerup", { pointerId: 1 }));
    await expect.poll(() => scaleOf(button)).toBe("none");
  });

  test("the other mouse button doesn't press", async () => {
    const screen = await render(<Button>Send</Button>);
    press(screen.getByRole("button").element(), { button: 2 });
    // Gives a wrongly accepted press the time to show. The scale is "none" from the start, so
    // polling for it would prove nothing.
    await new Promise(requestAnimationFrame);
    expect(scaleOf(screen.getByRole("button").element())).toBe("none");
  });

  test("a held key counts until the window loses focus", async () => {
    const screen = await render(<Button>Send</Button>);
    const button = screen.getByRole("button").element() as HTMLElement;
    button.focus();
    // `{ >}` presses the space bar without releasing it.
    await userEvent.keyboard("{ >}");
    await expect.poll(() => scaleOf(button)).toContain("--press-motion");
    // A key released in another window sends no `keyup` here, so the blur has to end the press.
    dispatchEvent(new Event("blur"));
    await expect.poll(() => scaleOf(button)).toBe("none");
    // Releases the key, which would otherwise stay down for later tests.
    await userEvent.keyboard("{/ }");
  });
});

test("a form tracks its primary submit buttons while they are mounted", async () => {
  const registered = new Set<HTMLButtonElement>();
  const register = (button: HTMLButtonElement) => {
    // Stands in for the form: registering returns the function that undoes it.
    registered.add(button);
    return () => void registered.delete(button);
  };
  const ref = vi.fn();
  // In development `StrictMode` sets up effects, tears them down and sets them up again, so the
  // registration has to survive that round trip.
  const screen = await render(
    <StrictMode>
      <PrimarySubmitRegistry value={register}>
        <Button kind="primary" type="submit" ref={ref}>
          Save
        </Button>
        <Button type="submit">Other</Button>
      </PrimarySubmitRegistry>
    </StrictMode>,
  );
  const save = screen.getByRole("button", { name: "Save" }).element();
  // "Other" submits too, but its kind is the default `secondary`, so it isn't registered.
  expect([...registered]).toEqual([save]);
  // The caller's `ref` must still receive the element, although the button attaches a ref of its
  // own.
  expect(ref).toHaveBeenCalledWith(save);
  await screen.unmount();
  expect(registered.size).toBe(0);
});

test("every kind renders without a warning", async () => {
  // React reports problems such as missing keys or unknown attributes through `console.error`.
  const complain = vi.spyOn(console, "error");
  await render(<Kinds />);
  expect(complain).not.toHaveBeenCalled();
});
