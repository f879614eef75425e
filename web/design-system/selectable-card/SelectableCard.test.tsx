/*
 * Tests a card with mouse and keyboard, first alone and then in a radio group. The group keeps the
 * choice in state, so a key press has to go all the way through onClick and a new render before a
 * card is checked.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SelectableCard } from "./SelectableCard";

// Three calls are one each for the click, Enter and Space.
test.each([
  [false, 3],
  [true, 0],
])("takes clicks, Enter and Space unless it is disabled: %s", async (disabled, times) => {
  const onClick = vi.fn();
  const screen = await render(<SelectableCard label="Chats" selected={false} {...{ disabled, onClick }} />);
  // Forced, so that the click also goes ahead on the disabled card instead of waiting for it to
  // become enabled. It also puts focus on the card for the keys that follow.
  await screen.getByRole("radio", { name: "Chats" }).click({ force: true });
  await userEvent.keyboard("{Enter} ");
  expect(onClick).toHaveBeenCalledTimes(times);
});

/**
 * "Calls" is disabled and lies between two enabled cards, so the arrow keys have to skip it.
 */
function Goals() {
  const [goal, setGoal] = useState("Chats");
  return (
    <div role="radiogroup" aria-label="Goal">
      {["Chats", "Tickets", "Calls", "Reports"].map((label) => (
        <SelectableCard
          key={label}
          label={label}
          selected={label === goal}
          disabled={label === "Calls"}
          onClick={() => setGoal(label)}
        />
      ))}
    </div>
  );
}

test("arrow keys choose the next card, and go on from the last to the first", async () => {
  const screen = await render(<Goals />);
  const card = (name: string) => screen.getByRole("radio", { name });
  await card("Chats").click();
  // The first key goes from "Chats" to "Tickets", the second past "Calls" to "Reports".
  await userEvent.keyboard("{ArrowDown}{ArrowRight}");
  await expect.element(card("Reports")).toBeChecked();
  await expect.element(card("Reports")).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(card("Chats")).toBeChecked();
  // Covers the other direction: up from the first card leads to the last.
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(card("Reports")).toBeChecked();
});
