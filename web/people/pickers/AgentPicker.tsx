import { useMemo } from "react";
import { KeyPicker, type KeyPickerFieldProps } from "@/design-system/picker/KeyPicker";
import { buildAgentOptions, type PickableAgent, toAgentId, UNASSIGNED_KEY } from "./agent-options";

interface AgentPickerProps extends KeyPickerFieldProps {
  agents: readonly PickableAgent[];
  selectedAgentId: string | null | undefined;
  currentAgentId: string | undefined;
  /** Called with null for "Unassigned". */
  onChange: (agentId: string | null) => void;
}

export function AgentPicker({ agents, selectedAgentId, currentAgentId, onChange, ...props }: AgentPickerProps) {
  const options = useMemo(
    () => buildAgentOptions(agents, currentAgentId, { includeUnassigned: true }),
    [agents, currentAgentId],
  );
  return (
    <KeyPicker
      placeholder="Search teammate"
      searchMode="always"
      {...props}
      options={options}
      selectedKey={agents.some(({ ID }) => ID === selectedAgentId) ? selectedAgentId : UNASSIGNED_KEY}
      onChange={(key) => onChange(toAgentId(key))}
    />
  );
}
