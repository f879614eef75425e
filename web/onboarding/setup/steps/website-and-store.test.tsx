/*
 * Runs the website, widget and store steps of the setup in a rendered screen against a sandboxed
 * backend. Each test opens one step with given answers, acts as the owner would, waits until the
 * step is over, and then checks what was stored, which requests were sent and which analytics
 * events were tracked. Refused requests show which failures hold the owner back and which are only
 * reported. Work that a step starts without waiting for it is polled, since it can finish after
 * the step does.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { organizationsClient } from "@/services/accounts/organizations/organizations.instance";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { groupPropertiesQuery } from "@/services/configuration/properties/properties.list-groups";
import { skillsClient } from "@/services/knowledge/skills.instance";
import { sandbox } from "@/testing/render-screen";
import { openStep, refuse } from "../testing/open-step";
import { ShopifyStep } from "./store/ShopifyStep";
import { WebflowStep } from "./store/WebflowStep";
import { WebsiteStep } from "./website/WebsiteStep";
import { WidgetStep } from "./widget/WidgetStep";

const withWidget = { answers: { channels: { quintaro: true } } };
/**
 * Matches the requests that hand over a website for learning, so counting their payloads tells
 * whether and how often that happened.
 */
const ADD_URL = "skills/add-url";

async function getAgent() {
  // Reads the agent afresh on each call, which lets the tests poll it until background work has
  // arrived.
  const [agent] = (await aiAgentsClient().list()).result ?? [];
  if (!agent) throw new Error("The workspace has no AI agent");
  return agent;
}

async function getWidgetTheme() {
  const namespace = getClientId(ClientType.CHAT_WIDGET) ?? "";
  return (await groupPropertiesQuery.fetch({ group_id: 0, namespace })).properties[namespace]?.theme;
}

test("a website becomes the company's, the widget's look, and the AI agent's knowledge and products", async () => {
  const { screen, button, press, isOver, getEvents } = await openStep(WebsiteStep, withWidget);
  await expect.element(button("Next")).toBeDisabled();
  // Opens the confirmation dialog. Its "Add website" button leads back to the field, which gets
  // the focus a frame later, hence the awaited expectation.
  await press("Skip");
  await press("Add website");
  const website = screen.getByLabelText("Your website URL");
  await expect.element(website).toHaveFocus();
  await website.fill("WWW.birchandbloom.example/");
  await press("Next");
  await isOver();
  expect(getEvents("setupFlowWebsiteStepCompleted")).toEqual([
    { is_skipped: false, is_website_modified: true, is_website_recognized: false },
  ]);
  const { result } = await organizationsClient().get();
  expect(result?.company?.website).toBe("https://birchandbloom.example");
  expect(await getWidgetTheme()).toEqual({ variant: "light", primary_color: "#22664a" });
  // Polled because the products are recommended only after the step is completed, and nothing
  // waits for that.
  await expect
    .poll(async () => (await getAgent()).skills["shopify-sales-advisor"])
    .toMatchObject({ enabled: true, settings: { store_url: "https://birchandbloom.example" } });
  const [source] = (await skillsClient().list()).result ?? [];
  expect((await getAgent()).sources).toEqual([source?.id]);
});

test("a refused website doesn't keep the owner, and isn't learned", async () => {
  const { screen, press, sees, isOver } = await openStep(WebsiteStep, withWidget);
  // With the organization's update refused, `saveWebsite` rejects before learning starts, and the
  // products aren't recommended either. The step still completes.
  await refuse("organizations/my");
  await screen.getByLabelText("Your website URL").fill("birchandbloom.example");
  await press("Next");
  await isOver();
  await sees("Couldn't save your website. Add it later in Company details.");
  expect(await sandbox.getPayloads(ADD_URL)).toEqual([]);
});

test("a website that the workspace came with only has to be confirmed, and isn't learned twice", async () => {
  const { screen, press, isOver, getEvents } = await openStep(WebsiteStep, { source: "shopify", ...withWidget });
  // The same website with another scheme, "www", capitals and a slash, so the step has to
  // recognize it by more than comparing strings.
  await skillsClient().addUrl({
    url: "http://www.BirchAndBloom.example/",
    max_depth: 1,
    agent_ids: [],
    start_learning: true,
    manual_skill_assignment: true,
    sync_interval_days: 0,
  });
  await expect.element(screen.getByLabelText("Your website URL")).toHaveValue("https://birchandbloom.example");
  await press("Next");
  await isOver();
  // The confirmed address equals the saved one, so it counts as recognized but not as modified.
  expect(getEvents("setupFlowWebsiteStepCompleted")).toEqual([
    { is_skipped: false, is_website_modified: false, is_website_recognized: true },
  ]);
  // The one payload is the test's own `addUrl` call above; a second would mean that the step had
  // learned the website again.
  expect(await sandbox.getPayloads(ADD_URL)).toHaveLength(1);
});

