import type { SmsNumberRequirement, SmsPurchase } from "@/services/sms/sms.types";

/** By `getRequirementName`. Numbers are held as text, so that they can be half typed. */
export type RequirementValues = Record<string, string | undefined>;

/** The form would read a dot or a bracket in the service's key as a path. */
export const getRequirementName = ({ key }: SmsNumberRequirement): string =>
  `requirement_${key.replace(/[^a-z\d]/gi, (character) => `_${character.charCodeAt(0)}_`)}`;

export const getRequirementLabel = ({ name, key }: SmsNumberRequirement): string => name || key;

function matches(text: string, pattern: string): boolean {
  try {
    return new RegExp(pattern).test(text);
  } catch {
    // The pattern is in a dialect that only the service understands, and the service checks the value too.
    return true;
  }
}

/** The message of the first rule that the value fails. */
export function getRequirementError(requirement: SmsNumberRequirement, value = ""): string | undefined {
  const { type, required, min_length, max_length, pattern, min, max } = requirement;
  const label = getRequirementLabel(requirement);
  const text = value.trim();
  if (!text) return required ? `${label} is required` : undefined;
  if (type === "TEXT") {
    if (min_length !== undefined && text.length < min_length) return `Enter at least ${min_length} characters`;
    if (max_length !== undefined && text.length > max_length) return `Enter no more than ${max_length} characters`;
    if (pattern !== undefined && !matches(text, pattern)) return `Enter a valid ${label}`;
  }
  if (type === "INTEGER") {
    const number = Number(text);
    if (!Number.isInteger(number)) return "Enter a whole number";
    if (min !== undefined && number < min) return `Enter a value of at least ${min}`;
    if (max !== undefined && number > max) return `Enter a value of no more than ${max}`;
  }
  return undefined;
}

export const buildRequirementRules = (requirement: SmsNumberRequirement) => ({
  validate: (value: string | undefined) => getRequirementError(requirement, value),
});

/** The answers to these requirements; values that were entered for another kind of number stay behind. */
export const toRequirementAnswers = (
  requirements: SmsNumberRequirement[],
  values: RequirementValues,
): SmsPurchase["requirements"] =>
  requirements.flatMap((requirement) => {
    const text = values[getRequirementName(requirement)]?.trim();
    return text ? { key: requirement.key, value: requirement.type === "INTEGER" ? Number(text) : text } : [];
  });
