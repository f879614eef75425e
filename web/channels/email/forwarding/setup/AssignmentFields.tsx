/*
 * Lets the user choose which team, and optionally which teammate, gets the tickets of an address.
 * Both fields write into the form they are given, and the teammate choice depends on the team: the
 * list is narrowed to that team, and a choice that no longer fits is cleared. For the default
 * address only a locked team field is shown.
 */
import { useEffect } from "react";
import { useController, useWatch } from "react-hook-form";
import { PickerField } from "@/design-system/form/bound-fields";
import { AgentPicker } from "@/people/pickers/AgentPicker";
import { isAssignableAgent } from "@/people/pickers/agent-options";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { useSuspenseFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import styles from "./Setup.module.css";
import type { ForwardingSetupForm } from "./use-forwarding-setup-form";

/**
 * `isDefaultMailbox` locks the team and leaves out the teammate field altogether, so its clearing
 * effect doesn't run for the default address either.
 */
export function AssignmentFields({ form, isDefaultMailbox }: { form: ForwardingSetupForm; isDefaultMailbox: boolean }) {
  const teamOptions = ticketingTeams.useSuspenseAll().map(({ ID, name }) => ({ key: ID, name }));
  const teamField = (
    <PickerField
      control={form.control}
      name="teamID"
      labelText="Assign tickets to team"
      description={isDefaultMailbox ? "Tickets from the default address always go to your default team." : undefined}
      options={teamOptions}
      hideClearButton
      disabled={isDefaultMailbox}
    />
  );
  if (isDefaultMailbox) return teamField;
  return (
    <div className={styles.assignment}>
      {teamField}
      <TeammateField form={form} />
    </div>
  );
}

function TeammateField({ form: { control } }: { form: ForwardingSetupForm }) {
  // Subscribes to the team value, so picking another team renders this field again with that
  // team's agents.
  const teamId = useWatch({ control, name: "teamID" });
  const { value: agentId, onChange } = useController({ control, name: "agentID" }).field;
  const currentAgent = fernholtAgentQuery.useSuspenseQuery(ME).data;
  const agents = useSuspenseFernholtAgents().filter(
    (agent) => isAssignableAgent(agent) && agent.teamIDs.includes(teamId),
  );
  // No choice (`null`) fits every team. If agent A belongs only to team 1 and the user switches to
  // team 2, A is missing from `agents` and this turns true.
  const isOutsideTeam = agentId !== null && !agents.some(({ ID }) => ID === agentId);

  // Clears the form value itself, since hiding the agent from the list would still submit the old
  // ID. It also runs on opening, so a saved agent who has left the team is dropped then. Once the
  // value is `null` the condition is false and the effect settles.
  useEffect(() => {
    if (isOutsideTeam) onChange(null);
  }, [isOutsideTeam, onChange]);

  return (
    <AgentPicker
      labelText="Teammate"
      agents={agents}
      selectedAgentId={agentId}
      currentAgentId={currentAgent.ID}
      onChange={onChange}
    />
  );
}
