/*
 * Exercises the team screens in a browser against a sandboxed backend. A test opens a route, acts
 * as the user through accessible names, and plays a colleague by calling the API clients directly.
 * Faults set on the sandbox make requests fail or cut the socket, which separates changes that
 * were pushed to the screen from those the screen can't know of yet. Tests that inject a fault do
 * so after the screen has loaded, so that loading is not affected.
 */
import { omit } from "es-toolkit";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { groupsClient } from "@/services/configuration/groups/groups.instance";
import { ticketingTeamsClient } from "@/services/fernholt/teams/teams.instance";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as teamPlacement from "../placement/team-placement.route";
import { useTeamsStore } from "../teams-store";
import * as chattingEdit from "./chatting/chatting-team-edit.route";
import * as chatting from "./chatting/chatting-teams.route";
import { NewChattingTeamModal } from "./create/NewChattingTeamModal";
import * as index from "./teams-index.route";
import * as ticketingEdit from "./ticketing/ticketing-team-edit.route";
import * as ticketing from "./ticketing/ticketing-teams.route";

/**
 * The forwarding route is a stub with a heading, enough to show that a link has led there.
 */
const routes = [
  routeOf("/team/teams/*", teamPlacement),
  routeOf("/settings/teams", index),
  routeOf("/settings/teams/chatting/:teamId?", chatting),
  routeOf("/settings/teams/chatting/:teamId/edit", chattingEdit),
  routeOf("/settings/teams/ticketing/:teamId?", ticketing),
  routeOf("/settings/teams/ticketing/:teamId/edit", ticketingEdit),
  routeOf(SettingsPaths.EMAIL_FORWARDING, { default: () => <h1>Forwarding</h1> }),
];
const open = (path: string) => renderScreen(routes, { at: `/settings/teams/${path}` });
/**
 * The exact match matters for names contained in others, such as "Delete" and "Delete team".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const panel = () => page.getByRole("complementary", { name: "Team details" });
const shows = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeVisible();
/**
 * The fault is used up by one matching request, so repeating the same action afterwards succeeds
 * without any cleanup.
 */
const failOnce = (match: string, error?: string) =>
  sandbox.setFaults({ fail: [{ match, status: 400, error, times: 1 }] });

async function chooseAction(team: string, action: string) {
  await button(`Actions for ${team}`).click();
  await page.getByRole("menuitem", { name: action }).click();
}

/**
 * The last click lands on the dialog's heading, outside the picker, before the test goes on with
 * the rest of the dialog.
 */
async function pickMembers(...names: string[]) {
  for (const name of names) await page.getByRole("option", { name }).click();
  await page.getByRole("dialog").getByRole("heading").first().click();
}

// The id "0x1" is not made of digits alone, so the chatting loader redirects to the list, where
// the remembered team "2" opens. The store is filled before rendering because the first render
// already uses it.
test.each(["/team/teams", "/settings/teams/chatting/0x1"])("%s leads to the remembered team", async (at) => {
  await openWorkspace();
  useTeamsStore.getState().setLastSelectedTeamId("chatting", "2");
  await renderScreen(routes, { at });
  await expect.element(panel()).toHaveTextContent("Orders & returns");
});

