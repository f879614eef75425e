import { WorkflowTriggerKey } from "./catalogue-keys";
import { FernholtActionKey } from "./fernholt-action-key";
import { toSkillTasks } from "./ticket-skill-definition";
import { type NewWorkflow, WorkflowTriggerType } from "./workflows-api.types";

/* The platform fills these in when the skill runs. */
const NAME = `\${trigger.name}`;
const EMAIL = `\${trigger.email}`;

/** Creates a ticket for each lead that becomes qualified. */
export const QUALIFIED_LEAD_SKILL: NewWorkflow = {
  name: "Create a ticket for qualified leads",
  trigger: { type: WorkflowTriggerType.Webhook, item_key: WorkflowTriggerKey.LeadQualified },
  source: { type: "builder" },
  definition: {
    tasks: toSkillTasks([
      FernholtActionKey.CreateTicket,
      { subject: `New qualified lead: ${NAME}`, message: `${NAME} (${EMAIL}) became a qualified lead.` },
    ]),
  },
};
