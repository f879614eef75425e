import { EMAIL_PATTERN } from "@/foundation/validation/email";
import { loadPhoneMetadata, normalizePhoneNumber, validatePhoneNumber } from "@/foundation/validation/phone-validation";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";

/** The value to store, or why the input can't be stored. */
export type CheckResult = { value: string; error?: undefined } | { error: string };

/** Validates typed text. For input that means the same as `current`, the value is `current` itself. */
export type Check = (input: string, current: string) => CheckResult | Promise<CheckResult>;

const MAX_NAME_LENGTH = 100;

export const checkName: Check = (input, current) => {
  // Opening and leaving the editor must not store the fallback as a nameless customer's name.
  if (input.trim() === current.trim()) return { value: current };
  if (input.trim().length > MAX_NAME_LENGTH)
    return { error: `Name can't be longer than ${MAX_NAME_LENGTH} characters` };
  return { value: customerNameOrFallback(input) };
};

export const checkEmail: Check = (input) => {
  const value = input.trim();
  if (!value) return { error: "Email address cannot be empty" };
  return EMAIL_PATTERN.test(value) ? { value } : { error: "Enter correct email address" };
};

export const checkPhone: Check = async (input, current) => {
  const library = await loadPhoneMetadata();
  const result = validatePhoneNumber(library, input);
  if (!result.ok) return { error: result.message };
  return { value: result.e164 === normalizePhoneNumber(library, current) ? current : result.e164 };
};
