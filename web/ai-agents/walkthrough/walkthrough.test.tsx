/*
 * Tests the walkthrough as a whole page in a browser, from its tabs and the links between its
 * sections to what a teammate without management rights sees. Each test begins with openPage,
 * which opens a workspace, renders the page for the first agent in the list and waits until a
 * knowledge tab is visible. Where an action leaves the page, the tests check the URL instead of
 * the page it leads to.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { openWorkspace, renderScreen, routeOf, Teammate } from "@/testing/render-screen";
import * as walkthrough from "./walkthrough.route";

/**
 * The catch-all route renders nothing, but gives the addresses outside the walkthrough a match.
 */
const routes = [routeOf("/ai-agents/:agentId/walkthrough", walkthrough), { path: "*", element: null }];

async function openPage({ query = "", width = 1280, as = Teammate.Owner as string } = {}) {
  await openWorkspace({ as, environment: "labs" });
  const [agent] = await unwrap(aiAgentsClient().list());
  const path = `/ai-agents/${agent?.id}/walkthrough`;
  const screen = await renderScreen(routes, { at: path + query, width });
  const tab = (name: string) => screen.getByRole("tab", { name, exact: true });
  await expect.element(tab("Websites")).toBeVisible();
  return { ...screen, path, tab };
}

test("tabs start from the URL, follow the keyboard and wrap around", async () => {
  // The second value matches no tab, so that section falls back to its first one.
  const { tab } = await openPage({ query: "?knowledge=faq&skills=unknown" });
  await expect.element(tab("FAQ")).toHaveAttribute("aria-selected", "true");
  await expect.element(tab("Recommend products")).toHaveAttribute("aria-selected", "true");
  tab("FAQ").element().focus();
  // FAQ is the last tab, so the next one is the first.
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(tab("Websites")).toHaveFocus();
  // The letter is ignored. The first arrow wraps from Websites to FAQ, and the second reaches
  // Articles.
  await userEvent.keyboard("x{ArrowLeft}{ArrowLeft}");
  await expect.element(tab("Articles")).toHaveFocus();
  await userEvent.keyboard("{Home}{End}");
  await expect.element(tab("FAQ")).toHaveAttribute("aria-selected", "true");
});

test("a use case leads to the tab that it is about, as often as it is asked", async () => {
  const { tab, getByRole } = await openPage();
  await tab("Qualify leads").click();
  const more = getByRole("button", { name: "Explore more about Files and articles" });
  // Another tab is chosen before each click, so the second round proves that the same target can
  // be requested again.
  for (const other of ["Websites", "Articles"]) {
    await tab(other).click();
    await more.click();
    await expect.element(tab("Files")).toHaveAttribute("aria-selected", "true");
  }
});

test("knowledge is added where it is listed, and an article leads back to its tab", async () => {
  const { tab, getByRole, getUrl, router, path } = await openPage({ query: "?knowledge=articles" });
  await getByRole("button", { name: "Add article" }).click();
  await expect.poll(getUrl).toBe(path.replace("walkthrough", "knowledge/articles/new"));
  // The query brings back the tab and the hash the section.
  expect(router.state.location.state).toEqual({ returnTo: `${path}?knowledge=articles#knowledge` });
  // Adding an article has left the page, so it is opened again for the second half.
  await router.navigate(path);
  await tab("Files").click();
  await getByRole("button", { name: "Add file" }).click();
  await expect.poll(getUrl).toBe(path.replace("walkthrough", "knowledge?source=files"));
  expect(useKnowledgeHubStore.getState().currentModal?.type).toBe("add-file");
});

test("a skill is drafted from the trimmed wording, and never from spaces", async () => {
  const { tab, getByRole, getUrl } = await openPage();
  await tab("Create your own skill").click();
  const box = getByRole("textbox", { name: "Describe your skill" });
  // Both buttons have the same name and are told apart by their order in the document.
  const [inCard, inFooter] = getByRole("button", { name: "Draft skill" }).all();
  await box.fill("   ");
  // If the button were missing, the check would fall on the text box, which is enabled, and fail.
  await expect.element(inCard ?? box).toBeDisabled();
  await expect.element(inFooter ?? box).toBeDisabled();
  await box.fill("  Offer a vase  ");
  await inFooter?.click();
  // The "&" right after the last word shows that the trailing spaces are gone.
  await expect.poll(getUrl).toContain("/playbook/generate?prompt=Offer+a+vase&");
});

test("who may not manage AI agents sees how they work, and no way to change them", async () => {
  const { tab, getByText, getByRole } = await openPage({ as: Teammate.Agent });
  await expect.element(getByText("Only admins can manage AI Agent knowledge.")).toBeVisible();
  await expect.element(getByText("Only admins can manage AI Agent skills.")).toBeVisible();
  // The call to action stays visible but disabled, while the button for adding a website is
  // absent.
  await expect.element(getByRole("button", { name: "Set up skill" })).toBeDisabled();
  expect(getByRole("button", { name: "Add website" }).query()).toBeNull();
  await tab("Create your own skill").click();
  // Without the right to manage, the hint is plain text and there is no box to type in.
  await expect.element(getByText("Describe when to act and what to do...")).toBeVisible();
  expect(getByRole("textbox", { name: "Describe your skill" }).query()).toBeNull();
});

test("a narrow page shortens a skill's actions", async () => {
  const { getByText, getByRole } = await openPage({ width: 390 });
  // The exact match matters, since the full label "Recommend products" contains this word too.
  await expect.element(getByText("Recommend", { exact: true })).toBeVisible();
  expect(getByRole("button", { name: "Set up skill" }).all()).toHaveLength(1);
});
