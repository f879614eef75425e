/*
 * Tests the editing of ticket properties at two levels. The pickers are rendered with their real
 * hooks against a sandbox, and the tests compare what the screen shows with the payloads and
 * analytics events that were recorded. The pure functions for the edit state and for e-mail
 * mismatches are checked with tables of cases instead.
 */
import { expect, test, vi } from "vitest";
import { AgentPicker } from "@/people/pickers/AgentPicker";
import { TicketsTeamFilterPicker } from "@/people/pickers/TicketsTeamFilterPicker";
import { TicketsTeamInputPicker } from "@/people/pickers/TicketsTeamInputPicker";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import { useGetAgentAssignedTicketTeams } from "@/services/fernholt/teams/use-get-agent-assigned-ticket-teams";
import { useSuspenseTicket } from "@/services/fernholt/tickets/tickets.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { hasEmailMismatch } from "./has-email-mismatch";
import { TicketPriorityPicker } from "./TicketPriorityPicker";
import { TicketStatusPicker } from "./TicketStatusPicker";
import { getTicketEditState } from "./use-can-edit-ticket-state";
import { useTicketAgentAssignment } from "./use-ticket-agent-assignment";
import { useTicketStatusPriorityChange } from "./use-ticket-status-priority-change";

/**
 * Joins the pickers to the hooks that save their changes, without the rest of the details panel.
 */
function Properties({ id }: { id: string }) {
  const { data: ticket } = useSuspenseTicket(id);
  const { changeStatus, changePriority } = useTicketStatusPriorityChange(ticket, "details");
  const { teamAgents, currentAgentId, selectedKey, assignAgent } = useTicketAgentAssignment(ticket, "details");
  return (
    <div>
      <TicketStatusPicker labelText="Status" value={ticket.status} onChange={changeStatus} />
      <TicketPriorityPicker labelText="Priority" value={ticket.priority} onChange={changePriority} />
      <AgentPicker
        labelText="Teammate"
        agents={teamAgents}
        currentAgentId={currentAgentId}
        selectedAgentId={selectedKey}
        onChange={assignAgent}
      />
    </div>
  );
}

/**
 * The workspace must be open before a ticket is started in it, and the ticket must exist before
 * the screen loads it. Each call starts a new ticket, so the logged payloads belong to one test.
 */
async function renderProperties() {
  await openWorkspace();
  const { ticket_id: id } = await sandbox.startTicket({ from: "ada@example.com", text: "Hello" });
  const screen = await renderScreen([{ path: "/", element: <Properties id={id} /> }]);
  const field = (name: string) => screen.getByRole("combobox", { name }).first();
  async function choose(name: string, option: string) {
    await field(name).click();
    await screen.getByRole("option", { name: option }).click();
  }
  // Reads are logged with an empty payload.
  const getChanges = async () => (await sandbox.getPayloads(id)).filter((body) => Object.keys(body ?? {}).length > 0);
  return { id, screen, field, choose, getChanges };
}

test("saves a changed priority and teammate, and offers no viewers", async () => {
  const { screen, field, choose, getChanges } = await renderProperties();
  const getEvents = recordAnalytics();
  await choose("Priority", "Medium");
  await choose("Priority", "High");
  await field("Teammate").click();
  // Positions count from zero, so the current agent is expected as the second option.
  await expect.element(screen.getByRole("option").nth(1)).toHaveTextContent("Nora Lindqvist (You)");
  await expect.element(screen.getByRole("option", { name: "Yuki" })).not.toBeInTheDocument();
  await screen.getByRole("option", { name: "Grace" }).click();
  // The arrays must match in length, so choosing Medium first may leave no payload of its own:
  // only the change to High and the new teammate are saved.
  await expect.poll(getChanges).toMatchObject([{ priority: 10 }, { assignment: { agent: { name: "Grace Okafor" } } }]);
  await expect.poll(() => getEvents("ticketAssigned")).toMatchObject([{ assigned_to: "teammate" }]);
  expect(getEvents("ticketsPriorityChanged")).toMatchObject([
    { previous_ticket_priority: "Medium", set_ticket_priority: "High" },
  ]);
});

