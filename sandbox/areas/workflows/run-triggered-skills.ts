import { WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import type { Backend } from "../../core/backend";
import { toAuthor } from "../help-desk/tickets/tickets";
import { runTicketSkill } from "./run-ticket-skill";

/** Runs the skills that a new ticket starts, each on behalf of its owner. */
export function runTriggeredSkills(backend: Backend): void {
  backend.helpDeskEvents.on("ticketChanged", ({ ticket, isNew }) => {
    if (!isNew) return;
    const { workflows, helpDesk } = backend.workspace;
    for (const workflow of workflows) {
      if (!workflow.active || workflow.trigger.item_key !== WorkflowTriggerKey.TicketCreated) continue;
      const owner = helpDesk.records.agents.find(({ ID }) => ID === workflow.created_by);
      if (owner) runTicketSkill(backend, workflow, ticket, toAuthor(owner));
    }
  });
}
