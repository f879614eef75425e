import { renderPromptTokens, splitPrompt } from "@/services/skill-builder/prompt-tokens";
import { catalogueItemQuery, catalogueQuery } from "@/services/workflows/items.get";

/** The prompt with the names of the triggers and actions that it holds. */
export function useReadablePrompt(prompt: string): string {
  const hasTokens = splitPrompt(prompt).some((part) => typeof part !== "string");
  const { isSuccess } = catalogueQuery.useQuery(undefined, { enabled: hasTokens });
  return isSuccess
    ? renderPromptTokens(prompt, (key) => catalogueItemQuery.read(key)?.customization.displayName)
    : prompt;
}
