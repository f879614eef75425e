/*
 * Supplies the ticketing form for `NewTeamModal`: a name, optional teammates and how the team's
 * replies look to customers. On submit it works out which of the picked teammates take part in
 * auto-assignment, creates the team, tracks it and reports it through `onCreated`. That order
 * means a failed request stops the rest. A link in the form leads to the reply address settings
 * and closes the modal on the way.
 */
import { usePrefetchQuery } from "@tanstack/react-query";
import { useState } from "react";
import { z } from "zod";
import { DEFAULT_EMAIL_KEY, ReplyAddressRow, toReplyAddressID } from "@/channels/email/replying/ReplyAddressRow";
import { FieldDescription } from "@/design-system/field/FieldDescription";
import { MultiPickerField, TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { Heading } from "@/design-system/heading/Heading";
import { Link } from "@/design-system/link/Link";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { hasAssignableRole } from "@/people/pickers/agent-options";
import { useLinkProps } from "@/routing/use-link-props";
import { track } from "@/services/analytics/analytics.instance";
import { useSuspenseFernholtAgents } from "@/services/fernholt/agents/agents.list";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { useCreateTicketingTeam } from "@/services/fernholt/teams/teams.create";
import { TEAM_NAME_PROPS } from "../edit/TeamEditPage";
import { MEMBER_PICKER_PROPS, sortByName, toMemberOption } from "../team-member";
import { replyFields, teamName } from "../team-schemas";
import { toTeamMember, useTicketingTeams } from "../ticketing/use-ticketing-teams";
import { NEW_TEAM_MODAL_PROPS, type NewTeamFormProps, NewTeamModal } from "./NewTeamModal";

function NewTicketingTeamForm({ onCreated, onClose }: NewTeamFormProps) {
  // Starts before `useSuspenseFernholtAgents` can suspend the render, so that the addresses load
  // alongside the agents and not after them.
  usePrefetchQuery(replyAddresses.list.options);
  // Holds the teams of the first render for as long as the form is mounted, so a refetch that
  // includes the new team doesn't change the schema for its name.
  const [existingTeams] = useState(useTicketingTeams());
  // There is no minimum for `teammates`: a ticketing team may start empty, which the chatting form
  // doesn't allow.
  const schema = z.object({ name: teamName(existingTeams), teammates: z.array(z.string()), ...replyFields });
  const agents = useSuspenseFernholtAgents();
  const form = useSchemaForm({
    schema,
    saved: { name: "", teammates: [], replyName: "", replyAddressId: DEFAULT_EMAIL_KEY },
  });
  const createTeam = useCreateTicketingTeam();
  const { href, onClick: goToAddresses } = useLinkProps()(SettingsPaths.EMAIL_REPLY_ADDRESSES);

  async function create({ name, teammates, replyName, replyAddressId }: z.output<typeof schema>): Promise<void> {
    // Everybody picked becomes a member, but auto-assignment takes just those who pass
    // `hasAssignableRole`. If "a" and "b" are picked and "b" doesn't pass, `agentIDs` has both and
    // this list is `["a"]`. Its order is that of `agents`, not of picking.
    const autoassignmentAgentIDs = agents
      .filter((agent) => teammates.includes(agent.ID) && hasAssignableRole(agent))
      .map(({ ID }) => ID);
    await createTeam.mutateAsync({
      create: {
        name,
        agentIDs: teammates,
        autoassignmentAgentIDs,
        replyName,
        replyAddressID: toReplyAddressID(replyAddressId),
      },
    });
    track().teamCreated({ team_type: "ticketing", team_size: teammates.length, ai_agent: false });
    onCreated({ name, teammatesCount: teammates.length });
  }

  // The modal belongs to the section's layout, so it would stay over the page that the link opens.
  const manageLink = (
    <Link
      href={href}
      onMouseDown={(event) => event.preventDefault()}
      onClick={(event) => {
        // Has to run before the check below, which takes a prevented default as the sign that the
        // click was handled inside the app. A click left to the browser keeps the modal open with
        // what has been typed. The `preventDefault` on mouse down belongs to another event and
        // doesn't count here.
        goToAddresses(event);
        if (event.defaultPrevented) onClose();
      }}
    >
      Manage
    </Link>
  );
  return (
    <FormModal
      {...NEW_TEAM_MODAL_PROPS}
      form={form}
      title="New ticketing team"
      logMessage="Failed to create team:"
      errorMessage="Failed to create team"
      onSubmit={create}
      onClose={onClose}
    >
      <TextField {...TEAM_NAME_PROPS} control={form.control} name="name" />
      <MultiPickerField
        {...MEMBER_PICKER_PROPS}
        control={form.control}
        name="teammates"
        options={sortByName(agents.map(toTeamMember)).map(toMemberOption)}
        maxListHeight={250}
      />
      <div>
        <Heading as="h3" size="xs">
          Replying
        </Heading>
        <FieldDescription>What customers see when you reply to tickets from this team.</FieldDescription>
      </div>
      <ReplyAddressRow
        control={form.control}
        isCompact
        displayNamePlaceholder="e.g., Acme Billing"
        displayNameDescription={<span>{manageLink} reply addresses.</span>}
      />
    </FormModal>
  );
}

export function NewTicketingTeamModal({ onClose }: { onClose: () => void }) {
  return <NewTeamModal form={NewTicketingTeamForm} onClose={onClose} />;
}
