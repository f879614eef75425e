/*
 * Builds the workflows that the workspace starts with and the past runs that go with them.
 * createSampleWorkflows describes each workflow in short form and has its inner create function
 * add the defaults, the dates and the owner. createSampleRuns then works backwards from the
 * finished workflows: it makes as many runs as their counters say, so that the numbers and the
 * history agree. IDs are derived from the keys by idFrom, which lets workflows, drafts and linked
 * runs refer to each other without a lookup.
 */
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ChatActionKey as ChatAction } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { type Workflow, WorkflowInactivityReason, WorkflowTriggerType } from "@/services/workflows/workflows-api.types";
import { idFrom } from "../../core/ids";
import { daysAgo, type Workspace } from "../../core/workspace";
import { TeamId } from "../help-desk/sample-tickets/ids";
import type { SkillRun } from "./run-skill";

/** The runs that sample conversations link to, by workflow. */
const LINKED_RUNS: Record<string, string> = {
  [idFrom("sample ticket skill")]: idFrom("sample ticket skill run"),
  [idFrom("workflow return label")]: idFrom("sample chat skill run"),
};

/**
 * Whatever is given here besides the steps, owner, age and runs goes into the workflow as it is
 * and takes the place of a default.
 */
interface Sample extends Partial<Omit<Workflow, "definition">> {
  name: string;
  steps: Parameters<typeof toSkillTasks>;
  /** Of the owner. */
  owner?: string;
  /**
   * In days: creation lies this far back, and the last update half as far.
   */
  age: number;
  /**
   * A workflow without this has never run, and no runs are created for it.
   */
  runs?: [completed: number, failed: number];
}

export function createSampleWorkflows({ accounts, helpDesk: { records } }: Workspace): Workflow[] {
  // Tags are chosen by name because their IDs belong to the help desk's records. A name that no
  // tag has is left out without an error, so the step may end up with fewer tags than names.
  const tag = (...names: string[]): Sample["steps"][number] => [
    Action.AddTags,
    { tag_ids: records.tags.filter(({ name }) => names.includes(name)).map(({ ID }) => ID) },
  ];
  // A first name is enough, as the full name just has to start with it. The result is undefined
  // when nobody fits.
  const agentId = (name: string) => records.agents.find((agent) => agent.name.startsWith(name))?.ID;
  // Shared by the skills that an AI agent runs during its chats, in place of the default ticket
  // trigger.
  const ofFern = { type: WorkflowTriggerType.AiAgent, ai_agent_id: idFrom("AI agent Fern") };

  // The key decides the workflow's ID, so it must be unique, and LINKED_RUNS and
  // related_workflow_id have to use the same text. An age of 40 means created 40 days ago and
  // updated 20 days ago. If no account's name starts with the owner, created_by gets an ID made
  // from that name, which is how a workflow can belong to somebody who left. The given fields are
  // spread last so that they win over the defaults.
  function create(key: string, { steps, owner = "Nora", age, runs = [0, 0], ...fields }: Sample): Workflow {
    return {
      id: idFrom(key),
      revision: 1,
      active: true,
      draft: false,
      trigger: TICKET_SKILL_TRIGGER,
      source: { type: "builder" },
      created_at: daysAgo(age),
      updated_at: daysAgo(age / 2),
      created_by: accounts.find(({ name }) => name.startsWith(owner))?.account_id ?? idFrom(`account ${owner}`),
      executions: { completed: runs[0], failed: runs[1] },
      definition: { tasks: toSkillTasks(...steps) },
      ...fields,
    };
  }

  // Used by the published complaint workflow and by the draft that edits it. The draft puts a
  // message in front, so a change to these steps shows up in both.
  const escalation: Sample["steps"] = [
    [Action.SetTicketPriority, { priority: TicketPriority.Urgent }],
    tag("complaint"),
    [Action.AddFollowers, { followers: [agentId("Tom")] }],
    [Action.SummarizeTicket],
  ];
  // The two workflows in LINKED_RUNS must keep exactly one run each, because the linked ID is
  // given to every run of its workflow and a second run would repeat it. The published complaint
  // workflow and its draft name each other as related, so their keys have to change together.
  return [
    create("sample ticket skill", {
      name: "Prepare a replacement",
      age: 40,
      runs: [1, 0],
      steps: [[Action.SetAssignment, { assignment: { team: { ID: TeamId.Returns } } }], tag("damaged", "delivery")],
    }),
    create("workflow complaint", {
      name: "Escalate a complaint",
      age: 38,
      runs: [14, 0],
      steps: escalation,
      related_workflow_id: idFrom("edit of workflow complaint"),
    }),
    create("edit of workflow complaint", {
      name: "Escalate a complaint",
      age: 2,
      draft: true,
      active: false,
      related_workflow_id: idFrom("workflow complaint"),
      steps: [
        [Action.SendMessage, { message: "I'm sorry about this. Our team lead will call you today." }],
        ...escalation,
      ],
    }),
    create("workflow refund", {
      name: "Confirm a refund",
      age: 31,
      runs: [27, 0],
      owner: "Tom",
      steps: [
        [Action.SendMessage, { message: "Your refund is on its way. It can take up to five working days to arrive." }],
        tag("refund"),
        [Action.SetTicketStatus, { status: TicketStatus.Solved }],
      ],
    }),
    // Its team is unknown, so its runs fail at the second step.
    create("workflow wholesale", {
      name: "Hand over to wholesale",
      age: 30,
      runs: [0, 3],
      steps: [
        tag("business"),
        [Action.SetAssignment, { assignment: { team: { ID: idFrom("deleted wholesale team") } } }],
        [Action.SetTicketStatus, { status: TicketStatus.OnHold }],
      ],
    }),
    create("workflow late parcel", {
      name: "Apologize for a late parcel",
      age: 1,
      draft: true,
      active: false,
      steps: [
        [Action.SendMessage, { message: "I'm sorry that your parcel is late. I've asked the carrier where it is." }],
        tag("delivery"),
      ],
    }),
    create("workflow return label", {
      name: "Send a return label",
      description: "When the shop approves a return",
      age: 40,
      runs: [1, 0],
      trigger: { type: WorkflowTriggerType.Webhook },
      steps: [[ChatAction.SendMessage, { message: "Your return label is on its way." }]],
    }),
    create("workflow unpaid orders", {
      name: "Remind of unpaid orders",
      description: "Every morning at nine",
      age: 22,
      runs: [9, 1],
      active: false,
      inactivity_reason: WorkflowInactivityReason.MissingCredentials,
      trigger: { type: WorkflowTriggerType.Recurring },
      steps: [
        [Action.SendFollowUp, { message: "Your plants are still waiting for you. You can pay by card or invoice." }],
      ],
    }),
    create("workflow stock check", {
      name: "Open a ticket for the stock check",
      description: "On the first day of each month",
      age: 200,
      runs: [6, 0],
      active: false,
      owner: "Somebody who left",
      inactivity_reason: WorkflowInactivityReason.OwnerRemoved,
      trigger: { type: WorkflowTriggerType.Recurring },
      steps: [[Action.CreateTicket, { subject: "Monthly stock check" }]],
    }),
    create("skill Recommend plants", {
      name: "Recommend plants",
      description: "When a customer wants advice on which plants to choose",
      age: 36,
      runs: [18, 0],
      trigger: ofFern,
      steps: [
        [
          ChatAction.SendMessage,
          { message: "A pilea or a pothos forgives almost everything. How much light does the place get?" },
        ],
      ],
    }),
    create("skill Create voucher", {
      name: "Create voucher",
      description: "When a customer asks for a discount or a voucher",
      age: 35,
      runs: [11, 1],
      trigger: ofFern,
      steps: [
        [ChatAction.AddTag, { tag: "discount" }],
        [ChatAction.SendMessage, { message: "Here is a voucher for your next order: BLOOM10 takes 10% off." }],
      ],
    }),
    create("skill Gift wrapping", {
      name: "Offer gift wrapping",
      description: "When somebody buys a present",
      age: 12,
      active: false,
      owner: "Tom",
      trigger: ofFern,
      steps: [[ChatAction.SendMessage, { message: "Shall we wrap it for you? That's free until Christmas." }]],
    }),
  ];
}

