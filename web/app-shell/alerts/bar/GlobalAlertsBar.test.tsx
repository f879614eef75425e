import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GlobalAlert } from "../global-alert";
import { GlobalAlertsBar } from "./GlobalAlertsBar";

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
  await page.viewport(1200, 600);
  const screen = await render(<GlobalAlertsBar alerts={[email, team, chat]} returnToFirstAlertDelay={1500} />);
  const pager = screen.getByRole("group", { name: "Alert 1 of 3" });
  await pager.hover();
  await userEvent.click(screen.getByRole("button", { name: "Next alert" }));
  await expectShown("About team");
  await userEvent.keyboard("{ArrowRight}");
  await expectShown("About chat");
  await expect.element(screen.getByRole("button", { name: "Next alert" })).toBeDisabled();
  await expectShown("About email");

  (document.activeElement as HTMLElement | null)?.blur();
  await userEvent.keyboard("{ArrowRight}");
  expect(getShown()).toBe("About email");
});

test("closes what can be closed, and collapses after the last alert", async () => {
  const close = vi.fn();
  const screen = await render(<GlobalAlertsBar alerts={[alert("team", { closeButton: { onClick: close } })]} />);
  await screen.getByRole("button", { name: "Close alert" }).click();
  expect(close).toHaveBeenCalledOnce();
  await screen.rerender(<GlobalAlertsBar alerts={[]} />);
  expect(screen.container.textContent).toBe("About team");
  await expect.poll(() => screen.container.textContent).toBe("");
  await screen.rerender(<GlobalAlertsBar alerts={[email]} />);
  await expect.element(screen.getByRole("button", { name: "Close alert" })).not.toBeInTheDocument();
});

test("has no pager in a narrow window", async () => {
  await page.viewport(600, 600);
  const screen = await render(<GlobalAlertsBar alerts={[email, team]} />);
  await expect.element(screen.getByRole("group")).not.toBeInTheDocument();
});
