import { useState } from "react";
import { ChatRoutingStrings } from "../chat-routing-strings";

const MAX_NAME_LENGTH = 100;

export function getRuleNameError(name: string): string | undefined {
  if (!name.trim()) return ChatRoutingStrings.editor.ruleNameRequired;
  return name.length > MAX_NAME_LENGTH ? ChatRoutingStrings.editor.ruleNameTooLong(MAX_NAME_LENGTH) : undefined;
}

/** "New rule", with a number if that name is taken. */
export function getDefaultRuleName(existingNames: string[]): string {
  const taken = new Set(existingNames.map((name) => name.trim()));
  let name: string = ChatRoutingStrings.newRule;
  for (let number = 2; taken.has(name); number++) name = `${ChatRoutingStrings.newRule} ${number}`;
  return name;
}

/** The name's error shows once its input has been left, or a save has been attempted. */
export function useRuleNameValidation({ description, submitCount }: { description: string; submitCount: number }) {
  const [isTouched, setIsTouched] = useState(false);
  return {
    ruleNameError: isTouched || submitCount > 0 ? getRuleNameError(description) : undefined,
    markNameTouched: () => setIsTouched(true),
  };
}