/**
 * Trigger types that aren't listed, such as recurring ones, get "By schedule" as the subject of
 * their runs.
 */
const SUBJECTS: Partial<Record<WorkflowTriggerType, string>> = {
  manual_only: "A ticket",
  ai_agent: "A chat",
  webhook: "A chat",
};

/** Creates the runs that the workflows count, oldest first. */
export function createSampleRuns(workflows: Workflow[]): SkillRun[] {
  return workflows.flatMap(({ id, trigger, created_at, executions: { completed, failed }, definition: { tasks } }) =>
    Array.from({ length: completed + failed }, (_, index): SkillRun => {
      // Failures come after the successes. With 9 completed and 1 failed, the runs 0 to 8 succeed
      // and run 9, the latest, fails.
      const hasFailed = index >= completed;
      // In milliseconds. The runs are spread evenly over this time: 3 runs in 30 days start 7.5,
      // 15 and 22.5 days after the creation. Dividing by one more than the number of runs keeps
      // the last of them in the past.
      const age = Date.now() - Date.parse(created_at);
      // A failed run stops at its second task, with the first one completed. If the workflow has a
      // single task, that one is the last reached and so the one that fails.
      const reached = hasFailed ? tasks.slice(0, 2) : tasks;
      // The index is part of the ID, which keeps the runs of one workflow apart.
      return {
        id: LINKED_RUNS[id] ?? idFrom(`run ${index} of ${id}`),
        workflow_id: id,
        status: hasFailed ? "failed" : "succeeded",
        started_at: new Date(Date.parse(created_at) + (age * (index + 1)) / (completed + failed + 1)).toISOString(),
        subject: SUBJECTS[trigger.type] ?? "By schedule",
        data: {
          tasks: reached.map(({ taskReferenceName }, position) => ({
            referenceTaskName: taskReferenceName,
            status: hasFailed && position === reached.length - 1 ? "FAILED" : "COMPLETED",
          })),
        },
      };
    }),
  );
}