test("whoever signed up for a skill can't skip the website, and gets no skill beside it", async () => {
  const { screen, button, press, isOver } = await openStep(WebsiteStep, {
    ...withWidget,
    handoffSkill: "recommend-products",
  });
  await screen.getByLabelText("Your website URL").fill("birchandbloom.example");
  await expect.element(button("Skip")).not.toBeInTheDocument();
  // The skill's own label replaces "Next" on the primary button.
  await press("Learn my products");
  await isOver();
  await expect.poll(async () => (await getAgent()).sources).toHaveLength(1);
  // Accepts a skill that is missing as well as one that is switched off. The website itself is
  // still learned, as the source above shows.
  expect((await getAgent()).skills["shopify-sales-advisor"]?.enabled).not.toBe(true);
});

test("the widget takes a color of one's own, and an unsaved look is reported once", async () => {
  const { screen, button, press, isOver, getEvents } = await openStep(WidgetStep, withWidget);
  const name = screen.getByLabelText("AI Agent name");
  // A name of nothing but spaces counts as empty and blocks the step.
  await name.fill(" ");
  await expect.element(button("Next")).toBeDisabled();
  await name.fill(" Fern ");
  await press("Dark");
  await expect.element(button("Blue")).toHaveAttribute("aria-pressed", "true");

  // The input is hidden from assistive technology and has no label, so it is found by its type.
  const picker = screen.container.querySelector<HTMLInputElement>('input[type="color"]');
  if (!picker) throw new Error("The color picker is missing");
  await userEvent.fill(picker, "#123456");
  const hex = screen.getByLabelText("Custom color hex value");
  await expect.element(hex).toHaveValue("#123456");
  // "#12" is no complete color, so leaving the field brings back the last valid one, "#123456".
  await hex.fill("#12");
  await userEvent.tab();
  await expect.element(hex).toHaveValue("#123456");
  // The field isn't left explicitly here: pressing "Next" takes the focus away, which commits the
  // text. The payload below has it expanded from "#abc" to "#AABBCC".
  await hex.fill("#abc");
  // Both the look and the agent's name fail to save, yet the owner must see a single message.
  await sandbox.setFaults({
    fail: ["update_group_properties", "agents/patch"].map((match) => ({ match, status: 400 })),
  });
  await press("Next");
  await isOver();
  expect(screen.getByText("Couldn't save your changes. Update them later in widget settings.").elements()).toHaveLength(
    1,
  );
  // The sandbox records refused requests too, so the payload can be checked although nothing was
  // saved.
  expect(await sandbox.getPayloads("update_group_properties")).toEqual([
    expect.objectContaining({
      properties: expect.objectContaining({
        [getClientId(ClientType.CHAT_WIDGET) ?? ""]: { theme: { variant: "dark", primary_color: "#AABBCC" } },
      }),
    }),
  ]);
  expect(getEvents("setupFlowWidgetStepCompleted")).toEqual([
    {
      is_theme_modified: true,
      is_widget_color_modified: true,
      is_custom_color_used: true,
      widget_theme: "dark",
      is_name_modified: true,
    },
  ]);
});

test("a store's owner stays until the channel is saved, and the AI agent is switched on only once", async () => {
  const { screen, press, sees, isOver, getEvents } = await openStep(ShopifyStep, {
    source: "shopify",
    answers: { channels: { quintaro: false, email: true } },
  });
  const toggle = screen.getByRole("switch", { name: "Let AI Agent accept chats right away" });
  await expect.element(toggle).toBeChecked();
  // The agent is switched on without a click, just by opening the step.
  await expect.poll(async () => (await getAgent()).enabled).toBe(true);
  await toggle.click();
  await expect.poll(async () => (await getAgent()).enabled).toBe(false);

  // Unlike the website and widget steps, this one can't be finished while its request fails.
  // Clearing the faults lets the second press through.
  await refuse("ruxa-onboarding/api/configuration");
  await press("Finish setup");
  await sees("Something went wrong. Please try again.");
  await sandbox.setFaults({});
  await press("Finish setup");
  await isOver();
  // The widget's channel turns from false to true, while the email channel keeps its answer.
  expect(await sandbox.getPayloads("ruxa-onboarding/api/configuration")).toContainEqual({
    channels: { quintaro: true, email: true },
  });
  expect(getEvents("setupFlowAddWidgetStepCompleted")).toEqual([{ source: "shopify", is_skipped: true }]);
  // Finishing took two attempts, and neither undid the owner's choice to switch the agent off.
  expect((await getAgent()).enabled).toBe(false);
});

test("a Webflow site gets the widget before it is published, and a failed publication is reported", async () => {
  const { button, press, sees, isOver } = await openStep(WebflowStep, { source: "webflow", ...withWidget });
  await expect.element(button("Republish website")).toBeDisabled();
  await refuse("/script");
  await press("Add widget");
  await sees("Couldn't add the widget. Add it later in the app.");
  // This refusal takes the place of the one for the script, so the second attempt to add the
  // widget succeeds.
  await refuse("/publish");
  await press("Add widget");
  await sees("Widget added");
  await press("Republish website");
  // The failed publication doesn't hold the owner back; the toast with its link to the settings is
  // all that remains of it.
  await isOver();
  await sees("Couldn't publish the page.");
  await expect.element(button("Widget settings")).toBeVisible();
});
