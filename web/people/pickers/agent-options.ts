import { countBy } from "es-toolkit";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";

export const UNASSIGNED_KEY = "unassigned";
export const UNASSIGNED_LABEL = "Unassigned";

export type PickableAgent = Pick<FernholtAgent, "ID"> & Partial<Pick<FernholtAgent, "name" | "email" | "avatar">>;

export const getAgentDisplayName = ({ name, email }: PickableAgent): string => name || email || "Unknown teammate";

/** Viewers can read tickets but can't be given any. */
export const hasAssignableRole = ({ roles }: Pick<FernholtAgent, "roles">): boolean =>
  roles.includes(FernholtAgentRole.Agent) || roles.includes(FernholtAgentRole.Admin);

/** Whether to offer the agent for a ticket: not before they can work, and not afterwards. */
export const isAssignableAgent = ({ status = "active", roles }: Pick<FernholtAgent, "status" | "roles">): boolean =>
  status === "active" && hasAssignableRole({ roles });

export const toAgentId = (optionKey: string): string | null => (optionKey === UNASSIGNED_KEY ? null : optionKey);

const unassignedOption: PickerOption = {
  key: UNASSIGNED_KEY,
  name: UNASSIGNED_LABEL,
  avatar: { type: "image", customFallbackIcon: UserUnassign },
};

/**
 * "Unassigned" if asked for, then the current agent, then the others by name. People of the same name are told apart by
 * their e-mail addresses.
 */
export function buildAgentOptions(
  agents: readonly PickableAgent[],
  currentAgentId: string | undefined,
  { includeUnassigned = false } = {},
): PickerOption[] {
  const nameCounts = countBy(agents, getAgentDisplayName);
  const options = agents
    .map((agent): PickerOption => {
      const name = getAgentDisplayName(agent);
      return {
        key: agent.ID,
        name: agent.ID === currentAgentId ? `${name} (You)` : name,
        secondaryText: (nameCounts[name] ?? 0) > 1 ? agent.email : undefined,
        avatar: { type: agent.avatar ? "image" : "text", src: agent.avatar, text: name },
      };
    })
    .sort(
      (a, b) => Number(b.key === currentAgentId) - Number(a.key === currentAgentId) || a.name.localeCompare(b.name),
    );
  return includeUnassigned ? [unassignedOption, ...options] : options;
}
