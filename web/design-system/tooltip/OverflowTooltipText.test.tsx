/*
 * Checks that the full text is offered only while the visible one is cut off, whether by hover, by
 * keyboard or when forced open. The tests put the component in a box of fixed width and rerender
 * it with another width to switch between fitting and cut off: TEXT fits in 600 pixels and not in
 * 80.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { OverflowTooltipText } from "./OverflowTooltipText";
import { TruncatedSubtitle } from "./TruncatedSubtitle";

const TEXT = "A subject line that needs some space";
const inWidth = (width: number, children: React.ReactNode) => <div style={{ width }}>{children}</div>;

test("a text shows in full only once it is cut off", async () => {
  const screen = await render(inWidth(600, <OverflowTooltipText text={TEXT} tooltip={{ hoverOnDelay: 0 }} />));
  // Where the text still is once it is narrow.
  await userEvent.hover(screen.getByText(TEXT), { position: { x: 20, y: 8 } });
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  // The pointer hasn't moved since the hover, so narrowing the box has to be enough to open the
  // tooltip.
  await screen.rerender(inWidth(80, <OverflowTooltipText text={TEXT} tooltip={{ hoverOnDelay: 0 }} />));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent(TEXT);
  await userEvent.unhover(screen.getByTestId("tooltip-trigger"));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("the keyboard reads a text that is cut off, alone or in its control", async () => {
  // The button can take the focus itself, so its text must not become a second stop: one Tab goes
  // from the first text to the button, and the next one leaves both.
  const button = (
    <button type="button" style={{ width: 60 }}>
      <OverflowTooltipText text="Reassign to a colleague" tooltip={{ hoverOnDelay: 0 }} />
    </button>
  );
  const text = <OverflowTooltipText text={TEXT} tooltip={{ hoverOnDelay: 0 }} />;
  const screen = await render(
    inWidth(
      80,
      <>
        {text}
        {button}
      </>,
    ),
  );
  await expect.element(screen.getByText(TEXT)).toHaveAttribute("tabindex", "0");
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent(TEXT);
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Reassign to a colleague");
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  // Once the text fits there is nothing more to read, so it has to leave the tab order.
  await screen.rerender(inWidth(600, text));
  await expect.element(screen.getByText(TEXT)).not.toHaveAttribute("tabindex");
});

test("forced open, it still shows nothing for a text that fits", async () => {
  // No pointer or focus is involved here, so only the width decides whether the tooltip shows.
  const renderAt = (width: number) => inWidth(width, <OverflowTooltipText text={TEXT} forceOpen />);
  const screen = await render(renderAt(80));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  await screen.rerender(renderAt(600));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("lines beyond the clamp count as cut off", async () => {
  // At this width the text needs more than two lines, so the overflow is in height rather than in
  // width.
  const screen = await render(inWidth(80, <OverflowTooltipText text={TEXT} lineClamp={2} forceOpen />));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});

test("a truncated subtitle shows in full on hover", async () => {
  const screen = await render(inWidth(80, <TruncatedSubtitle text={TEXT} />));
  await userEvent.hover(screen.getByText(TEXT));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent(TEXT);
});
