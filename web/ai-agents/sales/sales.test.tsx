/*
 * Drives the Sales page through a rendered screen and checks the result both in what is shown and
 * in what the API clients read back. Each test starts with openSales, which opens a workspace and
 * stores the id of the named agent in the shared agentId. The read helpers use that id, so they
 * work only after openSales has run.
 */
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { salesSkillSettingsClient } from "@/services/upsell/skill-settings.instance";
import { websitesClient } from "@/services/websites/websites.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as sales from "./sales.route";

let agentId: string;

/**
 * Finds the agent by name through the API, then renders the page at its address. The empty
 * catch-all route gives navigation away from the page somewhere to land, so a test can check the
 * URL. The returned button helper matches the whole label, since a looser match could find several
 * buttons.
 */
async function openSales(name: string, options?: Parameters<typeof openWorkspace>[0]) {
  await openWorkspace({ environment: "labs", ...options });
  agentId = (await unwrap(aiAgentsClient().list())).find((agent) => agent.name === name)?.id ?? "";
  const screen = await renderScreen([routeOf("/ai-agents/:agentId/sales", sales), { path: "*", element: "" }], {
    at: `/ai-agents/${agentId}/sales`,
  });
  return { ...screen, button: (label: string) => screen.getByRole("button", { name: label, exact: true }) };
}

const readAgent = () => unwrap(aiAgentsClient().get({ id: agentId }));
const readSettings = () => unwrap(salesSkillSettingsClient().get(agentId));

test("a store is connected with what it lets the agent do, or everything stays as it was", async () => {
  const { button, getByRole, getByText } = await openSales("Willow");
  const website_uuid = (await unwrap(websitesClient().get())).websites.results[1]?.uuid ?? "";
  // Starts from active settings with a discount, so that the reset which connecting a store brings
  // can be seen at the end of the test.
  await unwrap(
    salesSkillSettingsClient().save(agentId, { status: "active", goal: { website_uuid, discount_id: "7" } }),
  );
  // Taken before the failing attempt, to prove that it leaves the settings as they were.
  const settings = await readSettings();

  // No store has been picked yet, and the button waits for one.
  await expect.element(button("Connect store")).toBeDisabled();
  await getByRole("radio", { name: "Offer discount code" }).click();
  await getByRole("combobox", { name: "Store" }).click();
  await getByRole("option", { name: "birchandbloom.example", exact: true }).click();
  // Fails one patch of the agent only, so the first click below shows the error and the second one
  // goes through.
  await sandbox.setFaults({ fail: [{ match: "agents/patch", status: 400, times: 1 }] });
  await button("Connect store").click();
  await expect.element(getByText("Couldn't connect store. Try again.")).toBeVisible();
  expect(await readSettings()).toEqual(settings);

  await button("Connect store").click();
  await expect.element(getByText("Store connected.")).toBeVisible();
  // Connecting turns on product recommendations and order status, but neither the discount nor
  // upselling: 2 of 4. The total of 4 also shows that this viewer sees both of the gated skills.
  await expect.element(getByText("2 of 4 active")).toBeVisible();
  // What was chosen before is open now.
  await expect.element(button("Offer discount code")).toHaveAttribute("aria-expanded", "true");
  const { skills } = await readAgent();
  // The store chosen in the picker ends up in the skill's own settings, with a scheme in front of
  // its hostname.
  expect(skills["shopify-sales-advisor"]?.settings?.store_url).toBe("https://birchandbloom.example");
  expect(skills["get-order-status"]?.enabled).toBe(true);
  expect(await readSettings()).toMatchObject({ status: "inactive", goal: { discount: null } });
});

test("a skill is set up once, then changed, turned off and on in its card", async () => {
  const { button, getByRole, getByText } = await openSales("Fern");
  const card = getByRole("listitem").filter({ hasText: "Offer discount code" });
  // The first setup goes through the dialog, because a skill without complete settings can't
  // simply be turned on.
  await card.getByRole("button", { name: "Set up" }).click();
  await getByRole("dialog").getByLabelText("Discount code").fill("BLOOM10");
  await getByRole("dialog").getByLabelText("Discount description").fill("10% off");
  await getByRole("dialog").getByRole("button", { name: "Save changes" }).click();
  await expect.element(getByText("1 of 4 active")).toBeVisible();

  await button("Offer discount code").click();
  await card.getByRole("textbox", { name: "Discount code" }).fill("BLOOM15");
  // Closes the card over an edit. The tag in its header must stay visible, and the typed code must
  // still be there to save once the card is open again.
  await button("Offer discount code").click();
  await expect.element(card.getByText("Unsaved changes")).toBeVisible();
  await button("Offer discount code").click();
  await card.getByRole("button", { name: "Save changes" }).click();
  await expect.element(card.getByText("Unsaved changes")).not.toBeInTheDocument();
  expect((await readAgent()).skills["discount-code"]?.settings?.name).toBe("BLOOM15");

  await card.getByRole("button", { name: "Turn off" }).click();
  await expect.element(getByText("0 of 4 active")).toBeVisible();
  // No dialog this time: turning the skill off kept its settings, so it is complete and goes
  // straight back on.
  await card.getByRole("button", { name: "Turn on" }).click();
  await expect.element(getByText("1 of 4 active")).toBeVisible();
});

test("a connected store without a chat widget leads on to its installation", async () => {
  const { button, getByText, getUrl } = await openSales("Moss");
  await expect.element(getByText("Store connected · blog.birchandbloom.example")).toBeVisible();
  const { website_uuid } = await readAgent();
  await button("Connect widget").click();
  // Polled, since the navigation may finish some time after the click.
  await expect.poll(getUrl).toBe(`/ai-agents/${agentId}/sales/website/add/select-method?uuid=${website_uuid}`);
});

test("a plain agent sees the skills, but can't connect a store", async () => {
  const { button, getByText } = await openSales("Willow", { as: Teammate.Agent });
  await expect.element(getByText("Ready when you connect")).toBeVisible();
  await expect.element(button("Connect store")).toBeDisabled();
});