// Each of these teammates may view one kind of team and manage none, so a single tab remains, and
// neither the edit button nor the row menus appear.
test.each([
  ["grace@birchandbloom.example", "Ticketing"],
  ["liam@birchandbloom.example", "Chatting"],
])("%s sees only %s teams, and can't change them", async (as, tab) => {
  await openWorkspace({ as });
  await open("");
  // Waiting for the panel comes first because `elements()` below doesn't retry: on a page still
  // loading, the check for missing buttons would pass for the wrong reason.
  await expect.element(panel()).toHaveTextContent("Team members");
  expect(
    page
      .getByRole("tab")
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual([tab]);
  expect(page.getByRole("button", { name: /Manage team|Actions for/ }).elements()).toEqual([]);
});

// The first switch to manual fails, so the radio goes back to "Automatic". The second succeeds and
// the AI agent stops counting, which takes the summary from 2/3 to 1/3 until assignment is
// automatic again.
test("manual assignment blocks the AI agent, and a failed change is taken back", async () => {
  await open("chatting/3");
  await shows("Accepting chats: 2/3");
  await failOnce("update_group_properties");
  await page.getByText("Manual", { exact: true }).click();
  await shows("Couldn’t update chat assignment.");
  await expect.element(page.getByRole("radio", { name: "Automatic" })).toBeChecked();
  await page.getByText("Manual", { exact: true }).click();
  await shows("Accepting chats: 1/3");
  await button("Switch to automatic").click();
  await shows("Accepting chats: 2/3");
});

// The dialog stays open after the failure, so its button can be pressed again. Once the team is
// gone, the panel shows another one instead of staying empty.
test("a deleted team gives way to another, after a failure too", async () => {
  await open("chatting/3");
  await chooseAction("Plant care", "Delete");
  await failOnce("delete_group");
  await button("Delete team").click();
  await shows("Failed to delete team.");
  await button("Delete team").click();
  await shows("3 teams");
  await expect.element(panel()).toHaveTextContent("General");
});

// Each case brings its own way to get an id and to delete the team. They are functions because the
// calls need the workspace, which is opened inside the test; the ticketing case creates its own
// team there.
test.each([
  ["chatting", async () => "2", async (id: string) => unwrap(groupsClient().delete({ id: Number(id) }))],
  [
    "ticketing",
    async () => (await unwrap(ticketingTeamsClient().create({ name: "Repairs" }))).ID,
    async (id: string) => unwrap(ticketingTeamsClient().delete(id)),
  ],
])(
  "who edits a %s team that a colleague deletes is told so, and keeps what was typed",
  async (kind, findId, remove) => {
    await openWorkspace();
    const id = await findId();
    await open(`${kind}/${id}/edit`);
    const name = page.getByRole("textbox", { name: "Name" });
    await name.fill("Mine");
    // The deletion bypasses the screen, as a colleague's would, while the form holds unsaved text.
    await remove(id);
    await shows("This team no longer exists.");
    await button("Back to editing").click();
    await expect.element(name).toHaveValue("Mine");
    await button("Save changes").click();
    // Trying to save the deleted team leaves the message on the page twice, so the elements are
    // counted; `shows` expects a single match.
    await expect.poll(() => page.getByText("This team no longer exists.").elements().length).toBe(2);
    await button("Cancel").click();
    await expect.element(panel()).toBeVisible();
  },
);

// The user removes one member while a colleague adds two, the first with a push and the second
// without. The saved team must have both additions and still lack the removed member.
test("a save keeps what a colleague has changed, whether or not its push has come", async () => {
  await open("chatting/2/edit");
  await button("Remove Tom Becker from team").click();
  await expect.element(button("Remove Nora Lindqvist from team")).toBeDisabled();
  // The update replaces the whole priority map, so the owner and the admin are listed again to
  // stay in the team. That includes the admin whom the user has just removed in the form, which is
  // why the final list shows that the removal was applied to the colleague's version.
  const colleagueAdds = (...ids: string[]) =>
    unwrap(
      groupsClient().update({
        id: 2,
        agent_priorities: Object.fromEntries([Teammate.Owner, Teammate.Admin, ...ids].map((id) => [id, "normal"])),
      }),
    );
  await colleagueAdds(Teammate.Agent);
  await shows("Aisha Rahman");
  // From here on the form gets no push, so the next addition can be kept only if saving takes the
  // server's current members into account.
  await sandbox.setFaults({ socket: "refuse" });
  await colleagueAdds(Teammate.Agent, "liam@birchandbloom.example");
  await button("Save changes").click();
  await shows("Team updated.");
  const members = (await groupQuery.fetch("2")).agent_priorities ?? {};
  // The keys are sorted because their order in the map doesn't matter here; the expected ids have
  // to be listed in that sorted order.
  expect(Object.keys(members).sort()).toEqual([Teammate.Agent, "liam@birchandbloom.example", Teammate.Owner]);
  // This is the request that changes chat assignment. Assignment was not touched, so saving must
  // not send it.
  expect(await sandbox.getPayloads("update_group_properties")).toEqual([]);
  await expect.poll(() => button("Save changes").query()).toBeNull();
  await sandbox.setFaults({});
});

// Both sides rename the team. The first save stops with a notice and keeps the typed name; the
// second counts as informed consent and overwrites the colleague's name.
test.each([
  ["Theirs", true],
  ["Theirs, not pushed", false],
])("a colleague's new name (%s) is replaced only once the user knows of it", async (theirs, pushed) => {
  await open("chatting/2/edit");
  const name = page.getByPlaceholder("Enter team name");
  await name.fill("Mine");
  if (!pushed) await sandbox.setFaults({ socket: "refuse" });
  await unwrap(groupsClient().update({ id: 2, name: theirs }));
  // Waits until the push has reached the query cache. Without this, the save could be clicked too
  // early and the case would test the same thing as the one without a push.
  if (pushed) await expect.poll(() => groupQuery.read("2")?.name).toBe(theirs);
  await button("Save changes").click();
  await expect.element(page.getByText(/^This has been changed/)).toBeVisible();
  await expect.element(name).toHaveValue("Mine");
  await button("Save changes").click();
  await shows("Team updated.");
  // Fetches the team again, so the check is on what the server stored and not on what the form
  // shows.
  expect((await groupQuery.fetch("2")).name).toBe("Mine");
  await sandbox.setFaults({});
});

// The user sets a member to "Last" while a colleague makes them supervisor, makes them first, or,
// for undefined, removes them from the team. In each case the first save warns and the second puts
// "last" in place, which also brings a removed member back.
test.each([
  ["supervisor", true],
  ["first", false],
  [undefined, true],
] as const)(
  "what a colleague has made of a member (%s) is replaced only once the user knows of it (pushed: %s)",
  async (theirs, pushed) => {
    await open("chatting/2/edit");
    await page.getByLabelText("Chat priority of Tom Becker").click();
    await page.getByRole("option", { name: "Last" }).click();
    if (!pushed) await sandbox.setFaults({ socket: "refuse" });
    // Starts from the server's current priorities without this member, so the colleague's update
    // leaves the others as they are.
    const others = omit((await groupQuery.fetch("2")).agent_priorities ?? {}, [Teammate.Admin]);
    // When `theirs` is undefined, the spread adds nothing, so the key is absent from the map
    // instead of being present with an undefined value.
    const agent_priorities = { ...others, ...(theirs && { [Teammate.Admin]: theirs }) };
    await unwrap(groupsClient().update({ id: 2, agent_priorities }));
    if (pushed) await expect.poll(() => groupQuery.read("2")?.agent_priorities?.[Teammate.Admin]).toBe(theirs);
    await button("Save changes").click();
    await expect.element(page.getByText(/^This has been changed/)).toBeVisible();
    await button("Save changes").click();
    await shows("Team updated.");
    expect((await groupQuery.fetch("2")).agent_priorities?.[Teammate.Admin]).toBe("last");
    await sandbox.setFaults({});
  },
);

// Covers the form from validation through a refused request to a second, successful attempt and a
// fresh start.
test("a new chatting team needs a unique name, and gives its AI agent the first priority", async () => {
  await renderScreen(<NewChattingTeamModal onClose={() => {}} />);
  const name = page.getByRole("textbox", { name: "Name" });
  // With its spaces trimmed, this equals an existing name and is rejected. The later "sales"
  // passes because the comparison is case-sensitive.
  await name.fill(" Sales ");
  await page.getByRole("combobox").first().click();
  await page.getByRole("option", { name: "Nora Lindqvist (You)" }).click();
  await userEvent.keyboard("Fern");
  await pickMembers("Fern");
  await shows("Enter a unique team name.");
  await name.fill("sales");
  // The backend's message has no full stop, and the screen is expected to add one after "4 teams".
  const error = { type: "limit_reached", message: "Your plan has 4 teams" };
  await sandbox.setFaults({ fail: [{ match: "create_group", status: 400, error, times: 1 }] });
  await button("Create team").click();
  await shows("Couldn't create. Your plan has 4 teams.");
  await button("Create team").click();
  await shows("You have successfully created a team with 2 teammates.");
  // Reads the first recorded request to create the team.
  const [{ agent_priorities }] = (await sandbox.getPayloads("create_group")) as [{ agent_priorities: object }];
  // The values follow the order in which the members were put in the map: the human teammate has
  // "normal" and the AI agent has "first".
  expect(Object.values(agent_priorities)).toEqual(["normal", "first"]);
  await button("Create another").click();
  await expect.element(name).toHaveValue("");
});

// The team starts with two members and gains two, hence 4 in the final summary. One of the new
// members is a viewer and joins without auto-assignment, so the count of those who get tickets is
// 2.
test("a ticketing team keeps its changes after a failed save, and a viewer joins it without auto-assignment", async () => {
  await open("ticketing");
  await button("Wholesale").click();
  await button("Add to team").click();
  await pickMembers("Yuki Tanaka", "Grace Okafor");
  await page.getByRole("dialog").getByRole("button", { name: "Add to team" }).click();
  await expect.element(button("Remove Yuki Tanaka from team")).toBeEnabled();
  // The fault has to match this team's own URL, and its id is looked up by name in the data that
  // the list has already loaded.
  await failOnce(
    `teams/${ticketingTeams.list.read()?.find((id) => ticketingTeams.record.read(id)?.name === "Wholesale")}`,
  );
  await button("Save changes").click();
  await shows("Failed to update team");
  await button("Save changes").click();
  await shows("Team updated successfully");
  await page.getByRole("link", { name: "Back to teams" }).click();
  await shows("Auto-assign: 2/4");
});

// The teammate's own ticket settings are off, which the team's setting doesn't change: the summary
// counts 1 of 2 members although both belong to the team. Opening the edit screen again shows that
// the choice was stored.
test("a teammate who gets no tickets for now can still be given a team's", async () => {
  // A locator is evaluated when it is used, so it can be defined before the screen opens and used
  // again after returning to it.
  const assignment = page.getByRole("combobox", { name: "Auto-assignment of Tom Becker" });
  await open("ticketing");
  await button("Wholesale").click();
  await shows("Off in their ticket settings.");
  await assignment.click();
  await page.getByRole("option", { name: "Accepting tickets", exact: true }).click();
  await button("Save changes").click();
  await shows("Team updated successfully");
  await page.getByRole("link", { name: "Back to teams" }).click();
  await shows("Auto-assign: 1/2");
  await button("Wholesale").click();
  await expect.element(assignment).toHaveTextContent("Accepting tickets");
});

// Deleting a team that receives e-mail offers a way to the forwarding settings instead of a
// confirmation, and the stub route shows that the button leads there.
test("the default ticketing team can be changed, and one that gets e-mail can't be deleted", async () => {
  await open("ticketing");
  await chooseAction("Wholesale", "Set as default team");
  await expect.element(page.getByRole("row", { name: /Wholesale/ })).toHaveTextContent("Default");
  await chooseAction("Returns", "Delete");
  await button("Go to Settings").click();
  await shows("Forwarding");
});
