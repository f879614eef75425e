/*
 * Checks the frame in a real browser: when the side navigation is docked, what opens and closes it
 * when it isn't, and which parts are left out or can drag the window. Small probe components print
 * values from the frame's context, so the tests can read state that has no visible form of its
 * own. Most tests set a fixed window size and vary the width of the box around the frame.
 */
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppFrame } from "./AppFrame";
import { useAppFrame } from "./app-frame-context";
import { MainNavigation } from "./MainNavigation";
import { MainNavigationItem } from "./MainNavigationItem";
import { SectionLayout } from "./SectionLayout";

/**
 * An `output` element has the implicit role `status`, which is how the tests find the number.
 */
function Reselections() {
  return <output>{useAppFrame().navigationReselectionTrigger}</output>;
}

/**
 * Tells apart whether the panel is meant to be open, whatever is drawn at the moment.
 */
function PanelState() {
  return <output>{useAppFrame().unpinnedNavigationVisibility ? "open" : "closed"}</output>;
}

interface FrameProps {
  width: number;
  pinned?: boolean;
  disabled?: boolean;
  children?: ReactNode;
}

function Frame({ width, pinned = true, disabled, children }: FrameProps) {
  // Starts from the prop and then follows the frame's own requests, as a real owner would.
  const [isPinned, setIsPinned] = useState(pinned);
  return (
    <div style={{ width, height: 300 }}>
      <AppFrame
        isNavigationPinned={isPinned}
        onSideNavigationPinnedChange={setIsPinned}
        navigation={
          <MainNavigation aria-label="Sections">
            <MainNavigationItem label="Inbox" icon="I" active disabled={disabled} />
          </MainNavigation>
        }
      >
        <SectionLayout sideNavigation={<p>Side navigation</p>} disableSideNavigationAutoOpen>
          <Reselections />
          {children}
        </SectionLayout>
      </AppFrame>
    </div>
  );
}

/**
 * The text exists just while the side navigation is rendered, so its absence from the document
 * means closed.
 */
const panel = () => page.getByText("Side navigation");

// The two widths lie on either side of the limit: 1024 still docks, one pixel less doesn't.
test.each([
  [1024, true],
  [1023, false],
])("at %d pixels a pinned side navigation is docked: %s", async (width, isDocked) => {
  // The window stays wider than both frames, so the result depends on the frame's width and not
  // the window's.
  await page.viewport(1200, 400);
  await render(<Frame width={width} />);
  if (isDocked) await expect.element(panel()).toBeVisible();
  else await expect.element(panel()).not.toBeInTheDocument();
});

test("an unpinned side navigation shows while the mouse rests on the rail", async () => {
  await page.viewport(1200, 400);
  const screen = await render(<Frame width={1100} pinned={false} />);
  await expect.element(panel()).not.toBeInTheDocument();
  await screen.getByRole("navigation").hover();
  await expect.element(panel()).toBeVisible();
  // The probe sits in the content, so hovering it takes the mouse off the rail.
  await screen.getByRole("status").hover();
  await expect.element(panel()).not.toBeInTheDocument();
});

test("in a narrow frame a section shows its side navigation, and a click beside it hides it", async () => {
  await page.viewport(1200, 400);
  const screen = await render(<Frame width={700} />);
  // The keyboard is used because a mouse on the rail would open the panel by hovering, and the
  // test would prove nothing about the press.
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.element(panel()).toBeVisible();
  // Inbox is active already, so pressing it counts as choosing it again.
  await expect.element(screen.getByRole("status")).toHaveTextContent("1");
  // The point lies inside the frame, which is 700 by 300 pixels, but to the right of the panel.
  await userEvent.click(screen.container, { position: { x: 600, y: 200 } });
  await expect.element(panel()).not.toBeInTheDocument();
});

test("an alert that moves a narrow frame below a resting mouse neither closes nor opens the side navigation", async () => {
  await page.viewport(1200, 400);
  // The alert's box is there from the start with no height; giving it a text makes it 100 pixels
  // high and pushes the rail down by as much.
  const renderView = (alert: string) => (
    <div style={{ width: 700, height: 300 }}>
      <AppFrame
        alerts={<div style={{ height: alert ? 100 : 0 }}>{alert}</div>}
        navigation={<MainNavigation aria-label="Sections">Rail</MainNavigation>}
      >
        <SectionLayout sideNavigation={<p>Side navigation</p>} disableSideNavigationAutoOpen>
          <PanelState />
        </SectionLayout>
      </AppFrame>
    </div>
  );
  const screen = await render(renderView(""));
  const rail = screen.getByRole("navigation");
  const alert = screen.getByText("New alert");
  const state = screen.getByRole("status");
  // At 20 pixels from the top, the mouse ends up over the alert once that has grown to 100.
  await rail.hover({ position: { x: 5, y: 20 } });
  await expect.element(state).toHaveTextContent("open");
  // Listening has to start before the rerender, or the event could pass unnoticed and the test
  // would hang.
  const hasLeft = new Promise((resolve) => rail.element().addEventListener("pointerleave", resolve, { once: true }));
  await screen.rerender(renderView("New alert"));
  await hasLeft;
  await alert.hover();
  // The frame moved away from the mouse, not the mouse from the rail, so the panel stays open.
  await expect.element(state).toHaveTextContent("open");
  // Returning to the rail and leaving it by a real movement does close the panel.
  await rail.hover();
  await alert.hover();
  await expect.element(state).toHaveTextContent("closed");

  // The browser sends this without a movement.
  rail.element().dispatchEvent(new PointerEvent("pointerover", { pointerType: "mouse", bubbles: true }));
  await screen.rerender(renderView(""));
  await expect.element(state).toHaveTextContent("closed");
});

test("a disabled item is out of the keyboard's way", async () => {
  const screen = await render(<Frame width={1100} disabled />);
  const item = screen.getByRole("button", { name: "Inbox", disabled: true });
  await userEvent.tab();
  await expect.element(item).not.toHaveFocus();
  // `force` skips the wait for the button to become enabled, which would otherwise time out.
  await item.click({ force: true });
  await expect.element(screen.getByRole("status")).toHaveTextContent("0");
});

test("the restricted frame shows the screen alone and asks for a pinned side navigation", async () => {
  const onPinnedChange = vi.fn();
  const screen = await render(
    <AppFrame
      mode="restricted"
      isNavigationPinned={false}
      onSideNavigationPinnedChange={onPinnedChange}
      navigation="rail"
      topBar="top bar"
      alerts="alerts"
    >
      screen
    </AppFrame>,
  );
  // The slots are plain strings, so any part that was still rendered would show up in this
  // comparison.
  expect(screen.container.textContent).toBe("screen");
  // The frame was given an unpinned side navigation and asks its owner to pin it.
  expect(onPinnedChange).toHaveBeenCalledWith(true);
});

test("the topmost part of the frame moves the desktop window", async () => {
  const renderView = (isAlertVisible: boolean) => (
    <AppFrame shouldHaveDraggableHeaders isAlertVisible={isAlertVisible} topBar="top bar" alerts="alerts" />
  );
  const screen = await render(renderView(true));
  // CSS modules may change the class name, so part of it is matched. The first match in the
  // document counts.
  const moving = () => screen.container.querySelector("[class*=draggable]")?.textContent;
  expect(moving()).toBe("alerts");
  await screen.rerender(renderView(false));
  expect(moving()).toBe("top bar");
});
