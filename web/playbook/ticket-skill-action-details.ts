/*
 * Turns the stored parameters of a ticket action into labelled values for display. The action's
 * name picks the parameters to read, and ids are resolved to names through the given records,
 * while statuses and priorities go through label tables. What can't be resolved may be an
 * expression, which is described by its origin. Tasks of another type, without params or with an
 * unlisted name give an empty list.
 */
import { isPlainObject } from "es-toolkit";
import { ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { type WorkflowTask, WorkflowTaskType } from "@/services/workflows/workflows-api.types";

type Records = Record<"teammate" | "team" | "tag", readonly { ID: string; name?: string }[]>;
type Field = [label: string, value: string | string[]];

/** A value that is only known during the run: a field of the ticket, or the result of an earlier step. */
function describeExpression(value: unknown, itemLabel: string): string | undefined {
  // Takes the word before the first dot: "${workflow.input.id}" gives "workflow", and
  // "${step_1.output.id}" gives "step_1".
  const source = typeof value === "string" ? /^\$\{(\w+)\./.exec(value)?.[1] : undefined;
  return source && `${itemLabel} from ${source === "workflow" ? "the selected ticket" : "an earlier action"}`;
}

/** What an action of a ticket skill has been set to, such as the tags that it adds. */
export function getTicketSkillActionDetails({ name, type, inputParameters }: WorkflowTask, records: Records): Field[] {
  const params = inputParameters?.params;
  if (type !== WorkflowTaskType.Simple || !params) return [];

  function nameOf(kind: keyof Records, value: unknown): string {
    const reference = isPlainObject(value) ? value : { ID: value };
    // The name in the records wins over the one saved with the reference, so a renamed tag shows
    // its current name and a missing one still shows its saved name.
    const known = records[kind].find(({ ID }) => ID === reference.ID)?.name ?? reference.name;
    return known ?? describeExpression(reference.ID, `The ${kind}`) ?? `Unknown ${kind}`;
  }
  // Accepts a list, a single value or nothing: flat() turns "a" into one entry and null into none.
  const namesOf = (kind: keyof Records, values: unknown) => [values ?? []].flat().map((value) => nameOf(kind, value));
  const labelOf = (labels: Record<string, string>, value: unknown) =>
    labels[String(value)] ?? describeExpression(value, "Value") ?? String(value ?? "");

  switch (name) {
    case Action.SetTicketStatus:
      return [["Status", labelOf(ticketStatusLabels, params.status)]];
    case Action.SetTicketPriority:
      return [["Priority", labelOf(ticketPriorityLabels, params.priority)]];
    case Action.SetAssignment: {
      const { team, agent } = isPlainObject(params.assignment)
        ? params.assignment
        : { team: undefined, agent: undefined };
      const fields: Field[] = team ? [["Team", nameOf("team", team)]] : [];
      // Undefined means that the action leaves the teammate out, so there is no row; null or
      // another empty value is shown as "Unassigned".
      return agent === undefined ? fields : [...fields, ["Teammate", agent ? nameOf("teammate", agent) : "Unassigned"]];
    }
    case Action.AddFollowers:
    case Action.RemoveFollowers:
      return [["Followers", namesOf("teammate", params.followers)]];
    case Action.AddTags:
    case Action.RemoveTags:
      return [["Tags", namesOf("tag", params.tag_ids)]];
    default:
      return [];
  }
}
