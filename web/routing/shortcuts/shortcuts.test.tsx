/*
 * Presses real keys in a browser to check the pin shortcut inside an app frame and the shortcuts
 * that move between entities.
 */
import { useState } from "react";
import { expect, it, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { SideNavigationPinShortcut } from "./SideNavigationPinShortcut";
import { useEntityNavigation } from "./use-entity-navigation";

it("pins and unpins the side navigation, but not while somebody types", async () => {
  const onChange = vi.fn();
  // In a narrow window, the navigation floats and can't be pinned.
  await page.viewport(1300, 600);
  const screen = await render(
    <AppFrame isNavigationPinned onSideNavigationPinnedChange={onChange} navigation={null}>
      <SideNavigationPinShortcut />
      <input aria-label="Search" />
    </AppFrame>,
  );
  // A doubled bracket types a single "[", since one bracket alone opens a key code in this syntax.
  await userEvent.keyboard("[[");
  await expect.poll(() => onChange.mock.calls).toEqual([[false]]);
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("[[");
  // The focus is in the text field now, so the plain key must not have added a call.
  expect(onChange).toHaveBeenCalledTimes(1);
  // With Control held, the shortcut works even while the field has the focus.
  await userEvent.keyboard("{Control>}[[{/Control}");
  expect(onChange).toHaveBeenCalledTimes(2);
});

/**
 * Keeps the open id in state, so each move renders new neighbours. An `output` element has the
 * role `status`, by which the test finds it.
 */
function Chats() {
  const [id, setId] = useState("y");
  const { prev, next } = useEntityNavigation({ entityIds: ["x", "y"], currentEntityId: id, openEntity: setId });
  return <output>{`${prev} ${next}`}</output>;
}

it("opens the neighbours of an entity", async () => {
  const screen = await render(<Chats />);
  const neighbours = screen.getByRole("status");
  await expect.element(neighbours).toHaveTextContent("x null");
  // At y nothing follows, so the first key does nothing; the second opens x, whose next neighbour
  // is y.
  await userEvent.keyboard("{Alt>}{ArrowDown}{ArrowUp}{/Alt}");
  await expect.element(neighbours).toHaveTextContent("null y");
});
