import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { CommandPalette } from "./CommandPalette";

async function open() {
  const screen = await renderScreen(<CommandPalette />, { at: "/reports" });
  await screen.getByRole("button", { name: "Search" }).click();
  const field = screen.getByRole("textbox", { name: "Search commands" });
  await expect.element(field).toHaveFocus();
  return { ...screen, field, option: (name: string | RegExp) => screen.getByRole("menuitem", { name }) };
}

const selected = () => document.querySelector("[class*=row--selected]")?.getAttribute("aria-label");

test("finds conversations and contacts beside the screens, and remembers what was searched for", async () => {
  const { field, option, getByRole, getUrl } = await open();
  await field.fill("emma");
  await expect.element(getByRole("tab", { name: /^Contacts/ })).toBeVisible();
  await getByRole("tab", { name: /^Contacts/ }).click();
  await option(/Emma Wilson/).click();
  expect(getUrl()).toMatch(/^\/customers\/contacts\/all\/.*query=emma/);
  await expect.element(field).not.toBeInTheDocument();

  await getByRole("button", { name: "Search" }).click();
  await option("emma").click();
  await expect.element(field).toHaveValue("emma");
});

test("works from the keyboard alone", async () => {
  const { field, option, getUrl } = await open();
  await userEvent.keyboard("{ArrowUp}");
  await expect.poll(selected).toBe("Settings");
  await userEvent.keyboard("{ArrowDown}");
  await expect.poll(selected).toBe("Inbox");

  await field.fill("canned");
  await expect.element(option(/^Canned responses/)).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(field).toHaveValue("");
  await field.fill("trusted addresses");
  await expect.poll(selected).toMatch(/^Trusted addresses/);
  await userEvent.keyboard("{Enter}");
  expect(getUrl()).toBe("/settings/security/spam/trusted");
  await expect.element(field).not.toBeInTheDocument();
});

test("lists the sections for a go-to word, and says when nothing matches", async () => {
  const { field, option, getByText } = await open();
  await field.fill("Go To");
  await expect.element(option("Playbook")).toBeVisible();
  await field.fill("zzqqxx");
  await expect.element(getByText("No results. Try adjusting your search.")).toBeVisible();
});

test("offers an agent only the screens that they may open", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const { field, option } = await open();
  await field.fill("company details");
  await expect.element(option(/Company details|Inbox/).first()).toBeVisible();
  await field.fill("trusted addresses");
  await expect.element(option(/^Trusted addresses/)).not.toBeInTheDocument();
});
