import type { ChatEvent } from "@/services/agent-chat/chat.types";

/** A property of an event, if it is a non-empty text. */
export function readTextProperty({ properties }: ChatEvent, namespace: string, name: string): string | undefined {
  const value = properties?.[namespace]?.[name];
  return (typeof value === "string" && value) || undefined;
}

export const getTranslation = (event: ChatEvent) => readTextProperty(event, "translation", "target_message");

/** The skill run that sent a message, if one did. */
export function getWorkflowMarks(event: ChatEvent): { workflowId: string; executionId?: string } | undefined {
  const workflowId = readTextProperty(event, "workflows", "workflow_id");
  return workflowId ? { workflowId, executionId: readTextProperty(event, "workflows", "execution_id") } : undefined;
}

/** A footer inside a group leaves the time out, unless it is there for a translation or a skill. */
export const showsTimeInFooter = (event: ChatEvent, isLastEvent: boolean): boolean =>
  isLastEvent || getTranslation(event) !== undefined || getWorkflowMarks(event) !== undefined;
