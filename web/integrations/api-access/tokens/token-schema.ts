/*
 * Validates a new token: a name of 1 to 36 characters and a selectable level for each chosen
 * scope.
 */
import { z } from "zod";
import { SELECTABLE_LEVELS } from "@/services/accounts/scopes/access-scopes.types";

const MAX_NAME_LENGTH = 36;

export const tokenName = z
  .string()
  .min(1, "Enter token name.")
  .max(MAX_NAME_LENGTH, `Token name cannot be longer than ${MAX_NAME_LENGTH} characters.`);

/**
 * A record may be empty, so `{}` is turned down by the refinement.
 */
export const tokenSchema = z.object({
  name: tokenName,
  scopes: z
    .record(z.string(), z.enum(SELECTABLE_LEVELS))
    .refine((scopes) => Object.keys(scopes).length > 0, "Select at least one scope to create a PAT."),
});
