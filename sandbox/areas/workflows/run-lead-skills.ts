/*
 * Starts the active skills that wait for a qualified lead, one run for each skill whose creator is
 * among the help desk's agents. The runs go through runSkill, which calls runTask back for the
 * steps that it doesn't handle as external tasks. Here the one step of that kind that works is the
 * creation of a ticket: it goes to the default team without an agent, and its text is a private
 * message from the skill's owner. An error thrown in a step fails that skill's run and leaves the
 * runs of the other skills alone.
 */
import { noop } from "@/foundation/async/noop";
import type { Customer } from "@/services/agent-chat/customer.types";
import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { nonBlank, parse } from "../../core/schemas";
import { conflict, invalid } from "../../core/service-error";
import { addTicket, createMessageEvent, createTicket, toAuthor } from "../help-desk/tickets/tickets";
import { runSkill } from "./run-skill";

/** Puts the lead's data in the place of references such as `${trigger.email}`. */
const fillIn = (text: unknown, { name = "", email = "" }: Customer): string =>
  parse(nonBlank, text).replace(/\$\{trigger\.(name|email)\}/g, (_, field) => (field === "name" ? name : email));

/** Runs the skills that start when a lead becomes qualified, each on behalf of its owner. */
export function runLeadSkills(backend: Backend, customer: Customer): void {
  const { workflows, helpDesk } = backend.workspace;
  for (const workflow of workflows) {
    if (!workflow.active || workflow.trigger.item_key !== WorkflowTriggerKey.LeadQualified) continue;
    const owner = helpDesk.records.agents.find(({ ID }) => ID === workflow.created_by);
    if (!owner) continue;

    function runTask({ name, inputParameters }: WorkflowTask): void {
      const { subject, message } = inputParameters?.params ?? {};
      if (name !== FernholtActionKey.CreateTicket) throw invalid(`${name} can't run on a lead`);
      // The owner is tested again because TypeScript doesn't carry the narrowing from the loop
      // into a hoisted function declaration. The address is needed as the ticket's requester.
      if (!customer.email || !owner) throw conflict("The lead has no email address");
      const text = fillIn(message, customer);
      const ticket = createTicket({
        subject: fillIn(subject, customer),
        requester: { email: customer.email, name: customer.name },
        source: { detailedSource: "workflows", customerID: customer.id },
        assignment: { team: { ID: helpDesk.license.defaultTeamID }, agent: null },
        events: [createMessageEvent(toAuthor(owner), { text, isPrivate: true })],
      });
      addTicket(backend, ticket);
    }
    runSkill(backend, workflow, customer.name || "A lead", { runTask, onCompleted: noop });
  }
}
