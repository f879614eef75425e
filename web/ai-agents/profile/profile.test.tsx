/*
 * Drives the profile page in a browser against a sandboxed backend, and checks both the screen and
 * the payloads that were sent. A fresh workspace is opened before each test, then `openProfile`
 * renders the route for one agent. Faults make chosen requests fail or lag, so they are set right
 * before the action that should meet them. A test that needs another environment or teammate opens
 * its own workspace first.
 */
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as profile from "./profile.route";

/**
 * Looks the agent up by its name, renders its profile and waits until the region is visible. What
 * it returns are locators, which search the page anew at each use and so survive a field that is
 * replaced by its editor.
 */
async function openProfile(name = "Fern") {
  const agents = await unwrap(aiAgentsClient().list());
  const agentId = agents.find((agent) => agent.name === name)?.id ?? "";
  const screen = await renderScreen([routeOf("/ai-agents/:agentId/profile", profile)], {
    at: `/ai-agents/${agentId}/profile`,
  });
  const region = screen.getByRole("region", { name: "AI Agent profile" });
  await expect.element(region).toBeVisible();
  return {
    screen,
    region,
    agentId,
    button: (name: string | RegExp) => screen.getByRole("button", { name }),
    option: (name: string) => screen.getByRole("menuitemcheckbox", { name }),
    acceptChats: screen.getByRole("switch", { name: "Accept chats" }),
  };
}

const getPatches = () => sandbox.getPayloads("agents/patch");
/**
 * The fault is spent after one patch. A test can thus repeat the same click and see it fail first
 * and succeed next.
 */
const refusePatches = () => sandbox.setFaults({ fail: [{ match: "agents/patch", status: 400, times: 1 }] });

beforeEach(() => openWorkspace());

test("an agent without knowledge is turned on only after a question", async () => {
  const { screen, button, acceptChats } = await openProfile("Willow");
  const getEvents = recordAnalytics();
  await acceptChats.click();
  await expect.element(screen.getByText("Help your AI Agent give better answers")).toBeVisible();
  // The switch has only raised the question so far; nothing may be sent before the answer.
  expect(await sandbox.getPayloads("update-status")).toEqual([]);
  await button("Turn on anyway").click();
  await expect.element(screen.getByText("AI Agent status changed.")).toBeVisible();
  await expect.element(acceptChats).toBeChecked();
  expect(getEvents("aiAgentToggled")).toMatchObject([{ toggle: "on", placement: "agent_settings" }]);

  // Without `times` this fault stays in force. The agent is on by now, so the refused attempt to
  // turn it off must leave the switch checked.
  await sandbox.setFaults({ fail: [{ match: "update-status", status: 500 }] });
  await screen.getByText("Accepting chats", { exact: true }).click();
  await expect.element(screen.getByText("Couldn't change AI Agent status.")).toBeVisible();
  await expect.element(acceptChats).toBeChecked();
});

// Three clicks on the same button have three outcomes: the first meets the notice about the
// colleague's change, the second meets the fault, and the third saves.
test("typed instructions outlive a colleague's change and a failed save", async () => {
  const { screen, agentId, button } = await openProfile();
  const editor = screen.getByRole("textbox", { name: "AI Agent instructions" });
  await button("AI Agent instructions container").click();
  await expect.element(button("Save changes")).toBeDisabled();
  await editor.fill("You love ferns. ");
  // Plays the colleague: the patch goes past the page, and the fetch below then brings the new
  // text into its cache while the editor is open.
  await aiAgentsClient().patch({ id: agentId, custom_instructions_raw: "You love moss." });
  await aiAgentQuery.fetch(agentId);
  await expect.element(editor).toHaveValue("You love ferns. ");

  await button("Save changes").click();
  await expect.element(screen.getByText(/^This has been changed/)).toBeVisible();
  await refusePatches();
  await button("Save changes").click();
  await expect.element(screen.getByText("Couldn't save changes to prompt")).toBeVisible();
  await expect.element(editor).toHaveValue("You love ferns. ");
  await button("Save changes").click();
  await expect.element(editor).not.toBeInTheDocument();
  await expect.element(screen.getByText("You love ferns.")).toBeVisible();
  // The last payload is the one that counts, as earlier attempts are recorded too. The trailing
  // space of the typed text is gone from it.
  expect((await getPatches()).at(-1)).toEqual({ id: agentId, custom_instructions_raw: "You love ferns." });
});

