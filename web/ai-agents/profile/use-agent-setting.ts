import { showToast } from "@/design-system/toast/toasts";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import type { AiAgent, AiAgentChanges } from "@/services/ai-agents/ai-agents.types";

type SettingName = Exclude<keyof AiAgentChanges, "id" | "skills">;

interface SettingOptions<Name extends SettingName> {
  name: Name;
  /** The toast after a failure; none when absent. */
  errorMessage?: string;
  onSaved?: (value: NonNullable<AiAgentChanges[Name]>) => void;
}

/** One setting of an agent, which saves itself. While it does, `value` is the one being saved. */
export function useAgentSetting<Name extends SettingName>(
  agent: AiAgent,
  { name, errorMessage, onSaved }: SettingOptions<Name>,
) {
  const { mutateAsync, isPending, variables } = usePatchAiAgent({
    onSuccess(_, { data }) {
      const value = data[name];
      if (value !== undefined && value !== null) onSaved?.(value);
    },
    onError(error) {
      const content = getConflictMessage(error, errorMessage);
      if (content) showToast({ kind: "error", content });
    },
  });
  const sent = isPending && variables.data.id === agent.id ? variables.data[name] : undefined;
  const shown = sent === undefined ? agent[name] : sent;
  return {
    value: shown,
    isPending,
    /**
     * Resolves to whether the value was saved. `opened` is what the editor has started from, if that isn't what is shown
     * by now.
     */
    save: (value: AiAgentChanges[Name], opened = shown): Promise<boolean> =>
      mutateAsync({ data: { id: agent.id, [name]: value }, opened: { [name]: opened } }).then(
        () => true,
        () => false,
      ),
  };
}
