import { difference, union, unionBy } from "es-toolkit";
import { z } from "zod";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import type { Workflow, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { parse, strings } from "../../core/schemas";
import { found, invalid } from "../../core/service-error";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { summarize } from "../help-desk/tickets/messages.endpoints";
import { ticketFields, toTicketChanges } from "../help-desk/tickets/ticket-changes";
import { createMessageEvent, findTicket, toPerson, updateTicket } from "../help-desk/tickets/tickets";
import { runSkill } from "./run-skill";

type Origin = Pick<TicketEvent, "author" | "source">;

const createEventFields = (origin: Origin) => ({ ...origin, ID: newId(), date: new Date().toISOString() });

/** What a step does to the ticket. Throws when it can't be done. */
function toUpdate(
  { workspace }: Backend,
  ticket: StoredTicket,
  task: WorkflowTask,
  origin: Origin,
): Omit<Parameters<typeof updateTicket>[2], "author"> {
  const params = task.inputParameters?.params ?? {};
  const set = (fields: unknown) => ({ changes: toTicketChanges(workspace, parse(ticketFields, fields), ticket) });
  const findAgent = (id: string) =>
    found(
      workspace.helpDesk.records.agents.find(({ ID }) => ID === id),
      "Agent",
    );
  switch (task.name) {
    case Action.SetTicketStatus:
    case Action.SetTicketPriority:
    case Action.SetAssignment:
    case Action.SetCustomField:
    case Action.UpdateTicket:
      return set(params);
    case Action.AddTags:
      return set({ tagIDs: union(ticket.tagIDs, parse(strings, params.tag_ids)) });
    case Action.RemoveTags:
      return set({ tagIDs: difference(ticket.tagIDs, parse(strings, params.tag_ids)) });
    case Action.AddFollowers: {
      const added = parse(strings, params.followers).map(findAgent).map(toPerson);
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
      return {
        message: { ...createMessageEvent(origin.author, { text: parse(z.string(), params.message) }), ...origin },
      };
    default:
      throw invalid(`${task.name} can't run on a ticket`);
  }
}

export function runTicketSkill(
  backend: Backend,
  workflow: Workflow,
  { ID, subject }: StoredTicket,
  author: Origin["author"],
): string {
  const getOrigin = (executionID: string): Origin => ({ author, source: { workflows: { executionID } } });
  return runSkill(backend, workflow, subject, {
    runTask(task, executionId) {
      const ticket = findTicket(backend, ID);
      const origin = getOrigin(executionId);
      updateTicket(backend, ticket, { ...origin, ...toUpdate(backend, ticket, task, origin) });
    },
    onCompleted(executionId) {
      const origin = getOrigin(executionId);
      const ran = { workflowID: workflow.id, workflowName: workflow.name };
      const event: TicketEvent = { ...createEventFields(origin), type: "skillRun", workflow: ran };
      updateTicket(backend, findTicket(backend, ID), { ...origin, event });
    },
  });
}
