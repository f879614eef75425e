/*
 * Edits all of a ticket's followers in one picker and saves only the difference. The form starts
 * with the IDs of the present followers, and the options come from the agents who can be assigned,
 * plus those who already follow. On submission the chosen IDs are compared with the opened ones,
 * and additions and removals go out in a single call.
 */
import { difference } from "es-toolkit";
import { z } from "zod";
import { MultiPickerField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { buildAgentOptions, isAssignableAgent } from "@/people/pickers/agent-options";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { saveFollowers } from "./save-followers";

const MOST_FOLLOWERS = 15;

/**
 * The limit is inclusive: 15 followers pass and 16 fail. The form validates on each change, so the
 * message appears while picking.
 */
const schema = z.object({
  followers: z.array(z.string()).max(MOST_FOLLOWERS, `You can add up to ${MOST_FOLLOWERS} ticket followers.`),
});

interface EditFollowersModalProps {
  ticket: Ticket;
  agents: readonly FernholtAgent[];
  currentAgentId: string;
  onClose: () => void;
}

export function EditFollowersModal({ ticket, agents, currentAgentId, onClose }: EditFollowersModalProps) {
  const current = ticket.followers.map(({ ID }) => ID);
  const form = useSchemaForm({ schema, saved: { followers: current }, mode: "onChange" });

  // A follower who has left or lost their role stays listed, so that they can be removed.
  const offered = agents.filter((agent) => isAssignableAgent(agent) || current.includes(agent.ID));
  // An option's key is the agent's ID, which is how the e-mail address is found again.
  const options = buildAgentOptions(offered, currentAgentId).map((option) => ({
    ...option,
    secondaryText: offered.find(({ ID }) => ID === option.key)?.email,
  }));

  // With a and b opened and b and c chosen, c is added and a removed. An ID in neither list isn't
  // sent, and b isn't either.
  async function save({ followers }: z.output<typeof schema>, opened: z.input<typeof schema>): Promise<void> {
    const addFollowers = difference(followers, opened.followers);
    const removeFollowers = difference(opened.followers, followers);
    // A changed order alone gives two empty differences, so no request is made.
    if (addFollowers.length + removeFollowers.length === 0) return;
    await saveFollowers(
      ticket.ID,
      { ...(addFollowers.length > 0 && { addFollowers }), ...(removeFollowers.length > 0 && { removeFollowers }) },
      "list",
    );
  }

  return (
    <FormModal
      form={form}
      title="Edit followers"
      data-testid="edit-followers-modal"
      submitLabel="Save changes"
      submitWhen="valid-and-changed"
      successMessage="Followers updated."
      errorMessage="Couldn't update followers."
      onSubmit={save}
      onClose={onClose}
    >
      <MultiPickerField
        control={form.control}
        name="followers"
        labelText="Select teammates"
        placeholder="Enter name or email"
        selectAllOptionText="Select all"
        searchMode="always"
        defaultOpen
        listFullWidth
        options={options}
      />
    </FormModal>
  );
}
