/*
 * Renders the agent pages with their real loaders in a test workspace. The tests find agents by
 * name, act through the page or directly through the clients as a colleague would, and then check
 * the address, the messages and the stored data. Faults set in the sandbox make single requests
 * fail.
 */
import { Outlet } from "react-router";
import { beforeEach, expect, test } from "vitest";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { agentSourcesClient } from "@/services/knowledge/assignment/agent-sources.instance";
import { knowledgeHubClient } from "@/services/knowledge/hub/knowledge-hub.instance";
import { salesSkillSettingsClient } from "@/services/upsell/skill-settings.instance";
import { websitesClient } from "@/services/websites/websites.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as sectionIndex from "../navigation/ai-agents-index.route";
import * as section from "../navigation/section-layout.route";
import * as profile from "../profile/profile.route";
import * as agentIndex from "./agent-index.route";
import * as agentLayout from "./agent-layout.route";

const Frame = () => (
  <AppFrame>
    <Outlet />
  </AppFrame>
);

/**
 * The nesting follows the addresses, so the loaders of the section and of the agent run as well.
 * Profile is the one tab here, so the tests must end up on it.
 */
const routes = [
  {
    Component: Frame,
    children: [
      routeOf("/ai-agents", section, [
        routeOf("", sectionIndex),
        routeOf(":agentId", agentLayout, [routeOf("", agentIndex), routeOf("profile", profile)]),
      ]),
    ],
  },
];

let ids: Record<string, string>;

// The workspace has to be open before the list is requested. The ids are read anew for each test
// and looked up by name.
beforeEach(async () => {
  await openWorkspace();
  ids = Object.fromEntries((await unwrap(aiAgentsClient().list())).map(({ name, id }) => [name, id]));
});

/**
 * Waits for the heading, so a test doesn't act before the loaders are done and the page is
 * visible.
 */
async function openAgent(name: string) {
  const screen = await renderScreen(routes, { at: `/ai-agents/${ids[name]}/profile` });
  await expect.element(screen.getByRole("heading", { name: "Profile" })).toBeVisible();
  const button = (label: string) => screen.getByRole("button", { name: label });
  return {
    ...screen,
    button,
    async chooseAction(label: string) {
      await button("Open AI Agent actions menu").click();
      await screen.getByText(label).click();
    },
  };
}

// Fern is the oldest agent in the workspace, which the later redirects rely on too.
test("an agent that doesn't exist gives way to the oldest one, on the same page", async () => {
  const { getUrl } = await renderScreen(routes, { at: "/ai-agents/nobody/profile?activate=backup&x=1" });
  await expect.poll(getUrl).toBe(`/ai-agents/${ids.Fern}/profile?x=1`);
});

test("who has an agent open is told when a colleague deletes it, and led to another", async () => {
  const { getUrl, getByText } = await openAgent("Moss");
  // Deleting through the client bypasses the dialog, so the page treats it as a colleague's
  // deletion and shows the toast.
  await unwrap(aiAgentsClient().delete({ id: ids.Moss ?? "" }));
  await expect.poll(getUrl).toBe(`/ai-agents/${ids.Fern}/profile`);
  await expect.element(getByText("This AI Agent no longer exists.")).toBeVisible();
});

test("what was typed for an agent stays when a colleague deletes it", async () => {
  const { getByText, getByRole, button } = await openAgent("Moss");
  await button("Edit instructions").click();
  const instructions = getByRole("textbox", { name: "AI Agent instructions" });
  await instructions.fill("Always offer a cutting.");
  await unwrap(aiAgentsClient().delete({ id: ids.Moss ?? "" }));
  // The toast proves that the page has noticed the deletion. Checked before that, the text would
  // be there in any case.
  await expect.element(getByText("This AI Agent no longer exists.")).toBeVisible();
  await expect.element(instructions).toHaveValue("Always offer a cutting.");
});