test("the classic name field stays open while the name is invalid, and keeps a refused one for the next edit", async () => {
  const { screen, region, button } = await openProfile();
  const input = screen.getByRole("textbox", { name: "AI Agent name" });
  await button("AI Agent name container").click();
  // A lone space is trimmed to nothing. Enter validates at once, without the pause that typing
  // has.
  await input.fill(" ");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Enter a name.")).toBeVisible();
  // Trimmed, this equals the saved name, so the field closes and no patch is sent.
  await input.fill(" Fern ");
  await userEvent.keyboard("{Enter}");
  await expect.element(button("AI Agent name container")).toHaveFocus();
  expect(await getPatches()).toEqual([]);

  await refusePatches();
  // Opens the field again, which works only because the covering button got the focus back above.
  await userEvent.keyboard("{Enter}");
  await input.fill("Moss");
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByText("Couldn't save agent name.")).toBeVisible();
  // The closed field falls back to the saved name, while the refused "Moss" is kept as a draft and
  // fills the input at the next edit.
  await expect.element(region.getByText("Fern", { exact: true })).toBeVisible();
  await button("AI Agent name container").click();
  await expect.element(input).toHaveValue("Moss");
});

// In the first case the page still believes in "Fern" when the name is entered; in the second it
// has already loaded "Theirs". Both must end in the same notice.
test.each([false, true])(
  "a colleague's new name is replaced only once the user knows of it (loaded: %s)",
  async (loaded) => {
    const { screen, agentId, button } = await openProfile();
    const input = screen.getByRole("textbox", { name: "AI Agent name" });
    await button("AI Agent name container").click();
    await input.fill("Mine");
    await aiAgentsClient().patch({ id: agentId, name: "Theirs" });
    if (loaded) await aiAgentQuery.fetch(agentId);
    await userEvent.keyboard("{Enter}");
    await expect.element(screen.getByText(/^This has been changed/)).toBeVisible();
    // Reopening brings back the draft "Mine". The user has seen the notice by now, so the second
    // Enter goes through.
    await button("AI Agent name container").click();
    await expect.element(input).toHaveValue("Mine");
    await userEvent.keyboard("{Enter}");
    await expect.poll(async () => (await getPatches()).at(-1)).toEqual({ id: agentId, name: "Mine" });
  },
);

// Going back to "Fern" must be sent even while the save of "Moss" is still under way, when the
// name known from the start is "Fern" as well.
test.each(["before", "after"])("a name is taken back, and entered %s the first one is saved", async (moment) => {
  const { screen, agentId, button } = await openProfile();
  // Holds the first save open long enough for the second name to be entered before it ends.
  await sandbox.setFaults({ delay_ms: 500 });
  for (const name of ["Moss", "Fern"]) {
    await button("AI Agent name container").click();
    await screen.getByRole("textbox", { name: "AI Agent name" }).fill(name);
    if (name === "Fern" && moment === "after")
      await expect.element(screen.getByRole("heading", { name: "Moss" })).toBeVisible();
    await userEvent.keyboard("{Enter}");
  }
  // Both names have to arrive, and in this order, or the agent would end up as "Moss".
  await expect.poll(getPatches).toEqual([
    { id: agentId, name: "Moss" },
    { id: agentId, name: "Fern" },
  ]);
});

