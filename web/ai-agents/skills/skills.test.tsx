/*
 * Drives the skills page in a browser against a sandboxed workspace, mostly through roles and
 * labels, and reads stored results back through the API clients. openSkills opens the workspace,
 * looks up an agent, renders the route and leaves the agent's id in a module variable, so
 * readSkills works only after it. Where a save has to fail, a fault is set just before the click
 * that should hit it. The suggestion test renders its own pair of routes, because it ends by
 * leaving the page.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { productCatalogsClient } from "@/services/product-catalog/product-catalogs.instance";
import { salesSkillSettingsClient } from "@/services/upsell/skill-settings.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import type { SignInOptions } from "@/testing/workspace";
import * as skills from "./skills.route";

/**
 * Shared by openSkills, which sets it, and by the reads that follow in the same test.
 */
let agentId: string;

/**
 * The workspace has to be open before the agents can be listed, and the id has to be known before
 * the route is rendered, because it is part of the address.
 */
async function openSkills({ search = "", ...options }: SignInOptions & { search?: string } = {}) {
  await openWorkspace(options);
  // The agent is picked by name, so these tests need one called Fern. Without it the id falls back
  // to "" and the page is opened at an address that has no agent.
  agentId = (await unwrap(aiAgentsClient().list())).find(({ name }) => name === "Fern")?.id ?? "";
  const screen = await renderScreen([routeOf("/ai-agents/:agentId/skills", skills)], {
    at: `/ai-agents/${agentId}/skills${search}`,
  });
  return {
    ...screen,
    // The exact match keeps a button whose name merely contains the text from being found as well.
    button: (name: string) => screen.getByRole("button", { name, exact: true }),
    toggle: (name: string) => screen.getByRole("switch", { name }),
  };
}

/**
 * Reads from the API instead of the screen, so that a test checks what was stored. The result is
 * keyed by skill slug.
 */
const readSkills = async () => (await unwrap(aiAgentsClient().get({ id: agentId }))).skills;

test("a discount can be offered once it is described, and a failed save keeps what was typed", async () => {
  const { button, toggle, getByRole, getByText, getUrl } = await openSkills();
  // Without a description the skill can't be turned on, not even from the list.
  await expect.element(toggle("Activate Offer discount code")).toBeDisabled();
  await button("Offer discount code").click();
  await expect.poll(getUrl).toContain("modal=discount-code");
  await getByRole("textbox", { name: "Discount code" }).fill("BLOOM10");
  // The code alone leaves the skill off. Once the description is filled in too, the switch goes on
  // by itself: the test never clicks it.
  await expect.element(toggle("Skill active")).not.toBeChecked();
  await getByRole("textbox", { name: "Discount description" }).fill("10% off");
  await expect.element(toggle("Skill active")).toBeChecked();

  // The fault applies once, so the first save fails with a 400 and the second passes. Nothing is
  // typed between the two clicks, so the stored values show that the form kept its text.
  await sandbox.setFaults({ fail: [{ match: "agents/patch", status: 400, times: 1 }] });
  await button("Save changes").click();
  await expect.element(getByText("Couldn't save skill.")).toBeVisible();
  await button("Save changes").click();
  await expect.element(getByText("Skill saved.")).toBeVisible();
  expect((await readSkills())["discount-code"]).toEqual({
    slug: "discount-code",
    enabled: true,
    settings: { name: "BLOOM10", description: "10% off" },
  });
  // A successful save closes the dialog, which takes its parameter out of the address.
  await expect.poll(getUrl).not.toContain("modal");

  // The switch that was disabled at the start can be used now, because a description is stored.
  await toggle("Activate Offer discount code").click();
  await expect.element(getByText("Skill disabled.")).toBeVisible();
});

