import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { workflowQuery } from "@/services/workflows/workflows.get";

export function SentBySkill({ workflowId }: { workflowId: string }) {
  // A deleted skill has no name left to show.
  const name = workflowQuery.useQuery(workflowId, { retry: false, retryOnMount: false }).data?.name;
  if (!name) return "Sent by skill";
  return (
    <Tooltip kind="invert" placement="top" floatingStrategy="fixed" triggerAs="span" triggerRenderer="Sent by skill">
      {name}
    </Tooltip>
  );
}
