/*
 * Browser tests of the side navigation inside a real app frame: pinning, hiding an unpinned panel,
 * long lists, groups that open for the active entry, and closing in a narrow frame. The frame's
 * context is not reachable from outside, so a small probe component prints the panel's visibility
 * and offers a button that triggers a reselection. Many checks poll or retry, since panels and
 * lists change after effects and transitions.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppFrame } from "../app-frame/AppFrame";
import { useAppFrame } from "../app-frame/app-frame-context";
import { SideNavigation } from "./SideNavigation";
import { SideNavigationGroup } from "./SideNavigationGroup";
import { SideNavigationItem } from "./SideNavigationItem";

interface FrameProps {
  width?: number;
  pinned?: boolean;
  onPinnedChange?: (isPinned: boolean) => void;
  children: ReactNode;
}

/**
 * The box's width, not the window's, is what the tests vary. Its height of 260 is small on purpose
 * for the scrolling test, where a long group has to overflow.
 */
function Frame({ width = 1100, pinned = true, onPinnedChange, children }: FrameProps) {
  return (
    <div style={{ width, height: 260 }}>
      <AppFrame isNavigationPinned={pinned} onSideNavigationPinnedChange={onPinnedChange}>
        <SideNavigation title="Inbox">{children}</SideNavigation>
        <FrameState />
      </AppFrame>
    </div>
  );
}

/**
 * An `output` element has the implicit role `status`, which is how the tests find the text "shown"
 * or "hidden".
 */
function FrameState() {
  const { unpinnedNavigationVisibility, triggerNavigationReselection } = useAppFrame();
  return (
    <>
      <output>{unpinnedNavigationVisibility ? "shown" : "hidden"}</output>
      <button type="button" onClick={triggerNavigationReselection}>
        Choose again
      </button>
    </>
  );
}

test("the pin toggle asks for the opposite, and is gone where nothing can be docked", async () => {
  // Wider than the default 1100 of the frame, so that the whole frame fits in the window.
  await page.viewport(1200, 600);
  const onPinnedChange = vi.fn();
  const screen = await render(<Frame onPinnedChange={onPinnedChange}>entries</Frame>);
  const toggle = screen.getByRole("button", { name: "Unpin side navigation", pressed: true });
  // Moves the mouse into the panel first, which is what makes the panel mark its toggle as
  // visible.
  await screen.getByText("entries").hover();
  await toggle.click();
  expect(onPinnedChange).toHaveBeenCalledWith(false);
  // The same tree at 900 instead of 1100 wide, still with `pinned` true, so only the width can
  // take the toggle away.
  await screen.rerender(<Frame width={900}>entries</Frame>);
  await expect.element(toggle).not.toBeInTheDocument();
});

test("a dialog hides the panel unless it is pinned", async () => {
  const screen = await render(<Frame pinned={false}>entries</Frame>);
  await screen.getByText("entries").hover();
  await expect.element(screen.getByRole("status")).toHaveTextContent("shown");
  const layer = document.createElement("div");
  // The marker sits in a child of the added node, so looking at the added node alone would not
  // find it.
  layer.innerHTML = '<div data-testid="qtro-modal-overlay"></div>';
  document.body.append(layer);
  await expect.element(screen.getByRole("status")).toHaveTextContent("hidden");
  layer.remove();
});

test("a long list shows its first entries until More is chosen", async () => {
  const screen = await render(
    <Frame>
      <SideNavigationGroup label="Teams" maxItems={3}>
        {["a", "b", "c", "d", "e"].map((label) => (
          <SideNavigationItem key={label} label={label} href={`#${label}`} />
        ))}
      </SideNavigationGroup>
    </Frame>,
  );
  // A function and not a value, because `expect.poll` has to read the links anew on each try.
  const labels = () =>
    screen
      .getByRole("link")
      .elements()
      .map((link) => link.textContent);
  expect(labels()).toEqual(["a", "b", "c"]);
  await screen.getByRole("button", { name: "More" }).click();
  // Polled because the tail is mounted and unmounted by the animation state, not at the moment of
  // the click.
  await expect.poll(labels).toEqual(["a", "b", "c", "d", "e"]);
  await screen.getByRole("button", { name: "Less" }).click();
  await expect.poll(labels).toEqual(["a", "b", "c"]);
});

/**
 * Sixteen letters and then "Archive", so the active entry is the last of 17 and lies below the
 * fold of the 260 high frame. Nothing is active until the first button is pressed.
 */
function Chats({ onAutoOpen }: { onAutoOpen?: () => void }) {
  const [current, setCurrent] = useState("");
  return (
    <>
      <button type="button" onClick={() => setCurrent("Archive")}>
        Go to archive
      </button>
      <SideNavigationGroup label="Chats" isCollapsible onAutoOpen={onAutoOpen}>
        {[..."abcdefghijklmnop"].map((letter) => (
          <SideNavigationItem key={letter} label={letter} href="#" />
        ))}
        <SideNavigationItem label="Archive" href="#archive" active={current === "Archive"} />
      </SideNavigationGroup>
    </>
  );
}

/**
 * Allows one pixel at each edge for fractional layout: with a view that ends at 220, an entry that
 * ends at 221 still counts. Without a scroll container the result is false.
 */
const isInView = (element: Element) => {
  const view = element.closest("[data-scroll-container]")?.getBoundingClientRect();
  const entry = element.getBoundingClientRect();
  return view !== undefined && entry.top >= view.top - 1 && entry.bottom <= view.bottom + 1;
};

test("a folded group opens for the entry that the user went to, and brings it into view when it is chosen again", async () => {
  const screen = await render(
    <Frame>
      <Chats />
    </Frame>,
  );
  const header = screen.getByRole("button", { name: "Chats" });
  await expect.element(header).toHaveAttribute("aria-expanded", "false");
  await screen.getByRole("button", { name: "Go to archive" }).click();
  await expect.element(header).toHaveAttribute("aria-expanded", "true");
  // Folds the group by hand while "Archive" stays active. The next step must therefore open it
  // through the reselection, as the active entry does not change.
  await header.click();
  await expect.element(screen.getByRole("link", { name: "Archive" })).not.toBeInTheDocument();
  await screen.getByRole("button", { name: "Choose again" }).click();
  const entry = screen.getByRole("link", { name: "Archive" });
  await expect.element(entry).toBeInTheDocument();
  await expect.poll(() => isInView(entry.element())).toBe(true);
});

test("a controlled group is opened by its parent", async () => {
  const onAutoOpen = vi.fn();
  const screen = await render(
    <Frame>
      <Chats onAutoOpen={onAutoOpen} />
    </Frame>,
  );
  await screen.getByRole("button", { name: "Go to archive" }).click();
  // The callback here does nothing, so the group must stay folded: with `onAutoOpen` given,
  // opening is left to the parent.
  expect(onAutoOpen).toHaveBeenCalledTimes(1);
  await expect.element(screen.getByRole("button", { name: "Chats" })).toHaveAttribute("aria-expanded", "false");
});

test("in a narrow frame an entry closes the panel", async () => {
  const screen = await render(
    <Frame width={700}>
      <SideNavigationItem label="All" />
      <SideNavigationItem label="Customize" preventFloatingDismiss />
    </Frame>,
  );
  await screen.getByRole("button", { name: "Customize" }).click();
  await expect.element(screen.getByRole("status")).toHaveTextContent("shown");
  // Shift+Tab moves the focus back from "Customize" to "All", and Enter activates it. Using the
  // keyboard keeps pointer movement out of the result.
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}{Enter}");
  await expect.element(screen.getByRole("status")).toHaveTextContent("hidden");
});
