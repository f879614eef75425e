/*
 * Runs a skill of three steps on a ticket that came by email, once for a team that Grace belongs
 * to and once for a team that she doesn't. The priority is set in the last step, so finding it on
 * the ticket shows that the step before it didn't end the run.
 */
import { expect, test } from "vitest";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { createBackend } from "../../core/backend";
import { AREA_STATES } from "../all-areas";
import { receiveEmail } from "../help-desk/email/incoming-emails";
import { TeamId } from "../help-desk/sample-tickets/ids";
import { runTicketSkill } from "./run-ticket-skill";
import { createWorkflow } from "./workflows.state";

test.each([
  ["General", "Grace Okafor"],
  ["Wholesale", "nobody"],
] as const)("a skill gives a ticket of %s to %s, and goes on", async (team, name) => {
  const backend = createBackend(AREA_STATES);
  const grace = backend.workspace.helpDesk.records.agents.find((agent) => agent.name === "Grace Okafor");
  const tasks = toSkillTasks(
    [Action.SetAssignment, { assignment: { team: { ID: TeamId[team] } } }],
    [Action.SetAssignment, { assignment: { agent: { ID: grace?.ID } } }],
    [Action.SetTicketPriority, { priority: 20 }],
  );
  const fields = { name: "Hand over", trigger: TICKET_SKILL_TRIGGER, source: { type: "builder" as const } };
  const skill = createWorkflow("skill", { ...fields, definition: { tasks } }, "", "");
  const ticket = receiveEmail(backend, { from: "ines@example.com", text: "Hello" });
  runTicketSkill(backend, skill, ticket, { ID: "system", type: "system" });
  // Three steps of 500 ms take at least a second and a half, longer than the one second that poll
  // waits by default.
  await expect.poll(() => skill.executions, { timeout: 4000 }).toEqual({ completed: 1, failed: 0 });
  expect(ticket).toMatchObject({ priority: 20, assignment: { team: { ID: TeamId[team] } } });
  // For Wholesale the agent is dropped and the team stays, which leaves the ticket to nobody.
  expect(ticket.assignment.agent?.name ?? "nobody").toBe(name);
});
