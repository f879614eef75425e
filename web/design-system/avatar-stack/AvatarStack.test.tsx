/*
 * Checks that the overflow avatar appears only when needed, and that its tooltip and an avatar's
 * own differ.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { AvatarStack } from "./AvatarStack";

const people = ["Anna", "Bruno", "Celia", "Dorian"].map((text) => ({ type: "text", text }) as const);

test("sums up those that don't fit, and names them in a tooltip", async () => {
  const renderView = (count: number) => (
    <AvatarStack
      avatars={people.slice(0, count)}
      maxVisible={3}
      tooltip
      tooltipContent={(item) =>
        item.type === "overflow" ? item.hiddenAvatars.map(({ text }) => text).join() : `${item.avatar.text} viewing`
      }
    />
  );
  const screen = await render(renderView(3));
  await expect.element(screen.getByText(/^\+/)).not.toBeInTheDocument();
  // The fourth person exceeds `maxVisible` by one, so Dorian is the one hidden.
  await screen.rerender(renderView(4));
  await screen.getByText("+1").hover();
  await expect.element(screen.getByText("Dorian")).toBeVisible();
  // Without `exact`, "A" would also match the "a" in "Dorian", whose tooltip may still be showing.
  await screen.getByText("A", { exact: true }).hover();
  await expect.element(screen.getByText("Anna viewing")).toBeVisible();
});