// A row holds the skill's title, the label of its text box, its slug and the settings field that
// the text is stored in.
test.each([
  ["Offer discount code", "Discount description", AiAgentSkillSlug.DiscountCode, "description"],
  ["Send welcome message", "Your welcome message", AiAgentSkillSlug.WelcomeMessage, "custom"],
])('a text of "%s" that a colleague has changed since is replaced only once the user knows', async (...row) => {
  const [title, label, slug, field] = row;
  const { button, getByRole, getByText } = await openSkills();
  // Plays the colleague: it writes through the client, past the dialog, and then fetches the agent
  // again through the query. The fetch has to follow the patch, or it would load the old text.
  const store = async (text: string) => {
    // The computed field comes last, so the new text wins over the one that is spread from the
    // stored settings.
    const settings = { ...(await readSkills())[slug]?.settings, name: "BLOOM10", ai_generated: false, [field]: text };
    await unwrap(aiAgentsClient().patch({ id: agentId, skills: { [slug]: { slug, enabled: true, settings } } }));
    await aiAgentQuery.fetch(agentId);
  };
  // Three different texts tell the outcomes apart. "Before" is there when the dialog opens, "Mine"
  // is typed, and "Theirs" is stored while the dialog is still open.
  await store("Before");
  await button(title).click();
  const text = getByRole("textbox", { name: label });
  await text.fill("Mine");
  await store("Theirs");
  // The first save only warns and leaves the typed text alone. The second click, with the same
  // text, replaces "Theirs".
  await button("Save changes").click();
  await expect.element(getByText(/^This has been changed/)).toBeVisible();
  await expect.element(text).toHaveValue("Mine");
  await button("Save changes").click();
  await expect.element(getByText("Skill saved.")).toBeVisible();
  expect((await readSkills())[slug]?.settings?.[field]).toBe("Mine");
});

test("products come from a feed, which stays as it was if the agent can't be saved", async () => {
  const { button, getByRole, getByLabelText, getByText } = await openSkills({ search: "?modal=shopify-sales-advisor" });
  await getByRole("radio", { name: "Product feed (XML)" }).click();
  const url = getByLabelText("Product feed URL");
  // The two addresses differ only in the ending ".xml". The first is refused with a message, and
  // the second is typed into the same open dialog.
  await url.fill("https://birchandbloom.example/feed");
  await button("Save changes").click();
  await expect.element(getByText("This URL doesn't lead to an XML feed")).toBeVisible();
  await url.fill("https://birchandbloom.example/feed.xml");
  await button("Save changes").click();
  await expect.element(getByText("Skill saved.")).toBeVisible();
  // The dialog was opened as shopify-sales-advisor, but with a feed chosen the skill is stored
  // under sales-advisor, along with the id of its catalog.
  const catalogId = String((await readSkills())["sales-advisor"]?.settings?.catalog_id);
  const isFeedActive = async () => (await unwrap(productCatalogsClient().get(catalogId))).feed?.is_active;
  expect(await isFeedActive()).toBe(true);

  await button("Recommend products").click();
  await getByRole("radio", { name: "Any store via API" }).click();
  // Switching to the API should turn the feed off, but here the agent's patch fails once.
  await sandbox.setFaults({ fail: [{ match: "agents/patch", status: 400, times: 1 }] });
  await button("Save changes").click();
  await expect.element(getByText("Couldn't save skill.")).toBeVisible();
  // Read once, without polling, so the feed has to be active by the time the error is visible.
  expect(await isFeedActive()).toBe(true);
  await button("Save changes").click();
  // No message is awaited after the click, so the check polls until the save has gone through.
  await expect.poll(isFeedActive).toBe(false);
});

test("upselling that is turned off and on keeps its discount", async () => {
  const { button, toggle, getByRole, getByText } = await openSkills({ search: "?modal=upsell-cart" });
  // The store comes first, because choosing another store resets the discount, and the switch
  // stays disabled until the store is ready.
  await getByRole("combobox", { name: "Select Shopify store" }).click();
  await getByRole("option", { name: "birchandbloom.example" }).click();
  await getByRole("combobox", { name: "Select discount" }).click();
  await getByRole("option", { name: /BLOOM10/ }).click();
  await toggle("Skill active").click();
  await button("Save changes").click();
  await expect.element(getByText("Skill saved.")).toBeVisible();
  const readSettings = () => unwrap(salesSkillSettingsClient().get(agentId));
  const saved = await readSettings();
  expect(saved).toMatchObject({ status: "active", goal: { discount: { id: "gid-2101", validity: "valid" } } });

  const card = toggle("Activate Upsell in the cart");
  await card.click();
  // Spreading the saved settings means that only the status may differ. A lost discount or store
  // would fail the comparison.
  await expect.poll(readSettings).toEqual({ ...saved, status: "inactive" });
  await card.click();
  await expect.poll(readSettings).toEqual(saved);
});

