import { expect, it, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { renderInApp } from "@/testing/render-in-app";
import { SideNavigationPinShortcut } from "./SideNavigationPinShortcut";
import { useEntityNavigation } from "./use-entity-navigation";

it("pins and unpins the side navigation, but not while somebody types", async () => {
  const onChange = vi.fn();
  const screen = await render(
    <div style={{ width: 1300 }}>
      <AppFrame isNavigationPinned onSideNavigationPinnedChange={onChange} navigation={null}>
        <SideNavigationPinShortcut />
        <input aria-label="Search" />
      </AppFrame>
    </div>,
  );
  await userEvent.keyboard("[[");
  await expect.poll(() => onChange.mock.calls).toEqual([[false]]);
  await screen.getByRole("textbox").click();
  await userEvent.keyboard("[[");
  expect(onChange).toHaveBeenCalledTimes(1);
  await userEvent.keyboard("{Control>}[[{/Control}");
  expect(onChange).toHaveBeenCalledTimes(2);
});

function Ticket({ id }: { id: string }) {
  const { prev, next } = useEntityNavigation({ basePath: "/tickets/", currentEntityId: id, entityIds: ["x", "y"] });
  return <output>{`${prev} ${next}`}</output>;
}

it("leads to the neighbours of an entity and keeps the query", async () => {
  const screen = await renderInApp(
    [
      { path: "/tickets/y", element: <Ticket id="y" /> },
      { path: "/tickets/x", element: <Ticket id="x" /> },
    ],
    { at: "/tickets/y?view=2" },
  );
  await expect.element(screen.getByRole("status")).toHaveTextContent("x null");
  await userEvent.keyboard("{Control>}{ArrowDown}{/Control}");
  expect(screen.router.state.location.pathname).toBe("/tickets/y");
  await userEvent.keyboard("{Control>}{ArrowUp}{/Control}");
  await expect.element(screen.getByRole("status")).toHaveTextContent("null y");
  expect(screen.router.state.location.search).toBe("?view=2");
});