test("tone and length save at once, languages and teams when their list closes", async () => {
  const { screen, region, agentId, button, option } = await openProfile();
  await button(/^Tone of voice/).click();
  await option("Direct").click();
  await expect.element(button("Tone of voice Direct")).toBeVisible();

  await button(/^Language/).click();
  const search = screen.getByRole("textbox", { name: "Search languages" });
  await search.fill("no such");
  await expect.element(screen.getByText("No results found")).toBeVisible();
  // The search also finds a language by its own name, not only by the English one.
  await search.fill("deutsch");
  await option("German (Deutsch)").click();
  // The search box keeps the focus after a choice, so the Escape below reaches the open list.
  await expect.element(search).toHaveFocus();
  // Set before the list closes, because closing is what sends the languages.
  await refusePatches();
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByText("Couldn't save language settings.")).toBeVisible();
  // After the refusal the field shows the saved setting again, not the choice.
  await expect.element(button("Language All languages")).toBeVisible();

  await button("Edit teams").click();
  await screen.getByRole("option", { name: "Sales" }).click();
  // A colleague adds another team meanwhile.
  await aiAgentsClient().patch({ id: agentId, teams: [0, 3, 2] });
  // Loads the colleague's teams while the list is still open with an unsaved choice. The result
  // has to hold both changes, not just the later one.
  await aiAgentQuery.fetch(agentId);
  await userEvent.keyboard("{Escape}");
  await expect.element(region.getByText("General, Sales, Orders & returns, Plant care")).toBeVisible();
  // The refused language patch counts as well, since payloads are recorded whether or not they
  // succeed.
  await expect
    .poll(async () => (await getPatches()).slice(0, 2))
    .toEqual([
      { id: agentId, tone_of_voice: "direct" },
      { id: agentId, language_codes: ["de"] },
    ]);
  await expect.poll(async () => (await getPatches()).at(-1)).toMatchObject({ teams: expect.arrayContaining([0]) });
});

test("the newer profile drops an invalid name, and sets up its skills in place", async () => {
  // Replaces the workspace from `beforeEach`. This environment shows the newer header, where the
  // name itself is the button.
  await openWorkspace({ environment: "labs" });
  const { screen, button } = await openProfile();
  await button("Fern").click();
  await screen.getByRole("textbox", { name: "AI Agent name" }).fill("");
  await expect.element(screen.getByText("Enter a name.")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  // Unlike the classic field, this one closes on an invalid name: the saved name returns, the
  // focus goes back to it, and nothing is sent.
  await expect.element(button("Fern")).toHaveFocus();
  expect(await getPatches()).toEqual([]);

  await button("Manage tickets").click();
  const panel = screen.getByRole("region", { name: "Manage tickets" });
  const save = panel.getByRole("button", { name: "Save changes" });
  const prefix = panel.getByRole("textbox", { name: "Ticket subject prefix" });
  await expect.element(save).toBeDisabled();
  await panel.getByText("Add a prefix to identify tickets").click();
  // Turning the prefix on fills in a default. Emptying it makes the form invalid, so saving is
  // blocked although something has changed.
  await expect.element(prefix).toHaveValue("[AI]");
  await prefix.fill("");
  await expect.element(panel.getByText("Prefix must have at least 1 character when enabled")).toBeVisible();
  await expect.element(save).toBeDisabled();
  await prefix.fill("[Bot]");
  await refusePatches();
  await save.click();
  await expect.element(screen.getByText("Couldn't save skill.")).toBeVisible();
  // A failed save leaves the panel open with the typed prefix, so the second click can send it
  // again.
  await expect.element(prefix).toHaveValue("[Bot]");
  await save.click();
  await expect.element(screen.getByText("Skill saved.")).toBeVisible();
  await expect.element(button("Manage tickets")).toHaveAttribute("aria-expanded", "false");
  // Saving the settings doesn't turn the skill on: `enabled` is still false.
  expect((await getPatches()).at(-1)).toMatchObject({
    skills: { "ticket-management": { enabled: false, settings: { subject_prefix: "[Bot]" } } },
  });

  await screen.getByRole("switch", { name: "Manage tickets" }).click();
  await expect.element(screen.getByRole("switch", { name: "Manage tickets" })).toBeChecked();
  // The switch sends the settings along with the new state, so the prefix saved before isn't lost.
  expect((await getPatches()).at(-1)).toMatchObject({
    skills: { "ticket-management": { enabled: true, settings: { subject_prefix: "[Bot]" } } },
  });
});

test("a teammate without the right to manage AI agents only reads", async () => {
  // Has to come before the profile is opened, as the page is rendered for the teammate who is
  // signed in.
  await openWorkspace({ as: Teammate.Agent });
  const { screen, button, acceptChats } = await openProfile();
  await expect.element(screen.getByText("Only admins can edit AI Agent.")).toBeVisible();
  await expect.element(acceptChats).toBeDisabled();
  await expect.element(button(/^Tone of voice/)).toBeDisabled();
  await expect.element(button("AI Agent name container")).toBeDisabled();
  // The other controls are merely disabled, but the avatar is drawn as a plain picture without a
  // trigger, so here the button must be absent.
  await expect.element(button("Edit avatar")).not.toBeInTheDocument();
});