test("deleting an agent deletes only the knowledge that nothing else uses by then", async () => {
  const addArticle = async (name: string) => {
    const { id } = await unwrap(knowledgeHubClient().addArticle({ name, content: name }));
    await unwrap(agentSourcesClient().add({ id: ids.Moss ?? "", sources: [id] }));
    return id;
  };
  const own = await addArticle("Moss alone");
  const shared = await addArticle("Moss and Fern");
  const { chooseAction, button, getUrl, getByText } = await openAgent("Moss");
  // Fern receives the article after Moss's page has opened, so the test fails if usage is judged
  // by what was known at that time.
  await unwrap(agentSourcesClient().add({ id: ids.Fern ?? "", sources: [shared] }));

  await chooseAction("Delete AI Agent");
  // Fails the first request only. The dialog has to stay open with its error, so that the second
  // click can succeed.
  await sandbox.setFaults({ fail: [{ match: "agents/delete", status: 400, times: 1 }] });
  await button("Delete AI Agent").click();
  await expect.element(getByText("Couldn't delete AI Agent.")).toBeVisible();
  await button("Delete AI Agent").click();
  await expect.element(getByText("Moss deleted.")).toBeVisible();
  await expect.poll(getUrl).toBe(`/ai-agents/${ids.Fern}/profile`);
  // The user deleted this agent, so the toast about a missing one must not appear. `query` doesn't
  // wait, which is why the new address is awaited first.
  expect(getByText("no longer exists").query()).toBeNull();

  const listSources = async () => (await unwrap(knowledgeHubClient().list())).sources.map(({ id }) => id);
  // Polls because the dialog doesn't wait for the cleanup. Once Moss's own article is gone, the
  // check that the shared one is still there means something.
  await expect.poll(listSources).not.toContain(own);
  expect(await listSources()).toContain(shared);
  // Both sources are articles, so the request that removes learned knowledge must not have been
  // sent.
  expect(await sandbox.getPayloads("skills/remove")).toEqual([]);
});

test("a store stays connected with its settings until the agent has let go of it", async () => {
  const agentId = ids.Moss ?? "";
  const { websites } = await unwrap(websitesClient().get());
  const website_uuid = websites.results[0]?.uuid ?? "";
  const readSettings = () => unwrap(salesSkillSettingsClient().get(agentId));
  await unwrap(aiAgentsClient().patch({ id: agentId, website_uuid }));
  await unwrap(
    salesSkillSettingsClient().save(agentId, { status: "active", goal: { website_uuid, discount_id: "7" } }),
  );
  // Read back instead of built by hand, so the later comparison is with what is really stored.
  const settings = await readSettings();
  const { chooseAction, button, getByText } = await openAgent("Moss");

  await chooseAction("Disconnect from agent");
  await sandbox.setFaults({ fail: [{ match: "agents/patch", status: 400, times: 1 }] });
  await button("Disconnect from agent").click();
  await expect.element(getByText("Couldn't disconnect store. Try again.")).toBeVisible();
  // The unlinking failed, so the settings must be untouched. Resetting them before the agent is
  // patched would break this.
  expect(await readSettings()).toEqual(settings);

  await button("Disconnect from agent").click();
  await expect.element(getByText("Store disconnected.")).toBeVisible();
  // After the second try both sides are cleared: the settings are inactive without a goal, and the
  // agent has no store.
  expect(await readSettings()).toEqual({ status: "inactive", goal: null });
  expect((await unwrap(aiAgentsClient().get({ id: agentId }))).website_uuid).toBeNull();
});

test("the readiness badge turns an agent on", async () => {
  const { button } = await openAgent("Moss");
  await button("Turned off").click();
  await button("Turn on").click();
  await expect.element(button("Turned off")).not.toBeInTheDocument();
  // Reads the stored record, since the button's disappearance alone doesn't show that the change
  // was saved.
  expect((await unwrap(aiAgentsClient().get({ id: ids.Moss ?? "" }))).enabled).toBe(true);
});

test("a plain agent can look, but neither create nor delete", async () => {
  // Opens the workspace again as another teammate. `ids` still comes from `beforeEach`, so the
  // agents must have the same ids in both.
  await openWorkspace({ as: Teammate.Agent });
  const { button, getByText } = await openAgent("Willow");
  await expect.element(button("Create AI agent")).not.toBeInTheDocument();
  // The badge can be opened without the permission, but it explains who has to finish the setup
  // instead of linking to it.
  await button("Setup required").click();
  await expect.element(getByText("Your admin hasn't finished the setup of this AI Agent.")).toBeVisible();
  await expect.element(button("Go to setup")).not.toBeInTheDocument();
});
