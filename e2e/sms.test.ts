/*
 * Takes SMS numbers from purchase to disconnection, registers a toll-free program, and checks the
 * screens for accessibility and access. The sandbox's carrier decides when a purchase goes
 * through: the tests set its delay, or have it approve at a chosen moment. Results are read from
 * the number's row in the settings and from what the sandbox received.
 */
import type { Page } from "@playwright/test";
import { idFrom } from "../sandbox/core/ids";
import { watchPage } from "./routes/watch-page";
import { expect, Teammate, test } from "./support/test";

// Applies to all tests in here: their signed-in pages start in the labs environment, where these
// screens are available.
test.use({ environment: "labs" });

/**
 * Without the exact match, "Disconnect" would also find a button whose name merely contains it.
 */
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

async function pick(page: Page, name: string, option: string | RegExp) {
  await page.getByRole("combobox", { name }).click();
  await page.getByRole("option", { name: option }).click();
}

test("a number is bought, set up, routed to a team and disconnected", async ({ agentPage: page, sandbox }) => {
  // Ten minutes is longer than the test runs, so the purchase stays pending until it is approved
  // below.
  await sandbox.call("POST", "sms/carrier", { delay_ms: 600_000 });
  await page.goto("settings/sms/new-number");
  await pick(page, "Country", "Canada");
  await press(page, "Next");
  await page.getByLabel("Business name").fill("Birch & Bloom");
  await page.getByLabel("Contact email").fill("nora@example.com");
  await page.getByLabel("Area code").fill("416");
  await press(page, "Get number");
  // The disabled field shows that the purchase is under way; leaving sooner could abandon it
  // before it began.
  await expect(page.getByLabel("Area code")).toBeDisabled();

  // The purchase goes on without its wizard.
  await page.getByRole("link", { name: "Back to SMS settings" }).click();
  await expect(page.getByText("Assigning your number…")).toBeVisible();
  await sandbox.call("POST", "sms/carrier", { decision: "approve" });
  // The row is found by the start of the number, and anew at each use, so it serves on both sides
  // of the routing screens.
  const row = page.getByRole("row").filter({ hasText: "+1 416" });
  await row.getByRole("button", { name: "Set up" }).click();

  for (const keyword of ["START", "HELP", "STOP"])
    await page.getByLabel(`Reply to ${keyword}`).fill(`About ${keyword}`);
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Keyword replies saved.")).toBeVisible();
  await page.getByRole("link", { name: "Back to SMS settings" }).click();
  await row.getByText("Active").click();

  await press(page, "Set up chat routing");
  await page.getByRole("link", { name: "New rule" }).click();
  await pick(page, "SMS number 1", /\+1 416/);
  await pick(page, "Team", "Plant care");
  await press(page, "Create rule");
  await expect(row).toContainText("Plant care");
  // The message goes to the number that was bought, so the team in the answer shows that the rule
  // works and isn't merely displayed.
  const message = { asset_id: "14165550101", text: "Is my fern thirsty?" };
  expect(await sandbox.call("POST", "channels/sms/chats", message)).toMatchObject({ team_id: 3 });

  await page.goto("settings/sms");
  await row.getByRole("button", { name: /actions$/ }).click();
  await page.getByRole("menuitem", { name: "Disconnect number" }).click();
  await press(page, "Disconnect");
  await expect(row).toHaveCount(0);
});

test("a toll-free number's program is reviewed and approved", async ({ agentPage: page, sandbox }) => {
  // Without a delay the carrier's answer doesn't hold up the wizard.
  await sandbox.call("POST", "sms/carrier", { delay_ms: 0 });
  await page.goto("settings/sms/new-number");
  await page.getByText("Toll-free", { exact: true }).click();
  await press(page, "Next");
  await page.getByLabel("Business name").fill("Birch & Bloom");
  await page.getByLabel("Contact email").fill("nora@example.com");
  await press(page, "Get number");
  await press(page, "Continue registration");
  await pick(page, "Business profile", "Birch & Bloom");
  await press(page, "Continue");

  await page.getByLabel("Messaging program name").fill("Order update");
  await page.getByLabel("Messaging program summary").fill("We text when an order ships.");
  await pick(page, "Use case", "Customer care");
  await pick(page, "Expected monthly program volume", "Up to 100 messages");
  await press(page, "Next");

  await page.getByLabel("In person or by phone").click();
  await page.getByLabel("Opt-in wording").fill("May we text you?");
  await page.getByLabel("Terms and conditions URL").fill("https://shop.example/terms");
  await page.getByLabel("Privacy policy URL").fill("https://shop.example/privacy");
  // Two fields are added and only the second is filled, so the payload checked at the end also
  // shows that the empty one is left out.
  await press(page, "Add image URL");
  await press(page, "Add image URL");
  const image = page.getByRole("textbox", { name: "Image URL 2" });
  await image.fill("form.png");
  // The text isn't an address, so the step stays open and the focus returns to the field at fault.
  await press(page, "Next");
  await expect(image).toBeFocused();
  // Half an address is what somebody has while still typing, so it mustn't be marked as an error
  // yet.
  await image.fill("https");
  await expect(image).not.toHaveAttribute("aria-invalid", "true");
  // The spaces are part of the test: the payload has to carry the address without them.
  await image.fill(" https://shop.example/form.png ");
  await press(page, "Next");

  await page.getByLabel("Example message").fill("Your order has shipped.");
  await page.getByRole("textbox", { name: "Email" }).fill("nora@example.com");
  await page.getByRole("textbox", { name: "Phone" }).fill("+1 303 555 0100");
  await press(page, "Next");
  await press(page, "Submit");
  await page.getByText("Back to SMS settings").click();
  await expect(page.getByRole("row").filter({ hasText: "+1 877" })).toContainText("Missing keyword replies");
  expect(await sandbox.getPayloads("sms/campaigns")).toMatchObject([
    { optInImageURLs: ["https://shop.example/form.png"] },
  ]);
});

// The sweep of all routes runs without the flag, and so sees none of these.
test("the SMS screens are accessible", async ({ agentPage }) => {
  const findProblems = watchPage(agentPage);
  const id = idFrom("sms 14155550163");
  // Each screen is checked softly, so problems on one don't hide those on the next.
  for (const path of [id, `${id}/keyword`, "new-number", `campaign/registration?phoneNumberId=${id}`])
    expect.soft(await findProblems(`/settings/sms/${path}`), path).toEqual([]);
});

test("a plain agent is denied the SMS settings", async ({ openAs }) => {
  const page = await openAs(Teammate.Agent);
  // No number has the id "any": the denial has to come before the number is looked up.
  await page.goto("settings/sms/any/keyword");
  await expect(page.getByText("Access denied")).toBeVisible();
});
