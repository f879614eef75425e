/*
 * Renders pills in a browser to check that keyboard focus and hovering both show the explanation,
 * and which icon appears.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Check } from "@/icons/lib/Check";
import { Pill } from "./Pill";

test("a pill with an explanation can be reached by keyboard and shows it", async () => {
  const screen = await render(<Pill value="Verified" infoTooltip="By the domain's owner" />);
  // One Tab is enough, as the tooltip makes the pill a tab stop and nothing else here comes before
  // it.
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("By the domain's owner");
  await expect.element(screen.getByTestId("pill-info-icon")).toBeVisible();
});

test("its own icon takes the place of the info icon", async () => {
  const screen = await render(<Pill value="Verified" icon={Check} infoTooltip="By the domain's owner" />);
  await expect.element(screen.getByTestId("pill-left-icon")).toBeVisible();
  await expect.element(screen.getByTestId("pill-info-icon")).not.toBeInTheDocument();
  // Losing the info icon mustn't cost the pill its tooltip.
  await userEvent.hover(screen.getByText("Verified"));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});
