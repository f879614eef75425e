import { isPlainObject } from "es-toolkit";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { ticketPriorityLabels, ticketStatusLabels } from "@/services/fernholt/tickets/ticket-labels";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import { type WorkflowTask, WorkflowTaskType } from "@/services/workflows/workflows-api.types";
import styles from "./TicketSkillDetails.module.css";

type Records = Record<"teammate" | "team" | "tag", readonly { ID: string; name?: string }[]>;
type Field = [label: string, value: string | string[]];

/** A value that is only known during the run: a field of the ticket, or the result of an earlier step. */
function describeExpression(value: unknown, itemLabel: string): string | undefined {
  const source = typeof value === "string" ? /^\$\{(\w+)\./.exec(value)?.[1] : undefined;
  return source && `${itemLabel} from ${source === "workflow" ? "the selected ticket" : "an earlier action"}`;
}

function getTicketSkillActionDetails({ name, type, inputParameters }: WorkflowTask, records: Records): Field[] {
  const params = inputParameters?.params;
  if (type !== WorkflowTaskType.Simple || !params) return [];

  function nameOf(kind: keyof Records, value: unknown): string {
    const reference = isPlainObject(value) ? value : { ID: value };
    const known = records[kind].find(({ ID }) => ID === reference.ID)?.name ?? reference.name;
    return known ?? describeExpression(reference.ID, `The ${kind}`) ?? `Unknown ${kind}`;
  }
  const namesOf = (kind: keyof Records, values: unknown) => [values ?? []].flat().map((value) => nameOf(kind, value));
  const labelOf = (labels: Record<string, string>, value: unknown) =>
    labels[String(value)] ?? describeExpression(value, "Value") ?? String(value);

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

/** The settings of one action, below its label. */
export function TicketSkillActionDetails({ task, label }: { task: WorkflowTask; label: string }) {
  const fields = getTicketSkillActionDetails(task, {
    teammate: useFernholtAgents(),
    team: ticketingTeams.useAll(),
    tag: ticketTags.useAll(),
  });
  const isSummary = task.name === Action.SummarizeTicket;
  if (!isSummary && fields.length === 0) return null;
  return (
    <section aria-label={`${label} details`} className={styles.settings}>
      {isSummary && "Adds a summary that only your team can see."}
      {fields.map(([name, value]) => (
        <div key={name}>
          <b>{name}:</b>
          {typeof value === "string" ? (
            ` ${value}`
          ) : (
            <ul>
              {[...new Set(value)].map((item) => (
                <li key={item}>{item}</li>
              ))}
            </ul>
          )}
        </div>
      ))}
    </section>
  );
}
