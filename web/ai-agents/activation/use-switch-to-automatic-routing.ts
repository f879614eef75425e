import { PropertyNamespace } from "@/services/configuration/properties/properties.types";
import { useUpdateGroupProperties } from "@/services/configuration/properties/properties.update-group";
import { GroupChatsPropertyName } from "@/services/configuration/properties/property-names";

/** Lets teams assign their chats by themselves again, since AI agents can't pick any. Rejects when one can't be switched. */
export function useSwitchToAutomaticRouting() {
  const { mutateAsync, isPending } = useUpdateGroupProperties();
  const properties = { [PropertyNamespace.Chats]: { [GroupChatsPropertyName.MANUAL_ROUTING]: 0 } };
  return {
    isPending,
    async switchTeams(teamIds: readonly number[]): Promise<void> {
      for (const group_id of teamIds) await mutateAsync({ group_id, properties });
    },
  };
}
