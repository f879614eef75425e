/*
 * Renders the knowledge pages of the agent Fern and of the Copilot in a browser, and checks what a
 * user sees there against what the services and the store hold. The routes join the real layout to
 * both lists, so one test can move between the pages. Each test starts from a newly opened
 * workspace, and those that change sources or the role do so before the first render.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { getCopilotAgentIds } from "@/services/copilot/internal-agents";
import { skillsClient } from "@/services/knowledge/skills.instance";
import { useKnowledgeHubStore } from "@/stores/knowledge-hub";
import { openWorkspace, renderScreen, routeOf, Teammate } from "@/testing/render-screen";
import * as copilotKnowledge from "../copilot-list/copilot-knowledge.route";
import * as knowledge from "./knowledge.route";
import * as layout from "./knowledge-layout.route";

const routes = [
  { path: "/elsewhere", element: <p>Elsewhere</p> },
  routeOf("/ai-agents/copilot/knowledge", layout, [routeOf("", copilotKnowledge)]),
  routeOf("/ai-agents/:agentId/knowledge", layout, [routeOf("", knowledge)]),
];

/**
 * The id is looked up by name, and `search` can name a tab, as in `?source=websites`.
 */
async function openFern(search = "") {
  const fern = (await unwrap(aiAgentsClient().list())).find(({ name }) => name === "Fern");
  return renderScreen(routes, { at: `/ai-agents/${fern?.id}/knowledge${search}` });
}

beforeEach(() => openWorkspace());

const giveUp = (name: RegExp) =>
  page.getByRole("row", { name }).getByRole("button", { name: "Cancel learning" }).click();
/**
 * Joined into one string, so that `toContain` also finds a name that merely starts with the given
 * text; on an array it would need an exact match.
 */
const listSourceNames = async () => (await unwrap(skillsClient().list())).map(({ name }) => name).join();

test("giving up a source deletes it only if nothing was ever learned from it", async () => {
  const screen = await openFern();
  await giveUp(/birchandbloom-blog/);
  await giveUp(/Wholesale prices/);
  await expect.element(screen.getByRole("row", { name: /Wholesale prices/ })).not.toBeInTheDocument();
  await expect.element(screen.getByRole("row", { name: /birchandbloom-blog/ })).toBeVisible();
  expect(await listSourceNames()).not.toContain("Wholesale prices");
});

test("a source that the Copilot waits for too is given up on the Copilot's page", async () => {
  const source = (await unwrap(skillsClient().list())).find(({ name }) => name.startsWith("Wholesale prices"));
  // Besides Fern, the Copilot now waits for the source, so giving it up on one page must leave it
  // to the other.
  await unwrap(skillsClient().assignToAgents({ id: source?.id ?? "", agent_ids: await getCopilotAgentIds() }));
  const screen = await openFern();
  // A locator is resolved anew at each use, so this one finds the row on Fern's page and later on
  // the Copilot's.
  const row = screen.getByRole("row", { name: /Wholesale prices/ });
  await giveUp(/Wholesale prices/);
  await expect.element(row).not.toBeInTheDocument();
  expect(await listSourceNames()).toContain("Wholesale prices");
  await screen.router.navigate("/ai-agents/copilot/knowledge");
  await giveUp(/Wholesale prices/);
  await expect.element(row).not.toBeInTheDocument();
  expect(await listSourceNames()).not.toContain("Wholesale prices");
});

test("cancelling the learning of a source that is no longer being learned shows how it ended", async () => {
  const readSource = async () =>
    (await unwrap(skillsClient().list())).find(({ name }) => name.startsWith("Wholesale prices"));
  await unwrap(skillsClient().learn({ id: (await readSource())?.id ?? "" }));
  const screen = await openFern();
  const row = screen.getByRole("row", { name: /Wholesale prices/ });
  await expect.element(row).toHaveTextContent("Adding file");
  // Waits for the service, not for the row: the click below needs a row that still offers to
  // cancel although learning has ended.
  await expect.poll(async () => (await readSource())?.status, { timeout: 10_000 }).toBe("COMPLETED");
  await giveUp(/Wholesale prices/);
  await expect.element(row).not.toHaveTextContent("Adding file");
  expect((await readSource())?.status).toBe("COMPLETED");
});

test("a dialog doesn't outlive its page", async () => {
  const screen = await openFern("?source=websites");
  await screen.getByRole("button", { name: "Add website" }).click();
  await expect.element(screen.getByRole("dialog")).toBeVisible();
  await screen.router.navigate("/elsewhere");
  await expect.element(screen.getByText("Elsewhere")).toBeVisible();
  // The layout closes the dialog in a microtask after its unmount, so the store is read only once
  // the other page is visible.
  expect(useKnowledgeHubStore.getState().currentModal).toBeNull();
});

test("the Copilot lists its own sources, without questions", async () => {
  const screen = await renderScreen(routes, { at: "/ai-agents/copilot/knowledge?source=faq" });
  await expect.element(screen.getByRole("row", { name: /Gift cards/ })).toBeVisible();
  // `elements()` doesn't wait, so this proves something only after the row above has shown that
  // the list is there.
  expect(screen.getByRole("row", { name: /Greenhouse visits|opening hours/ }).elements()).toHaveLength(0);
  const slide = screen.getByRole("region", { name: "Meet Copilot" });
  // The slides go round: back from the first leads to 3/3, and on from there to 1/3.
  await slide.getByRole("button", { name: "Previous" }).click();
  await expect.element(slide.getByText("3/3")).toBeVisible();
  await slide.getByRole("button", { name: "Next" }).click();
  await expect.element(slide.getByText("1/3")).toBeVisible();
});

test("who may not manage AI agents can neither add nor retry", async () => {
  // Comes after the workspace of `beforeEach` and before the render, so that the page opens with
  // this teammate's role.
  await openWorkspace({ as: Teammate.Agent });
  const screen = await openFern();
  await expect.element(screen.getByRole("button", { name: "Retry" }).first()).toBeDisabled();
  expect(screen.getByRole("button", { name: "New source" }).elements()).toHaveLength(0);
});
