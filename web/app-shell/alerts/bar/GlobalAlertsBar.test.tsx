/*
 * Drives the bar in a browser with made-up alerts, and re-renders it with other lists in place of
 * real sources. The tests cover rank, paging, closing and collapsing, and the height that the bar
 * shares with the toasts and with the next load of the page.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import type { GlobalAlert } from "../global-alert";
import { useExpectedStripHeight } from "../strip-height";
import { GlobalAlertsBar } from "./GlobalAlertsBar";

/**
 * The changes are spread last, so they override any of the defaults.
 */
const alert = (id: string, changes?: Partial<GlobalAlert>): GlobalAlert => ({
  id,
  kind: "info",
  content: `About ${id}`,
  isVisible: true,
  ...changes,
});
const [email, team, chat] = [alert("email"), alert("team"), alert("chat")];

/** The others are rendered too, but hidden. */
const getShown = () =>
  [...document.querySelectorAll("[role=status] [aria-hidden=false]")].map(({ textContent }) => textContent).join();
/**
 * React writes `aria-hidden` out as `false` for the active alert, which is what the selector above
 * looks for. The text is polled, as the change may come a little after the render.
 */
const expectShown = (text: string) => expect.poll(getShown).toBe(text);

test("shows the first alert, and gives way at once to one that ranks higher", async () => {
  const screen = await render(<GlobalAlertsBar alerts={[email, team]} />);
  await expectShown("About email");
  await screen.rerender(<GlobalAlertsBar alerts={[chat, email, team]} />);
  await expectShown("About chat");
  await screen.rerender(<GlobalAlertsBar alerts={[email, team]} />);
  await expectShown("About email");
});

test("pages by button and arrow keys, and returns to the first alert", async () => {
  // The pager is left out when the bar is 690 pixels wide or less, so the window has to be wider.
  await page.viewport(1200, 600);
  const screen = await render(<GlobalAlertsBar alerts={[email, team, chat]} />);
  const next = screen.getByRole("button", { name: "Next alert" });
  await screen.getByRole("group", { name: "Alert 1 of 3" }).hover();
  await next.click();
  await next.click();
  await expectShown("About chat");
  await expect.element(next).toBeDisabled();
  // The next button is disabled by now, yet the arrow key works, because each click moved the
  // focus to the pager itself.
  await userEvent.keyboard("{ArrowLeft}");
  await expectShown("About team");
  await userEvent.keyboard("{ArrowRight}");
  await expectShown("About chat");
  // A short delay replaces the default of 20 seconds, so the return happens within the time that
  // the poll waits.
  await screen.rerender(<GlobalAlertsBar alerts={[email, team, chat]} returnToFirstAlertDelay={100} />);
  await expectShown("About email");

  // With the focus outside the pager the arrow keys must do nothing, or they would turn alerts
  // while the user works elsewhere on the page.
  (document.activeElement as HTMLElement | null)?.blur();
  await userEvent.keyboard("{ArrowRight}");
  expect(getShown()).toBe("About email");
});

test("closes what can be closed, and collapses after the last alert", async () => {
  const close = vi.fn();
  const screen = await render(<GlobalAlertsBar alerts={[alert("team", { closeButton: { onClick: close } })]} />);
  await screen.getByRole("button", { name: "Close alert" }).click();
  expect(close).toHaveBeenCalledOnce();
  await screen.rerender(<GlobalAlertsBar alerts={[alert("team", { content: "Last words" })]} />);
  await screen.rerender(<GlobalAlertsBar alerts={[]} />);
  // The list is empty already, but the last alert stays rendered while the bar collapses, with the
  // text it had at the end.
  expect(screen.container.textContent).toBe("Last words");
  await expect.poll(() => screen.container.textContent).toBe("");
  await screen.rerender(<GlobalAlertsBar alerts={[email]} />);
  await expect.element(screen.getByRole("button", { name: "Close alert" })).not.toBeInTheDocument();
});

test("toasts keep clear of the strip, and the next load of the page leaves room for it", async () => {
  await page.viewport(300, 600);
  const actions = { primaryCta: { label: "Invite teammates", onClick: vi.fn() } };
  const screen = await render(<GlobalAlertsBar alerts={[alert("team", actions)]} />);
  const getOffset = () => document.documentElement.style.getPropertyValue("--toast-top-offset");
  await expect.poll(getOffset).toBe("56px");
  // A newly mounted hook stands for the next load of the page. It is told that nothing is visible,
  // and still expects the height that the bar left behind.
  const { result } = await renderHook(() => useExpectedStripHeight(false));
  expect(result.current).toBe(56);
  await screen.rerender(<GlobalAlertsBar alerts={[]} />);
  await expect.poll(getOffset).toBe("");
  const { result: afterClosing } = await renderHook(() => useExpectedStripHeight(false));
  // 0 and not undefined: the next load knows that there was no strip, and keeps no room.
  expect(afterClosing.current).toBe(0);
});

test("has no pager in a narrow window", async () => {
  // 600 is below the limit of 690, so the pager is missing although there are two alerts.
  await page.viewport(600, 600);
  const screen = await render(<GlobalAlertsBar alerts={[email, team]} />);
  await expect.element(screen.getByRole("group")).not.toBeInTheDocument();
});
