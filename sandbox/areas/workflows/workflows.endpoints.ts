/*
 * Declares the HTTP endpoints that list, summarise, change, delete and run skills, which are
 * stored as workflows in the workspace. Reads look things up in the workspace's lists and shape
 * the answer. Changes go through `findOwnWorkflow`, which settles existence and rights before a
 * handler touches anything. A draft with a `related_workflow_id` is the pending edit of another
 * skill, so the summaries skip it and deletion treats it apart. Running a skill follows its own
 * rules, based on the caller's agent record and the ticket, not on ownership.
 */
import { orderBy } from "es-toolkit/compat";
import { z } from "zod";
import { AccountsScope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { WorkflowSortField } from "@/services/workflows/workflows.keys";
import {
  type ChatSkillsSummary,
  DEFAULT_TEMPLATE_SOURCE,
  type Workflow,
  type WorkflowExecution,
  WorkflowExecutionScope,
  type WorkflowsPage,
  type WorkflowsSummary,
  WorkflowTaskType,
  WorkflowTriggerType,
} from "@/services/workflows/workflows-api.types";
import { type HandlerContext, wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { nonBlank } from "../../core/schemas";
import { conflict, forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { getScopes } from "../../services/accounts";
import { canEdit, requireEditor } from "../../services/fernholt";
import { ruxoApi } from "../../services/ruxo";
import { findOwnTicket, requireOpenForMessages } from "../help-desk/tickets/rights";
import { toAuthor } from "../help-desk/tickets/tickets";
import { requireAiAgentsManager } from "../knowledge/sources";
import { saveSkill } from "../skill-builder/save-skill";
import { getStepDetails, type StepDetail } from "../skill-builder/step-questions";
import { publishWorkflow, saveWorkflow } from "./publish-workflow";
import { runTicketSkill } from "./run-ticket-skill";
import { parseWorkflowFilter } from "./workflow-filter";
import { createWorkflow } from "./workflows.state";

/**
 * Reads and changes use different base paths, so a GET and a PUT for the same skill do not share a
 * URL.
 */
const READ = "/workflow_platform/v1.0/workflows";
const WRITE = "/workflow_platform/workflows";

type Caller = HandlerContext & { account: Account };

/**
 * An agent's ID equals the account id, which is how a signed-in account leads to its help desk
 * record. Endpoints that need an agent fail here if the account has none.
 */
const findAgent = ({ workspace, account }: Caller) =>
  found(
    workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id),
    "Agent",
  );
const findWorkflow = ({ workflows }: Workspace, id: string) =>
  found(
    workflows.find((workflow) => workflow.id === id),
    "Skill",
  );

/**
 * Either the creator or an account with the scope to manage AI agents may change a skill. The
 * rights endpoint uses this same test, so what it reports agrees with what `findOwnWorkflow`
 * allows.
 */
const canChangeWorkflow = ({ created_by }: Workflow, account: Account): boolean =>
  created_by === account.account_id || getScopes(account).includes(AccountsScope.ManageAiAgents);

/** Returns the workflow that the caller wants to change. */
function findOwnWorkflow({ workspace, account, params }: Caller & { params: { id: string } }) {
  // An unknown id fails here, before rights are looked at.
  const workflow = findWorkflow(workspace, params.id);
  if (canChangeWorkflow(workflow, account)) return workflow;
  throw forbidden("Only the skill's owner and admins may change it");
}
/**
 * An unknown workflow id gives an empty list here, not an error, and the order of the stored
 * executions is kept.
 */
const listExecutions = (workspace: Workspace, id: string) =>
  workspace.workflowExecutions.filter(({ workflow_id }) => workflow_id === id);

/**
 * Query values arrive as text, hence the coercion. A missing value takes its default, while
 * `page=0` or `size=101` is rejected.
 */
const paging = z.object({
  page: z.coerce.number().int().min(1).default(1),
  size: z.coerce.number().int().min(1).max(100).default(20),
});

/**
 * Pages count from 1. With 45 items, page 3 of size 20 slices from 40 to 60 and returns the last
 * 5, with `total_pages` 3. A page beyond the end has empty data, and an empty list has 0 pages.
 */
const toPage = <Item>(items: Item[], { page, size }: z.output<typeof paging>): WorkflowsPage<Item> => ({
  data: items.slice((page - 1) * size, page * size),
  pagination: { current_page: page, total_pages: Math.ceil(items.length / size), total: items.length },
});

/**
 * Zod drops the keys that are not listed, so of a task's `inputParameters` only `params` gets
 * through.
 */
const task = z.object({
  name: z.string(),
  taskReferenceName: z.string(),
  type: z.enum(WorkflowTaskType),
  inputParameters: z.object({ params: z.record(z.string(), z.unknown()).optional() }).optional(),
});

export const endpoints = [
  ruxoApi.get(READ, {
    query: paging.extend({
      filter: z.string().default(""),
      order: z.enum(["asc", "desc"]).default("desc"),
      order_by: z.enum(WorkflowSortField).default(WorkflowSortField.CreatedAt),
    }),
    response: wire<WorkflowsPage<Workflow>>(),
    // Filtering comes before paging, so the totals count the matches and not the whole workspace.
    // Both `filter` and `orderBy` return new arrays, which leaves the stored order alone.
    handle: ({ workspace, query }) =>
      toPage(
        orderBy(workspace.workflows.filter(parseWorkflowFilter(query.filter)), query.order_by, query.order),
        query,
      ),
  }),

  ruxoApi.get(`${READ}/summary`, {
    response: wire<WorkflowsSummary>(),
    handle({ workspace: { workflows } }) {
      // Skills that come from the default templates are left out of both counts.
      const own = workflows.filter(({ source }) => source.type !== DEFAULT_TEMPLATE_SOURCE);
      // A published skill with a pending edit counts once as published and not as a draft. Only
      // drafts that belong to no other skill add to `drafts`.
      return {
        published: own.filter(({ draft }) => !draft).length,
        drafts: own.filter(({ draft, related_workflow_id }) => draft && !related_workflow_id).length,
      };
    },
  }),

  ruxoApi.get(`${READ}/ai_agent/skills/summary`, {
    response: wire<ChatSkillsSummary>(),
    handle({ workspace }) {
      const chat_skills: ChatSkillsSummary["chat_skills"] = {};
      for (const { trigger, active, draft, related_workflow_id } of workspace.workflows) {
        // Skills without an AI agent have no group to count in, and a pending edit would count its
        // skill twice.
        if (!trigger.ai_agent_id || (draft && related_workflow_id)) continue;
        const counts = chat_skills[trigger.ai_agent_id] ?? { total: 0, active: 0 };
        // `Number(active)` adds 1 or 0, so an agent with two skills, one of them active, ends at
        // total 2 and active 1.
        chat_skills[trigger.ai_agent_id] = { total: counts.total + 1, active: counts.active + Number(active) };
      }
      return { chat_skills };
    },
  }),

  ruxoApi.get(`${READ}/:id`, {
    response: wire<Workflow>(),
    handle: ({ workspace, params }) => findWorkflow(workspace, params.id),
  }),

  // For the skill creator.
  ruxoApi.get(`${READ}/:id/details`, {
    response: wire<StepDetail[]>(),
    handle: ({ workspace, params }) => getStepDetails(workspace, findWorkflow(workspace, params.id)),
  }),

  // For the skill creator, which offers only what the caller may do.
  ruxoApi.get(`${READ}/:id/rights`, {
    response: wire<{ can_change: boolean; can_run: boolean }>(),
    handle({ workspace, account, params }) {
      // Looked up without `findAgent`, because an account without an agent record should get
      // `can_run: false` here and not an error.
      const agent = workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id);
      return {
        can_change: canChangeWorkflow(findWorkflow(workspace, params.id), account),
        can_run: agent !== undefined && canEdit({ agent }),
      };
    },
  }),

  ruxoApi.get(`${READ}/:id/executions`, {
    query: paging,
    response: wire<WorkflowsPage<WorkflowExecution>>(),
    // Executions are stored oldest first, so the reversal puts the newest on page 1. `toReversed`
    // works on a copy.
    handle: ({ workspace, params, query }) => toPage(listExecutions(workspace, params.id).toReversed(), query),
  }),

  ruxoApi.get(`${READ}/:id/executions/:executionId`, {
    response: wire<WorkflowExecution>(),
    // The search covers this workflow's executions only, so the id of another skill's execution is
    // not found under this path.
    handle: ({ workspace, params }) =>
      found(
        listExecutions(workspace, params.id).find(({ id }) => id === params.executionId),
        "Execution",
      ),
  }),

  ruxoApi.post(WRITE, {
    body: z.union([
      z.object({ session_id: z.string(), draft: z.boolean() }),
      z.object({
        name: z.string().min(1),
        draft: z.boolean().default(false),
        trigger: z.object({
          type: z.enum(WorkflowTriggerType),
          execution_scope: z.enum(WorkflowExecutionScope).optional(),
          item_key: z.string().optional(),
        }),
        source: z.object({ type: z.string() }),
        definition: z.object({ tasks: z.array(task) }),
      }),
    ]),
    response: wire<Workflow>(),
    // The body has two shapes: one with a `session_id` saves what a skill builder session has
    // produced, the other carries the whole definition and is stored directly.
    handle({ workspace, account, body }) {
      // The skill builder starts no conversation about an AI agent's skill with anybody else.
      if ("session_id" in body) return saveSkill(workspace, body, account.account_id);
      // Checked before the workflow is created, so a refused request leaves nothing behind.
      if (body.trigger.type === WorkflowTriggerType.AiAgent) requireAiAgentsManager({ account });
      // Unless the body asks for a draft, the new skill counts as published, but it stays inactive
      // until the activation endpoint switches it on.
      const workflow = createWorkflow(newId(), body, account.account_id, new Date().toISOString());
      workspace.workflows.push(workflow);
      return workflow;
    },
  }),

  // Changes of a published skill are kept in a draft of their own until that is published.
  ruxoApi.put(`${WRITE}/:id`, {
    body: z.object({ name: nonBlank, description: z.string(), definition: z.object({ tasks: z.array(task) }) }),
    response: wire<Workflow>(),
    handle(caller) {
      const workflow = findOwnWorkflow(caller);
      return saveWorkflow(caller.workspace, workflow, caller.body);
    },
  }),

  ruxoApi.put(`${WRITE}/:id/publication`, {
    response: wire<Workflow>(),
    // `findOwnWorkflow` is evaluated as an argument, so an unknown id or a missing right stops the
    // request before anything is published.
    handle: (caller) => publishWorkflow(caller.workspace, findOwnWorkflow(caller)),
  }),

  ruxoApi.put(`${WRITE}/:id/activation`, {
    body: z.object({ active: z.boolean() }),
    handle(caller) {
      const workflow = findOwnWorkflow(caller);
      // Drafts can be neither switched on nor off.
      if (workflow.draft) throw conflict("Publish the skill first");
      // Only switching on is blocked by an inactivity reason; switching off still works.
      if (caller.body.active && workflow.inactivity_reason)
        throw conflict("The skill needs its owner's attention first");
      workflow.active = caller.body.active;
    },
  }),

  ruxoApi.delete(`${WRITE}/:id`, {
    handle(caller) {
      // `draft` decides below how far the deletion reaches: for a published skill, workflows
      // related to it go too, for a draft only the draft itself.
      const { id, draft } = findOwnWorkflow(caller);
      const { workspace } = caller;
      // A skill's pending edit goes with it; without its edit, the skill stays as it is.
      workspace.workflows = workspace.workflows.filter(
        (other) => other.id !== id && (draft || other.related_workflow_id !== id),
      );
      // Clears links to a deleted draft. If A pointed at its draft B and B is deleted, A stays and
      // its link becomes null, so it names no workflow that is gone.
      for (const other of workspace.workflows) if (other.related_workflow_id === id) other.related_workflow_id = null;
    },
  }),

  ruxoApi.post(`${WRITE}/:id/executions`, {
    // Runs before the body is read, so a caller without the right is refused whatever the body
    // holds.
    authorize: (caller) => requireEditor({ agent: findAgent(caller) }),
    body: z.object({ input: z.object({ ticket_id: z.string() }) }),
    response: wire<{ execution_id: string }>(),
    handle(caller) {
      const { backend, workspace, params, body } = caller;
      const workflow = findWorkflow(workspace, params.id);
      // This and the ticket checks below come before the run, so a refused request starts nothing.
      if (!workflow.active) throw conflict("The skill is not active");
      const agent = findAgent(caller);
      const ticket = findOwnTicket({ backend, agent }, body.input.ticket_id);
      requireOpenForMessages(ticket);
      // The calling agent is passed as the author, not the skill's owner.
      return { execution_id: runTicketSkill(backend, workflow, ticket, toAuthor(agent)) };
    },
  }),
];