test("a refused change is taken back and reported, also when another has followed it", async () => {
  const { id, screen, field, choose } = await renderProperties();
  // Waiting for the field lets the ticket load first, so that the single failure set up next is
  // left for the status change.
  await expect.element(field("Status")).toBeVisible();
  // The delay leaves time to choose a priority while the status change is still pending. Only one
  // request fails, so the priority change goes through.
  await sandbox.setFaults({ delay_ms: 700, fail: [{ match: id, status: 400, times: 1 }] });
  const getEvents = recordAnalytics();
  await choose("Status", "Solved");
  await choose("Priority", "Low");
  await expect.element(screen.getByText("Couldn't update ticket status.")).toBeVisible();
  await expect.element(field("Status")).toHaveTextContent("Open");
  // Taking back the status must not undo the later priority.
  await expect.element(field("Priority")).toHaveTextContent("Low");
  expect(getEvents("ticketStatusChanged")).toEqual([]);
});

/**
 * The heading is always rendered, which gives the tests something to wait for even when both
 * pickers are absent.
 */
function Teams({ onChange }: { onChange: (id: string) => void }) {
  const { teams } = useGetAgentAssignedTicketTeams();
  return (
    <div>
      <h1>Teams</h1>
      <TicketsTeamFilterPicker currentTeam="unknown" onTeamChange={onChange} />
      <TicketsTeamInputPicker teams={teams} selectedTeamId={teams[0]?.ID} onChange={onChange} />
    </div>
  );
}

test("the team chip goes back to all teams from one that is gone, and closes after a choice", async () => {
  const onChange = vi.fn();
  const screen = await renderScreen(<Teams onChange={onChange} />);
  await expect.element(screen.getByTestId("team-picker")).toHaveTextContent("General");
  // The call comes before any click: the picker itself reports "all" because "unknown" is not one
  // of the teams.
  await expect.poll(() => onChange.mock.calls).toEqual([["all"]]);
  await screen.getByRole("button", { name: /All/ }).click();
  await expect.element(screen.getByRole("option", { name: "General" })).toHaveTextContent("Default team");
  await screen.getByRole("option", { name: "Returns" }).click();
  // One call is the automatic return to all teams, the other the choice of Returns.
  expect(onChange).toHaveBeenCalledTimes(2);
  await expect.element(screen.getByRole("listbox")).not.toBeInTheDocument();
});

test("a business with one team has no team pickers", async () => {
  await openWorkspace({ workspace: "new" });
  const screen = await renderScreen(<Teams onChange={vi.fn()} />);
  await expect.element(screen.getByRole("heading")).toBeVisible();
  // With no element after the heading, both pickers have rendered nothing.
  expect(screen.getByRole("heading").element().nextElementSibling).toBeNull();
});

const parentTicket = { ID: "P", shortID: "PARENT" };

// The cases also fix the precedence: a viewer stays "viewer" on a merged ticket, "merged" wins
// over the trash and a missing team, and "not-in-team" wins over spam.
test.each<[string, Partial<Ticket>, Partial<FernholtAgent>]>([
  ["viewer", { parentTicket }, { roles: ["viewer"] }],
  ["merged", { parentTicket, silo: "trash" }, { teamIDs: [] }],
  ["not-in-team", { silo: "spam" }, { teamIDs: [] }],
  ["archived", { silo: "archive" }, {}],
  ["default", {}, {}],
])("the edit state is %s", (state, ticket, agent) => {
  // The ticket stays in team T, so a case with empty teamIDs puts the agent outside its team.
  const assignment = { team: { ID: "T" }, agent: null };
  expect(getTicketEditState({ assignment, ...ticket }, { roles: ["normal"], teamIDs: ["T"], ...agent })).toBe(state);
});

// A difference in case is no mismatch, and neither is an empty address, since there is nothing to
// compare.
test.each([
  ["Ada@example.com", false],
  ["", false],
  ["bob@example.com", true],
])("%j mismatches ada@example.com: %s", (email, differs) => {
  expect(hasEmailMismatch("ada@example.com", email)).toBe(differs);
});
