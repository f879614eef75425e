import { requiredText } from "@/design-system/form/field-schemas";

const MAX_LENGTH = 64;

/** An AI agent's name, wherever it is entered. The output is trimmed. */
export const aiAgentNameSchema = requiredText("Enter a name.").max(
  MAX_LENGTH,
  `Name must be ${MAX_LENGTH} characters or fewer.`,
);

/** Why the name is refused; nothing if it is fine. */
export const getAgentNameError = (name: string): string | undefined =>
  aiAgentNameSchema.safeParse(name).error?.issues[0]?.message;
