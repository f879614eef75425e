import { difference, union, unionBy } from "es-toolkit";
import { z } from "zod";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import type { Workflow, WorkflowExecution, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { later } from "../../core/later";
import { parse, strings } from "../../core/schemas";
import { found, invalid, ServiceError } from "../../core/service-error";
import type { StoredTicket } from "../help-desk/help-desk.types";
import { summarize } from "../help-desk/tickets/messages.endpoints";
import { ticketFields, toTicketChanges } from "../help-desk/tickets/ticket-changes";
import { createMessageEvent, findTicket, toPerson, updateTicket } from "../help-desk/tickets/tickets";

const STEP_DURATION = 500;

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

/** Runs the steps one after another in the background. A failed step ends the run; the earlier ones stay done. */
export function runTicketSkill(
  backend: Backend,
  workflow: Workflow,
  ticketId: string,
  author: Origin["author"],
): string {
  const execution: WorkflowExecution = { id: newId(), status: "pending", data: { tasks: [] } };
  const origin = { author, source: { workflows: { executionID: execution.id } } };
  backend.workspace.workflowExecutions.push(Object.assign(execution, { workflow_id: workflow.id }));

  function runStep(index: number): void {
    const task = workflow.definition.tasks[index];
    if (!task) {
      const ran = { workflowID: workflow.id, workflowName: workflow.name };
      const event: TicketEvent = { ...createEventFields(origin), type: "skillRun", workflow: ran };
      updateTicket(backend, findTicket(backend, ticketId), { ...origin, event });
      execution.status = "succeeded";
      workflow.executions.completed++;
      return;
    }
    const step: WorkflowExecution["data"]["tasks"][number] = {
      referenceTaskName: task.taskReferenceName,
      status: "IN_PROGRESS",
    };
    execution.data.tasks.push(step);
    later(backend, STEP_DURATION, () => {
      try {
        const ticket = findTicket(backend, ticketId);
        updateTicket(backend, ticket, { ...origin, ...toUpdate(backend, ticket, task, origin) });
        step.status = "COMPLETED";
        runStep(index + 1);
      } catch (error) {
        if (!(error instanceof ServiceError)) console.error(error);
        step.status = "FAILED";
        execution.status = "failed";
        workflow.executions.failed++;
      }
    });
  }
  runStep(0);
  return execution.id;
}
