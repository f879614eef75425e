/*
 * Runs a skill's steps on one ticket, which is either given or opened for a customer as soon as a
 * step needs it. For each step runSkill calls runTask, which makes sure that there is a ticket,
 * has toUpdate turn the task into changes, an event or a message, and passes the result to
 * updateTicket. The ticket's ID is kept between the steps, so that they all work on the same
 * ticket. What the steps write carries the author and the execution's ID as its origin, and a
 * completed run adds an event that names the skill.
 */
import { difference, union, unionBy } from "es-toolkit";
import { z } from "zod";
import type { Customer } from "@/services/agent-chat/customer.types";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import type { Workflow, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { parse, strings } from "../../core/schemas";
import { conflict, found, invalid } from "../../core/service-error";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { summarize } from "../help-desk/tickets/messages.endpoints";
import { ticketFields, toTicketChanges } from "../help-desk/tickets/ticket-changes";
import {
  addTicket,
  canAnswer,
  createMessageEvent,
  createTicket,
  findTicket,
  isMessage,
  toPerson,
  updateTicket,
} from "../help-desk/tickets/tickets";
import { countSharedWords } from "../knowledge/match-words";
import { BY_TOPIC } from "../skill-builder/step-questions";
import { runSkill } from "./run-skill";

type Origin = Pick<TicketEvent, "author" | "source">;

const createEventFields = (origin: Origin) => ({ ...origin, ID: newId(), date: new Date().toISOString() });

/**
 * Takes in private messages as well, so a tag can be chosen by a word that appears just in a note.
 */
const getText = ({ subject, events }: StoredTicket): string =>
  [subject, ...events.filter(isMessage).map(({ message }) => message.text)].join("\n");

/** What a step does to the ticket. Throws when it can't be done. */
function toUpdate(
  { workspace }: Backend,
  ticket: StoredTicket,
  task: WorkflowTask,
  origin: Origin,
): Omit<Parameters<typeof updateTicket>[2], "author"> {
  const params = task.inputParameters?.params ?? {};
  // Steps that change fields share this path, so their parameters pass the same schema before they
  // become changes.
  function set(given: unknown) {
    const fields = parse(ticketFields, given);
    // A team set in the same step counts before the ticket's current one, since the agent will
    // have to answer in the new team.
    const { team, agent } = fields.assignment ?? {};
    // Somebody from outside the ticket's team leaves it to those inside, and the skill goes on.
    if (agent?.ID && !canAnswer(workspace.helpDesk, agent.ID, team?.ID ?? ticket.assignment.team.ID))
      fields.assignment = { team, agent: null };
    return { changes: toTicketChanges(workspace, fields, ticket) };
  }
  const findAgent = (id: string) =>
    found(
      workspace.helpDesk.records.agents.find(({ ID }) => ID === id),
      "Agent",
    );
  switch (task.name) {
    case Action.SetTicketStatus:
    case Action.SetTicketPriority:
    case Action.SetAssignment:
    case Action.UpdateTicket:
      return set(params);
    case Action.SetCustomField:
      return set({ customFields: params.customFields });
    case Action.AddTags: {
      // The list can hold tag IDs, the marker BY_TOPIC or both. With the marker, a tag is added
      // when its name shares at least one word with the ticket's text. IDs that no tag has are
      // passed over.
      const chosen = parse(strings, params.tag_ids);
      const added = workspace.helpDesk.records.tags.filter(
        ({ ID, name }) =>
          chosen.includes(ID) || (chosen.includes(BY_TOPIC) && countSharedWords(getText(ticket), name) > 0),
      );
      // The list replaces the ticket's tags, so the present ones must be part of it. A ticket with
      // tags A and B that is given B and C ends up with A, B and C.
      return set({
        tagIDs: union(
          ticket.tagIDs,
          added.map(({ ID }) => ID),
        ),
      });
    }
    case Action.RemoveTags:
      return set({ tagIDs: difference(ticket.tagIDs, parse(strings, params.tag_ids)) });
    case Action.AddFollowers: {
      const added = parse(strings, params.followers).map(findAgent).map(toPerson);
      // Somebody who follows the ticket already keeps the existing entry and isn't listed twice.
      return { changes: { followers: unionBy(ticket.followers, added, ({ ID }) => ID) } };
    }
    case Action.RemoveFollowers:
      return {
        changes: { followers: ticket.followers.filter(({ ID }) => !parse(strings, params.followers).includes(ID)) },
      };
    case Action.MoveTicketToSpam:
      return { changes: { silo: TicketSilo.Spam } };
    case Action.SummarizeTicket:
      return {
        event: { ...createEventFields(origin), type: "summary", summary: { text: summarize(workspace, ticket) } },
      };
    case Action.SendMessage:
    case Action.SendFollowUp:
      // The origin is spread last so that the message also carries the source with the execution's
      // ID.
      return {
        message: { ...createMessageEvent(origin.author, { text: parse(z.string(), params.message) }), ...origin },
      };
    default:
      throw invalid(`${task.name} can't run on a ticket`);
  }
}

/** Who gets a ticket once a step needs one, and what it is about. */
export interface SkillCustomer {
  customer: Pick<Customer, "id" | "name" | "email">;
  text: string;
}

/** Puts the customer's data in the place of references such as `${trigger.email}`. */
const fillIn = (text: string, { name = "", email = "" }: SkillCustomer["customer"]): string =>
  text.replace(/\$\{trigger\.(name|email)\}/g, (_, field) => (field === "name" ? name || email : email));

/**
 * Opens a ticket in the default team, without an agent, and puts the first message in as a private
 * note. Without parameters the subject is made of the skill's name and the customer: "Hand over"
 * for Ines gives "Hand over: Ines", or her address if the name is empty.
 */
function openTicket(
  backend: Backend,
  { name: skillName }: Workflow,
  { customer, text }: SkillCustomer,
  { author, source }: Origin,
  params: Record<string, unknown> = {},
): StoredTicket {
  const { id, name, email } = customer;
  if (!email) throw conflict("The customer has no email address");
  // Just a string counts as given, even an empty one. References are filled in for the fallback
  // text too.
  const write = (given: unknown, otherwise: string) => fillIn(typeof given === "string" ? given : otherwise, customer);
  // A scheduled run has no text about its customer, so its note falls back to the skill's name.
  const note = createMessageEvent(author, { text: write(params.message, text || skillName), isPrivate: true });
  return addTicket(
    backend,
    createTicket({
      subject: write(params.subject, `${skillName}: ${name || email}`),
      requester: { email, name },
      source: { detailedSource: "workflows", customerID: id || undefined },
      assignment: { team: { ID: backend.workspace.helpDesk.license.defaultTeamID }, agent: null },
      events: [{ ...note, source }],
    }),
  );
}

const toSkillCustomer = ({ requester, source, subject }: StoredTicket): SkillCustomer => ({
  customer: { ...requester, id: source.customerID ?? "" },
  text: subject,
});

/** Runs a skill on a ticket, or on one that it opens for a customer. */
export function runTicketSkill(
  backend: Backend,
  workflow: Workflow,
  subject: StoredTicket | SkillCustomer,
  author: Origin["author"],
): string {
  // A ticket has its ID at the top level, while a SkillCustomer has just a customer and a text.
  const isTicket = "ID" in subject;
  const about = isTicket ? toSkillCustomer(subject) : subject;
  const getOrigin = (executionID: string): Origin => ({ author, source: { workflows: { executionID } } });
  let ticketId = isTicket ? subject.ID : undefined;
  return runSkill(backend, workflow, isTicket ? subject.subject : about.customer.name || "A customer", {
    runTask(task, executionId) {
      const origin = getOrigin(executionId);
      const isOpening = task.name === Action.CreateTicket;
      // A step that creates a ticket does so even if the run has one. Any other step opens a
      // ticket just when there is none, and then goes on to work on it.
      if (isOpening || !ticketId) {
        const opened = openTicket(
          backend,
          workflow,
          about,
          origin,
          isOpening ? task.inputParameters?.params : undefined,
        );
        // The first ticket stays the run's subject. If a skill runs on ticket A and a step creates
        // ticket B, the steps after it still change A.
        ticketId ??= opened.ID;
      }
      if (isOpening) return;
      const ticket = findTicket(backend, ticketId);
      // toUpdate is evaluated before updateTicket is called, so a step that throws there doesn't
      // get as far as the update.
      updateTicket(backend, ticket, { ...origin, ...toUpdate(backend, ticket, task, origin) });
    },
    onCompleted(executionId) {
      // A run for a customer may consist of external tasks alone, and then there is no ticket to
      // note it on.
      if (!ticketId) return;
      const origin = getOrigin(executionId);
      const ran = { workflowID: workflow.id, workflowName: workflow.name };
      const event: TicketEvent = { ...createEventFields(origin), type: "skillRun", workflow: ran };
      updateTicket(backend, findTicket(backend, ticketId), { ...origin, event });
    },
  });
}
