/*
 * Runs the help entry in a real page frame and follows its icon, hints and introduction over time.
 * Timers and the date are faked, while animation frames and CSS animations stay real, so each wait
 * has to move the fake clock and also give the browser time.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { StorageKeys } from "@/foundation/storage/json";
import { openWorkspace, renderScreen } from "@/testing/render-screen";
import { showMotion } from "@/testing/show-motion";
import { HelpNavigationItem } from "../HelpNavigationItem";

/**
 * The introduction depends on the date: the first day is meant to lie within its window, the
 * second, 25 days later, beyond it.
 */
const RELEASE_WEEK = new Date("2026-12-02T12:00:00");
const AFTERWARDS = new Date("2026-12-27T12:00:00");

async function renderHelp(now: Date) {
  await showMotion();
  // Set before rendering, because the hooks read the date and start their timers as they mount.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date"], now });
  onTestFinished(() => void vi.useRealTimers());
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />}>Page</AppFrame>);
  // Each attempt moves the clock by half a second before it checks, so a delay of 15 seconds takes
  // at most 30 attempts.
  const passUntil = (check: () => void) =>
    vi.waitFor(() => {
      vi.advanceTimersByTime(500);
      check();
    }, 10_000);
  // Matches a playing icon only; one in its ending phase no longer counts.
  const findIcon = (name: string) => document.querySelector(`[class*="promote-${name}-icon--playing"]`);
  return { screen, help: screen.getByRole("button", { name: "Help" }), passUntil, findIcon };
}

test("points to news, then to the support chat, and once only", async () => {
  await openWorkspace();
  const { help, passUntil, findIcon } = await renderHelp(AFTERWARDS);
  // An earlier test may have left the pointer there, where it starts an animation of its own.
  await help.unhover();
  await passUntil(() => expect(findIcon("news")).toBeVisible());
  await passUntil(() => expect(findIcon("chat")).toBeVisible());
  await passUntil(() => expect(findIcon("chat")).toBeNull());
  // Who was never introduced to the menu gets no reminders of it.
  expect(localStorage.getItem(StorageKeys.HELP_HINTS)).toBeNull();
  // Ten steps of 3 seconds make 30, twice the delay before an automatic start, so a second play
  // would show up.
  for (let at = 0; at < 10; at++) {
    vi.advanceTimersByTime(3000);
    // Lets the browser render what the timers changed before the check.
    await new Promise(requestAnimationFrame);
    expect(findIcon("news")).toBeNull();
  }
});

test("types a hint under the pointer, until help has been opened", async () => {
  await openWorkspace();
  const { screen, help } = await renderHelp(AFTERWARDS);
  const hint = screen.getByText("Something new is here");
  await expect.element(help).toHaveAttribute("aria-description", "New updates");
  // Moves the pointer away first, so that the next hover really enters the button.
  await screen.getByText("Page").hover();
  await help.hover();
  await expect.element(hint).toBeVisible();
  await help.click();
  await expect.element(screen.getByRole("menu")).toBeVisible();
  // Opening help ends the play, which takes the hint with it.
  await expect.element(hint).not.toBeInTheDocument();
});

test("introduces the menu in the week after its release", async () => {
  await openWorkspace();
  const { screen, help, passUntil } = await renderHelp(RELEASE_WEEK);
  const title = screen.getByText("Help is here now");
  // element() throws while the title is missing, which makes passUntil try again.
  await passUntil(() => expect(title.element()).toBeVisible());
  await screen.getByRole("button", { name: "Take a look" }).click();
  await expect.element(screen.getByRole("menu")).toBeVisible();
  await expect.element(title).not.toBeInTheDocument();
  await expect.element(help).toHaveAttribute("aria-expanded", "true");
});
