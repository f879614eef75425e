import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import {
  TICKET_SKILL_TRIGGER,
  type TicketSkillStep,
  toTicketSkillTasks,
} from "@/services/workflows/ticket-skill-definition";
import {
  type NewWorkflow,
  type Workflow,
  type WorkflowExecution,
  WorkflowTriggerType,
} from "@/services/workflows/workflows-api.types";
import { idFrom } from "../../core/ids";
import { type AreaState, daysAgo, type Workspace } from "../../core/workspace";
import { TeamId } from "../help-desk/sample-tickets/ids";

interface WorkflowsData {
  workflows: Workflow[];
  /** Oldest first. */
  workflowExecutions: (WorkflowExecution & { workflow_id: string })[];
}

declare module "../../core/workspace" {
  interface Workspace extends WorkflowsData {}
}

export const createWorkflow = (id: string, fields: NewWorkflow, ownerId: string, date: string): Workflow => ({
  ...fields,
  id,
  revision: 1,
  active: false,
  draft: false,
  created_at: date,
  updated_at: date,
  created_by: ownerId,
  executions: { completed: 0, failed: 0 },
});

function createSampleWorkflows({ accounts, helpDesk: { records } }: Workspace): Workflow[] {
  const tag = (...names: string[]): TicketSkillStep => [
    Action.AddTags,
    { tag_ids: records.tags.filter(({ name }) => names.includes(name)).map(({ ID }) => ID) },
  ];
  const agentId = (name: string) => records.agents.find((agent) => agent.name.startsWith(name))?.ID;
  function create(
    key: string,
    name: string,
    steps: TicketSkillStep[],
    trigger: Workflow["trigger"] = TICKET_SKILL_TRIGGER,
  ): Workflow {
    const fields = { name, trigger, source: { type: "builder" }, definition: { tasks: toTicketSkillTasks(...steps) } };
    return { ...createWorkflow(idFrom(key), fields, accounts[0]?.account_id ?? "", daysAgo(40)), active: true };
  }
  const ofFern = { type: WorkflowTriggerType.AiAgent, ai_agent_id: idFrom("AI agent Fern") };
  return [
    create("sample ticket skill", "Prepare a replacement", [
      [Action.SetAssignment, { assignment: { team: { ID: TeamId.Returns }, agent: { ID: agentId("Grace") } } }],
      tag("damaged", "delivery"),
    ]),
    create("workflow complaint", "Escalate a complaint", [
      [Action.SetTicketPriority, { priority: TicketPriority.Urgent }],
      tag("complaint"),
      [Action.AddFollowers, { followers: [agentId("Tom")] }],
      [Action.SummarizeTicket],
    ]),
    create("workflow refund", "Confirm a refund", [
      [Action.SendMessage, { message: "Your refund is on its way. It can take up to five working days to arrive." }],
      tag("refund"),
      [Action.SetTicketStatus, { status: TicketStatus.Solved }],
    ]),
    // Its team has been deleted, so its runs fail at the second step.
    create("workflow wholesale", "Hand over to wholesale", [
      tag("business"),
      [Action.SetAssignment, { assignment: { team: { ID: idFrom("deleted wholesale team") } } }],
      [Action.SetTicketStatus, { status: TicketStatus.OnHold }],
    ]),
    create("workflow return label", "Send a return label", [], { type: WorkflowTriggerType.Webhook }),
    create("skill Recommend plants", "Recommend plants", [], ofFern),
    create("skill Create voucher", "Create voucher", [], ofFern),
  ];
}

export const state: AreaState<WorkflowsData> = {
  createSample: () => ({ workflows: [], workflowExecutions: [] }),
  populate(workspace) {
    if (workspace.options.isNew) return;
    workspace.workflows = createSampleWorkflows(workspace);
    const [replacement] = workspace.workflows;
    if (!replacement) return;
    // The run that is in the history of Sofia Almeida's ticket.
    replacement.executions.completed = 1;
    workspace.workflowExecutions.push({
      id: idFrom("sample ticket skill run"),
      workflow_id: replacement.id,
      status: "succeeded",
      data: {
        tasks: replacement.definition.tasks.map((task) => ({
          referenceTaskName: task.taskReferenceName,
          status: "COMPLETED",
        })),
      },
    });
  },
};
