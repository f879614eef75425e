import { Alert } from "@/design-system/alert/Alert";
import { Text } from "@/design-system/text/Text";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";

interface ViewOnlyAlertProps {
  className?: string;
  message?: string;
}

/** Tells teammates who may not manage AI agents why nothing can be changed. */
export function ViewOnlyAlert({ className, message = "Only admins can edit AI Agent." }: ViewOnlyAlertProps) {
  if (useCanManageAiAgents()) return null;
  return (
    <Alert variant="inline" className={className}>
      <Text size="sm">{message}</Text>
    </Alert>
  );
}
