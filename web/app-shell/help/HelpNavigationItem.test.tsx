/*
 * Checks the help entry in a browser: its description, its menu, the unread count of the support
 * chat, and what it does without a menu. The chat is played by installSupportChat, which puts a
 * fake widget on the window and reports its visibility through widgetStateHandlers. Flags, faults
 * and the fake chat have to be in place before the entry is rendered.
 */
import { expect, onTestFinished, test } from "vitest";
import { userEvent } from "vitest/browser";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { FeatureFlag, featureQuery, featuresQuery } from "@/services/flags/features.list";
import { forgetWidgetState, widgetStateHandlers } from "@/services/support-chat/widget-state";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { HelpNavigationItem } from "./HelpNavigationItem";

test("shows what is new until it has been seen, and the keyboard shortcuts", async () => {
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />} />);
  const help = screen.getByRole("button", { name: "Help" });
  await expect.element(help).toHaveAttribute("aria-description", "New updates");
  await help.click();
  await expect.element(screen.getByRole("img", { name: "Unread" }).first()).toBeVisible();
  await screen.getByRole("menuitem", { name: /Keyboard shortcuts/ }).click();

  const search = screen.getByRole("searchbox", { name: "Search keyboard shortcuts" });
  await search.fill("refine");
  await expect.element(screen.getByRole("listitem")).toHaveTextContent("Refine the text");
  await userEvent.keyboard("{Escape}{Escape}");
  await expect.element(search).not.toBeInTheDocument();
  // The guide was opened with the help button as its origin, so closing it brings the focus back
  // there.
  await expect.element(help).toHaveFocus();
  // Closing the menu marked the newest update as seen. With nothing left to describe, the
  // attribute is absent rather than empty.
  await expect.element(help).not.toHaveAttribute("aria-description");
});

test("works without the list of updates", async () => {
  await openWorkspace();
  // Until the flags are there, the entry has no menu.
  await featuresQuery.ensure();
  // Set before rendering, so that the request for the updates fails from the start.
  await sandbox.setFaults({ fail: [{ match: "product-updates", status: 500 }] });
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />} />);
  await screen.getByRole("button", { name: "Help" }).click();
  await expect.element(screen.getByRole("menuitem", { name: "Help Center" })).toBeVisible();
  await expect.element(screen.getByText("View all updates")).not.toBeInTheDocument();
});

/** Plays the support chat, which starts hidden. */
function installSupportChat() {
  // Holds the one handler that is subscribed at a time. While there is none, a written message is
  // dropped.
  let onEvent: ((event: object) => void) | undefined;
  const { ready, visibility_changed } = widgetStateHandlers;
  const states = { maximize: "maximized", minimize: "minimized", hide: "hidden" } as const;
  const calls: string[] = [];
  // Records the command and reports the resulting visibility at once, so "minimize" is followed by
  // the state "minimized".
  function call(command: keyof typeof states) {
    calls.push(command);
    visibility_changed({ visibility: states[command] });
  }
  window.QuintaroWidget = {
    on: (_: string, handler: typeof onEvent) => {
      onEvent = handler;
    },
    off: () => {
      onEvent = undefined;
    },
    call,
  } as never;
  ready({ state: { visibility: "hidden" } });
  // The widget state and the window outlive a test, so both are reset for the next one.
  onTestFinished(() => {
    forgetWidgetState();
    delete window.QuintaroWidget;
  });
  async function write(type: string) {
    // Waits for a frame, which gives the entry time to subscribe or unsubscribe after the last
    // change.
    await new Promise(requestAnimationFrame);
    onEvent?.({ author: { type } });
  }
  return { call, calls, write };
}

test("counts what the support team writes while its chat is hidden", async () => {
  await openWorkspace();
  const chat = installSupportChat();
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />} />);
  const help = screen.getByRole("button", { name: "Help" });
  await expect.element(help).toHaveAttribute("aria-description", "New updates");
  // Of the three messages, the one by the customer doesn't count, which leaves 2.
  for (const author of ["agent", "customer", "agent"]) await chat.write(author);
  await expect.element(help).toHaveAttribute("aria-description", "2 unread messages, New updates");
  // A minimized chat is not a hidden one, so the next message by an agent leaves the count at 2.
  chat.call("minimize");
  await chat.write("agent");
  await help.click();
  await expect.element(screen.getByRole("img", { name: "2 unread" })).toBeVisible();
  await screen.getByRole("menuitem", { name: /Chat with us/ }).click();
  // Both parts of the description are gone: opening the chat cleared the count, and closing the
  // menu marked the updates as seen.
  await expect.element(help).not.toHaveAttribute("aria-description");
});

test("opens and hides the support chat itself where the menu is switched off", async () => {
  await openWorkspace();
  await featuresQuery.ensure();
  // Follows the loading of the flags, so that the loaded value doesn't replace this one. The menu
  // needs both of its flags, so one that is off is enough to remove it.
  featureQuery.set(FeatureFlag.HelpPicker, false);
  const chat = installSupportChat();
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />} />);
  const help = screen.getByRole("button", { name: "Help" });
  await help.click();
  await expect.poll(() => chat.calls).toEqual(["maximize"]);
  await help.click();
  // The first click left the chat maximized, so the second one hides it.
  await expect.poll(() => chat.calls).toEqual(["maximize", "hide"]);
});
