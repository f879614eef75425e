import type { Greeting, GreetingRule } from "@/services/configuration/greetings/greetings.types";
import type { Workspace } from "../../core/workspace";

/** Gives each rule an id, and spells out the name and value of its session variable, as the service does. */
export const storeRules = (rules: GreetingRule[]): GreetingRule[] =>
  rules.map((rule, index) => {
    const [variable] = Object.entries(rule.session_field ?? {});
    return { ...rule, id: index + 1, ...(variable && { variable_name: variable[0], variable_value: variable[1] }) };
  });

/** Every greeting, after deactivating those whose end has passed. */
export function listGreetings({ greetings }: Workspace): Greeting[] {
  for (const greeting of greetings) {
    if (greeting.active_until && Date.parse(greeting.active_until) < Date.now()) greeting.active = false;
  }
  return greetings;
}
