/*
 * Supplies the chatting form that `NewTeamModal` shows before its confirmation. The picked ids go
 * through `createNewAgentPriorities`, which makes the record that the group is created with, and
 * then on to analytics and `onCreated`.
 */
import { useState } from "react";
import { z } from "zod";
import { MultiPickerField, TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { useAiAgentBotIds } from "@/services/ai-agents/agents/use-ai-agent-bot-ids";
import { track } from "@/services/analytics/analytics.instance";
import { useCreateGroup } from "@/services/configuration/groups/groups.create";
import { useSuspenseGroups } from "@/services/configuration/groups/groups.list";
import { getFailureAdvice } from "../chatting/get-failure-advice";
import { useAddToTeamOptions } from "../chatting/use-chatting-members";
import { TEAM_NAME_PROPS } from "../edit/TeamEditPage";
import { MEMBER_PICKER_PROPS } from "../team-member";
import { teamName } from "../team-schemas";
import { NEW_TEAM_MODAL_PROPS, type NewTeamFormProps, NewTeamModal } from "./NewTeamModal";

function NewChattingTeamForm({ onCreated, onClose }: NewTeamFormProps) {
  const { options, createNewAgentPriorities } = useAddToTeamOptions();
  const aiAgentBotIds = useAiAgentBotIds();
  // `useState` ignores its argument after the first render, so the name is checked by a schema
  // built from the teams that were there when the form opened, even if a refetch brings in the one
  // just created.
  const [existingTeams] = useState(useSuspenseGroups());
  const schema = z.object({
    name: teamName(existingTeams),
    teammates: z.array(z.string()).min(1, "Select at least one teammate."),
  });
  const form = useSchemaForm({ schema, saved: { name: "", teammates: [] } });
  const createGroup = useCreateGroup();

  // `mutateAsync` rejects when the request fails, so nothing is tracked or confirmed then, and the
  // rejection reaches `FormModal` through the returned promise.
  async function create({ name, teammates }: z.output<typeof schema>): Promise<void> {
    await createGroup.mutateAsync({ name, agent_priorities: createNewAgentPriorities(teammates) });
    // Bots count towards the size: two teammates and one AI agent give a `team_size` of 3 and
    // `ai_agent: true`.
    track().teamCreated({
      team_type: "chatting",
      team_size: teammates.length,
      ai_agent: teammates.some((id) => aiAgentBotIds.includes(id)),
    });
    // Comes last because `NewTeamModal` answers it by replacing this form with the confirmation.
    onCreated({ name, teammatesCount: teammates.length });
  }

  return (
    <FormModal
      {...NEW_TEAM_MODAL_PROPS}
      form={form}
      title="New chatting team"
      logMessage="Failed to create team:"
      errorMessage={(error) => `Couldn't create. ${getFailureAdvice(error)}`}
      onSubmit={create}
      onClose={onClose}
    >
      <TextField {...TEAM_NAME_PROPS} control={form.control} name="name" />
      <MultiPickerField
        {...MEMBER_PICKER_PROPS}
        control={form.control}
        name="teammates"
        options={options}
        maxListHeight={210}
      />
    </FormModal>
  );
}

export function NewChattingTeamModal({ onClose }: { onClose: () => void }) {
  return <NewTeamModal form={NewChattingTeamForm} onClose={onClose} />;
}
