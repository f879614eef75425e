/*
 * Lists the settings of one workflow task as names with a text or a list of values. The pairs come
 * from a helper that receives the agents, teams and tags; a summary task gets a fixed sentence as
 * well.
 */
import { getTicketSkillActionDetails } from "@/playbook/ticket-skill-action-details";
import { useFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { FernholtActionKey as Action } from "@/services/workflows/fernholt-action-key";
import type { WorkflowTask } from "@/services/workflows/workflows-api.types";
import styles from "./TicketSkillDetails.module.css";

/** The settings of one action, below its label. */
export function TicketSkillActionDetails({ task, label }: { task: WorkflowTask; label: string }) {
  // The hooks are called ahead of the early return, so their order is the same on every render.
  const fields = getTicketSkillActionDetails(task, {
    teammate: useFernholtAgents(),
    team: ticketingTeams.useAll(),
    tag: ticketTags.useAll(),
  });
  const isSummary = task.name === Action.SummarizeTicket;
  if (!isSummary && fields.length === 0) return null;
  // Repeated list values are shown once, which also keeps the keys unique: "a", "a", "b" gives two
  // items.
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
