/*
 * Holds the default ticket skills and turns them into active workflows on demand. A request for
 * one of them starts the creation of all, but waits only for its own. Calls for the same key share
 * a single creation, and a store at module level remembers how far each has come, so that a retry
 * after a failure takes up the remaining steps.
 */
import { create } from "zustand";
import { unwrap } from "@/foundation/http/api-client";
import { createAttempts } from "@/foundation/http/create-once";
import { TicketPriority, TicketStatus } from "@/services/fernholt/fernholt-api.types";
import { ticketTagsClient } from "@/services/fernholt/tags/tags.instance";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { TICKET_SKILL_TRIGGER, toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { workflowQuery } from "@/services/workflows/workflows.get";
import { createWorkflow, toggleWorkflowActivation } from "@/services/workflows/workflows.update";
import { DEFAULT_TEMPLATE_SOURCE, type WorkflowTask } from "@/services/workflows/workflows-api.types";

export interface DefaultSkill {
  key: string;
  name: string;
  tasks: WorkflowTask[];
}

export interface CreatedSkill {
  id: string;
  workflowRevision: number;
}

const FEEDBACK_TAG = "feedback";

/** Offered to a workspace without ticket skills, and created when the first of them is run. */
export const DEFAULT_SKILLS: DefaultSkill[] = [
  {
    key: "escalate",
    name: "Escalate ticket",
    tasks: toSkillTasks([Action.SetTicketPriority, { priority: TicketPriority.Urgent }], [Action.SummarizeTicket]),
  },
  {
    key: "solve",
    name: "Summarize and solve",
    tasks: toSkillTasks([Action.SummarizeTicket], [Action.SetTicketStatus, { status: TicketStatus.Solved }]),
  },
  {
    key: "feedback",
    name: "File as feedback",
    // The tag's name stands in for its ID until the skill is created.
    tasks: toSkillTasks(
      [Action.AddTags, { tag_ids: [{ name: FEEDBACK_TAG }] }],
      [Action.SetTicketPriority, { priority: TicketPriority.Low }],
    ),
  },
];

/** What this page has created, by default key. An ID without an entry in `created` still awaits its activation. */
export const useCreatedDefaultSkills = create<{
  createdIds: Record<string, string>;
  created: Record<string, CreatedSkill>;
}>(() => ({
  createdIds: {},
  created: {},
}));

/**
 * Creations under way, by default key. An entry goes when its creation settles, failed or not, so
 * a failed one can be tried again.
 */
const pending = new Map<string, Promise<CreatedSkill>>();
const getAttempt = createAttempts();

async function ensureFeedbackTagId(): Promise<string> {
  // The tag's name is compared in lower case, so an existing "Feedback" is reused. IDs whose
  // record can't be read are passed over.
  const existing = (await ticketTags.list.fetch()).find(
    (id) => ticketTags.record.read(id)?.name.toLowerCase() === FEEDBACK_TAG,
  );
  if (existing) return existing;
  const tag = await unwrap(ticketTagsClient().create({ name: FEEDBACK_TAG }));
  await ticketTags.add(tag);
  return tag.ID;
}

/**
 * Puts the real tag ID in place of the placeholder name; other tasks pass unchanged. The whole
 * input of an add-tags task is replaced, so a default skill that adds a different tag would get
 * the feedback tag instead.
 */
const withTagId = async (task: WorkflowTask): Promise<WorkflowTask> =>
  task.name === Action.AddTags
    ? { ...task, inputParameters: { params: { tag_ids: [await ensureFeedbackTagId()] } } }
    : task;

async function createSkill({ key, name, tasks }: DefaultSkill): Promise<CreatedSkill> {
  const registry = useCreatedDefaultSkills;
  let id = registry.getState().createdIds[key];
  // An ID is already there when an earlier attempt created the workflow but failed afterwards.
  // Creating again would leave a duplicate.
  if (!id) {
    const definition = { tasks: await Promise.all(tasks.map(withTagId)) };
    const fields = { name, definition, trigger: TICKET_SKILL_TRIGGER, source: { type: DEFAULT_TEMPLATE_SOURCE } };
    id = (await createWorkflow(fields, { awaitInvalidation: false, attempt: getAttempt(key) })).id;
    // Stored before the activation: if a step below throws, the next call finds the ID and repeats
    // only those steps.
    registry.setState({ createdIds: { ...registry.getState().createdIds, [key]: id } });
  }
  await toggleWorkflowActivation({ id, active: true }, { awaitInvalidation: false });
  const { revision } = await workflowQuery.fetch(id);
  // Compared with undefined, so a revision of 0 is accepted.
  if (revision === undefined) throw new Error(`Created skill ${id} has no revision`);
  const skill = { id, workflowRevision: revision };
  registry.setState(({ created }) => ({ created: { ...created, [key]: skill } }));
  return skill;
}

async function ensureSkill(skill: DefaultSkill): Promise<CreatedSkill> {
  // Nothing is awaited between this lookup and `pending.set`, so two calls in a row can't both
  // start a creation.
  const known = useCreatedDefaultSkills.getState().created[skill.key] ?? pending.get(skill.key);
  if (known) return known;
  const creation = createSkill(skill).finally(() => pending.delete(skill.key));
  pending.set(skill.key, creation);
  return creation;
}

/** Creates all default skills, since none is offered once one exists. Only the requested one's failure counts. */
export async function createDefaultSkills(key: string): Promise<CreatedSkill> {
  const requested = DEFAULT_SKILLS.find((skill) => skill.key === key);
  if (!requested) throw new Error(`Unknown default skill ${key}`);
  // This covers the requested skill too, and the call below then joins the creation already under
  // way. `allSettled` doesn't reject, so a failure of another skill stays silent.
  void Promise.allSettled(DEFAULT_SKILLS.map(ensureSkill));
  return ensureSkill(requested);
}
