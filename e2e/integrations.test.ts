/*
 * Checks the settings for API access and the apps that run in frames, through what an agent sees.
 * The order inside the first test matters, because the usage figures at its end come from the
 * requests that it sent before. The last test posts bad messages from inside an app's frame and
 * then goes on using the same page, which shows that the page has survived them.
 */
import { expect, test } from "./support/test";

test("a sample request works with a token made for it, and becomes the first API usage", async ({
  agentPage: page,
}) => {
  await page.goto("settings/integrations/api-usage");
  await page.getByRole("button", { name: "Send sample request" }).click();
  const dialog = page.getByRole("dialog", { name: "Send sample request" });
  const send = dialog.getByRole("button", { name: "Send sample request" });
  // A wrong token goes first: the 401 shows that the request carries what the field holds, so the
  // 200 later on means something.
  await dialog.getByLabel("Personal access token").fill("wrong");
  await send.click();
  await expect(dialog.getByRole("status")).toHaveText("Response received: 401 Unauthorized");

  await dialog.getByRole("button", { name: "Create token" }).click();
  const tokenDialog = page.getByRole("dialog", { name: "Create a personal access token" });
  await tokenDialog.getByRole("button", { name: "Create token" }).click();
  await expect(tokenDialog).toBeHidden();
  // The test doesn't type the new token anywhere, so a 200 also shows that creating it has
  // replaced "wrong" in this dialog.
  await send.click();
  await expect(dialog.getByRole("status")).toHaveText("Response received: 200 OK");
  await expect(dialog.getByRole("tabpanel").first()).toContainText('"chats"');
  await dialog.getByRole("button", { name: "Cancel" }).click();

  // Two requests have been sent by now, yet the total is 1: the one answered with 401 isn't
  // counted. The label and its figure have no space between them.
  await expect(page.getByRole("radio", { name: "Total" })).toHaveText("Total1");
  await page.getByRole("tab", { name: "Raw data" }).click();
  const row = page.getByRole("row", { name: /list_archives/ });
  await expect(row).toContainText("Successful");
  await expect(row).toContainText("Sample requests");
});

test("API access leads to its first tab, also from another one", async ({ agentPage: page }) => {
  // Starting on another tab gives the link something to change; it must select the first tab
  // instead of keeping this one.
  await page.goto("settings/integrations/api-access/personal-access-tokens");
  await page.getByRole("link", { name: "API access" }).click();
  await expect(page.getByRole("tab", { name: "APIs & SDKs" })).toHaveAttribute("aria-selected", "true");
  await expect(page.getByRole("link", { name: /View guide/ }).first()).toBeVisible();
});

test("an app works on its own pages, and can't break or leave the page around it", async ({ agentPage: page }) => {
  await page.goto("apps");
  await page.getByRole("button", { name: "Open Settings" }).click();
  const frame = page.frameLocator("[data-testid=settings-widget]");
  await expect(frame.getByLabel("Friday")).toBeChecked();

  await frame.getByLabel("Friday").uncheck();
  await frame.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Delivery days saved.")).toBeVisible();
  // Right after a click, a browser lets a frame navigate the page around it, unless that forbids it.
  await frame.locator("body").evaluate(() => {
    const post = (name: string, data: unknown) =>
      parent.postMessage({ event_name: `quintaro:${name}`, event_data: data }, "*");
    post("set_toast", { kind: "success", content: { broken: true }, persistent: true });
    // The addresses differ in how they go wrong: a script, one without a host, and one that starts
    // with a slash like a path but names another host.
    post("redirect", "javascript:document.body.remove()");
    post("redirect", "//");
    post("navigate_from_full_screen_widget", "//example.com");
    post("update_properties", { core: "changed" });
    try {
      if (top) top.location.href = "about:blank";
    } catch {
      // A sandboxed frame may not navigate the page around it.
    }
  });
  // This link and the address after it only work if the page still has its body and hasn't been
  // navigated away.
  await frame.getByRole("link", { name: "Open the plan" }).click();
  await expect(page).toHaveURL(/\/app\/apps\/delivery-planner\/app-view$/);
  const plan = page.frameLocator("[data-testid=fullscreen-widget]");
  await expect(plan.getByRole("status")).toHaveText(/leave on Tuesday\.$/);

  await page.getByRole("button", { name: "Application actions" }).click();
  await page.getByRole("menuitem", { name: "Uninstall" }).click();
  const dialog = page.getByRole("dialog", { name: "Uninstalling Delivery planner" });
  await dialog.getByLabel("Other", { exact: true }).check();
  // The reason "Other" needs an explanation, so the button stays disabled until the text field is
  // filled.
  await expect(dialog.getByRole("button", { name: "Submit and uninstall" })).toBeDisabled();
  await dialog.getByPlaceholder("Please specify...").fill("We moved to another planner.");
  await dialog.getByRole("button", { name: "Submit and uninstall" }).click();
  await expect(page.getByText("Application uninstalled successfully.")).toBeVisible();
  await expect(page.getByText("No apps installed")).toBeVisible();
});