test("custom skills are listed, turned off and deleted", async () => {
  const { button, toggle, getByRole, getByText, getByTestId } = await openSkills({ environment: "labs" });
  const rows = getByTestId("workflow-skill-row");
  await expect.element(getByText("12 runs")).toBeVisible();
  await toggle("Activate Create voucher").click();
  await expect.element(getByText("Skill disabled.")).toBeVisible();
  await expect.element(toggle("Activate Create voucher")).not.toBeChecked();

  // Counted after the skill was turned off and before it is deleted, so the test doesn't depend on
  // how many skills the sandbox has.
  const count = rows.elements().length;
  await button("Actions for Create voucher").click();
  await getByText("Delete", { exact: true }).click();
  // The search is limited to the dialog, so that the confirmation is clicked and not something in
  // the list behind it.
  await getByRole("dialog").getByRole("button", { name: "Delete skill" }).click();
  await expect.element(getByText("Skill deleted.")).toBeVisible();
  await expect.poll(() => rows.elements().length).toBe(count - 1);
});

test("a suggestion is previewed and taken over, and its prompt goes to the skill builder", async () => {
  await openWorkspace({ environment: "labs" });
  // Takes the first agent in the list, whatever its name, and keeps the id local, since openSkills
  // isn't used here.
  const [id = ""] = (await unwrap(aiAgentsClient().list())).map((agent) => agent.id);
  // A bare route at the builder's path gives the navigation somewhere to land, so that its
  // location can be read afterwards.
  const builder = { path: "/playbook/generate", element: <p>The builder</p> };
  const screen = await renderScreen([routeOf("/ai-agents/:agentId/skills", skills), builder], {
    at: `/ai-agents/${id}/skills`,
  });
  const box = screen.getByRole("textbox", { name: "Describe your skill" });
  const suggestions = screen.getByRole("group", { name: "Skill suggestions" });
  const prompt = "When a customer hesitates to buy, offer a discount code.";
  await suggestions.getByRole("button").first().hover();
  await expect.element(screen.getByText(prompt)).toBeVisible();
  await suggestions.getByRole("button").first().click();
  await expect.element(box).toHaveValue(prompt);
  await expect.element(box).toHaveFocus();
  await screen.getByRole("button", { name: "Show examples" }).click();
  await suggestions.getByRole("button").nth(1).click();
  await expect.element(box).not.toHaveValue(prompt);
  // The second suggestion replaced the first, so one undo has to bring the first back. That works
  // only if taking over a suggestion is a step in the text box's undo history.
  await userEvent.keyboard("{Control>}z{/Control}");
  await expect.element(box).toHaveValue(prompt);
  // The added "!" makes the text differ from the suggestion, which shows that the builder gets
  // what is in the box. Enter sends it.
  await userEvent.keyboard("{End}!{Enter}");
  await expect.element(screen.getByText("The builder")).toBeVisible();
  const { search, state } = screen.router.state.location;
  // Parsing the search first makes the comparison independent of the encoding and the order of the
  // parameters.
  expect(Object.fromEntries(new URLSearchParams(search))).toEqual({
    prompt: `${prompt}!`,
    from: `/ai-agents/${id}/skills`,
  });
  expect(state).toEqual({ agentId: id, autoSend: true });
});

test("a plain agent sees the skills, but can't change or open their settings", async () => {
  const { button, toggle, getByRole, getByText } = await openSkills({
    as: Teammate.Agent,
    search: "?modal=discount-code",
  });
  // Waiting for this message first matters for the checks below: elements would also be absent
  // from a page that hasn't rendered yet.
  await expect.element(getByText("Only admins can manage AI Agent skills.")).toBeVisible();
  await expect.element(toggle("Activate Send welcome message")).toBeDisabled();
  // The skill's title is no button for this role, and the modal parameter in the address opens no
  // dialog either.
  await expect.element(button("Send welcome message")).not.toBeInTheDocument();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
});
