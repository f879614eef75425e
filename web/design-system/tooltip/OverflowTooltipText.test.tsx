import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { OverflowTooltipText } from "./OverflowTooltipText";
import { TruncatedSubtitle } from "./TruncatedSubtitle";

const TEXT = "A subject line that needs some space";
const inWidth = (width: number, children: React.ReactNode) => <div style={{ width }}>{children}</div>;

test("a text shows in full only once it is cut off", async () => {
  const screen = await render(inWidth(600, <OverflowTooltipText text={TEXT} tooltip={{ hoverOnDelay: 0 }} />));
  await userEvent.hover(screen.getByText(TEXT));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  await screen.rerender(inWidth(80, <OverflowTooltipText text={TEXT} tooltip={{ hoverOnDelay: 0 }} />));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent(TEXT);
  await userEvent.unhover(screen.getByTestId("tooltip-trigger"));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("forced open, it still shows nothing for a text that fits", async () => {
  const renderAt = (width: number) => inWidth(width, <OverflowTooltipText text={TEXT} forceOpen />);
  const screen = await render(renderAt(80));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  await screen.rerender(renderAt(600));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("lines beyond the clamp count as cut off", async () => {
  const screen = await render(inWidth(80, <OverflowTooltipText text={TEXT} lineClamp={2} forceOpen />));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});

test("a truncated subtitle shows in full on hover", async () => {
  const screen = await render(inWidth(80, <TruncatedSubtitle text={TEXT} />));
  await userEvent.hover(screen.getByText(TEXT));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent(TEXT);
});
