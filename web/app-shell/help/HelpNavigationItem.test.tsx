import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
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
  await expect.element(help).toHaveFocus();
  await expect.element(help).not.toHaveAttribute("aria-description");
});

test("works without the list of updates", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "product-updates", status: 500 }] });
  const screen = await renderScreen(<AppFrame navigation={<HelpNavigationItem />} />);
  await screen.getByRole("button", { name: "Help" }).click();
  await expect.element(screen.getByRole("menuitem", { name: "Help Center" })).toBeVisible();
  await expect.element(screen.getByText("View all updates")).not.toBeInTheDocument();
});
