import { orderBy } from "es-toolkit/compat";
import { z } from "zod";
import { WorkflowSortField } from "@/services/workflows/workflows.keys";
import {
  type ChatSkillsSummary,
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
import { conflict, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { requireEditor, requireHelpDeskAdmin } from "../../services/fernholt";
import { ruxoApi } from "../../services/ruxo";
import { findOwnTicket, requireOpenForMessages } from "../help-desk/tickets/rights";
import { toAuthor } from "../help-desk/tickets/tickets";
import { runTicketSkill } from "./run-ticket-skill";
import { parseWorkflowFilter } from "./workflow-filter";
import { createWorkflow } from "./workflows.state";

const READ = "/workflow_platform/v1.0/workflows";
const WRITE = "/workflow_platform/workflows";

type Caller = HandlerContext & { account: { account_id: string } };

const findAgent = ({ workspace, account }: Caller) =>
  found(
    workspace.helpDesk.records.agents.find(({ ID }) => ID === account.account_id),
    "Agent",
  );
const requireAdmin = (caller: Caller) => requireHelpDeskAdmin({ agent: findAgent(caller) });
const findWorkflow = ({ workflows }: Workspace, id: string) =>
  found(
    workflows.find((workflow) => workflow.id === id),
    "Workflow",
  );
const listExecutions = (workspace: Workspace, id: string) =>
  workspace.workflowExecutions.filter(({ workflow_id }) => workflow_id === id);

const paging = z.object({
  page: z.coerce.number().int().min(1).default(1),
  size: z.coerce.number().int().min(1).max(100).default(20),
});

const toPage = <Item>(items: Item[], { page, size }: z.output<typeof paging>): WorkflowsPage<Item> => ({
  data: items.slice((page - 1) * size, page * size),
  pagination: { current_page: page, total_pages: Math.ceil(items.length / size), total: items.length },
});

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
    handle: ({ workspace, query }) =>
      toPage(
        orderBy(workspace.workflows.filter(parseWorkflowFilter(query.filter)), query.order_by, query.order),
        query,
      ),
  }),

  ruxoApi.get(`${READ}/summary`, {
    response: wire<WorkflowsSummary>(),
    handle({ workspace: { workflows } }) {
      const drafts = workflows.filter(({ draft }) => draft).length;
      return { published: workflows.length - drafts, drafts };
    },
  }),

  ruxoApi.get(`${READ}/ai_agent/skills/summary`, {
    response: wire<ChatSkillsSummary>(),
    handle({ workspace }) {
      const chat_skills: ChatSkillsSummary["chat_skills"] = {};
      for (const { trigger, active } of workspace.workflows) {
        if (!trigger.ai_agent_id) continue;
        const counts = chat_skills[trigger.ai_agent_id] ?? { total: 0, active: 0 };
        chat_skills[trigger.ai_agent_id] = { total: counts.total + 1, active: counts.active + Number(active) };
      }
      return { chat_skills };
    },
  }),

  ruxoApi.get(`${READ}/:id`, {
    response: wire<Workflow>(),
    handle: ({ workspace, params }) => findWorkflow(workspace, params.id),
  }),

  ruxoApi.get(`${READ}/:id/executions`, {
    query: paging,
    response: wire<WorkflowsPage<WorkflowExecution>>(),
    handle: ({ workspace, params, query }) => toPage(listExecutions(workspace, params.id).toReversed(), query),
  }),

  ruxoApi.get(`${READ}/:id/executions/:executionId`, {
    response: wire<WorkflowExecution>(),
    handle: ({ workspace, params }) =>
      found(
        listExecutions(workspace, params.id).find(({ id }) => id === params.executionId),
        "Execution",
      ),
  }),

  ruxoApi.post(WRITE, {
    authorize: requireAdmin,
    body: z.object({
      name: z.string().min(1),
      trigger: z.object({
        type: z.enum(WorkflowTriggerType),
        execution_scope: z.enum(WorkflowExecutionScope).optional(),
      }),
      source: z.object({ type: z.string() }),
      definition: z.object({ tasks: z.array(task) }),
    }),
    response: wire<Workflow>(),
    handle({ workspace, account, body }) {
      const workflow = createWorkflow(newId(), body, account.account_id, new Date().toISOString());
      workspace.workflows.push(workflow);
      return workflow;
    },
  }),

  ruxoApi.put(`${WRITE}/:id/activation`, {
    authorize: requireAdmin,
    body: z.object({ active: z.boolean() }),
    handle({ workspace, params, body }) {
      findWorkflow(workspace, params.id).active = body.active;
    },
  }),

  ruxoApi.delete(`${WRITE}/:id`, {
    authorize: requireAdmin,
    handle({ workspace, params }) {
      const deleted = findWorkflow(workspace, params.id);
      workspace.workflows = workspace.workflows.filter((workflow) => workflow !== deleted);
    },
  }),

  ruxoApi.post(`${WRITE}/:id/executions`, {
    authorize: (caller) => requireEditor({ agent: findAgent(caller) }),
    body: z.object({ input: z.object({ ticket_id: z.string() }) }),
    response: wire<{ execution_id: string }>(),
    handle(caller) {
      const { backend, workspace, params, body } = caller;
      const workflow = findWorkflow(workspace, params.id);
      if (!workflow.active) throw conflict("The workflow is not active");
      const agent = findAgent(caller);
      const ticket = findOwnTicket({ backend, agent }, body.input.ticket_id);
      requireOpenForMessages(ticket);
      return { execution_id: runTicketSkill(backend, workflow, ticket.ID, toAuthor(agent)) };
    },
  }),
];
