import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SelectableCard } from "./SelectableCard";

test.each([
  [false, 3],
  [true, 0],
])("takes clicks, Enter and Space unless it is disabled: %s", async (disabled, times) => {
  const onClick = vi.fn();
  const screen = await render(<SelectableCard label="Chats" selected={false} {...{ disabled, onClick }} />);
  await screen.getByRole("radio", { name: "Chats" }).click({ force: true });
  await userEvent.keyboard("{Enter} ");
  expect(onClick).toHaveBeenCalledTimes(times);
});
