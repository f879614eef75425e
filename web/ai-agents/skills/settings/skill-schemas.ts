/*
 * Decides when the settings forms of the ticket, welcome and transfer skills may be saved. A text
 * or a team is required only while the option that uses it is chosen, and each issue carries the
 * path of its field so that the message appears there.
 */
import { z } from "zod";

/**
 * Inclusive: 255 characters pass and 256 are refused.
 */
const MAX_LENGTH = 255;

/* Each form carries the skill's `enabled` along unchanged; the row's switch changes it. */

export const ticketManagementSettingsSchema = z
  .object({
    enabled: z.boolean(),
    createNewTickets: z.boolean(),
    updateExistingTickets: z.boolean(),
    addPrefix: z.boolean(),
    prefix: z.string(),
  })
  .superRefine(({ addPrefix, prefix }, context) => {
    if (!addPrefix) return;
    const refuse = (message: string) => context.addIssue({ code: "custom", path: ["prefix"], message });
    // The prefix isn't trimmed, so a single space is enough.
    if (!prefix) refuse("Prefix must have at least 1 character when enabled");
    if (prefix.length > MAX_LENGTH) refuse("Prefix must be 255 characters or fewer");
  });
export type TicketManagementSettings = z.infer<typeof ticketManagementSettingsSchema>;

export const welcomeMessageSettingsSchema = z
  .object({ enabled: z.boolean(), aiGenerated: z.boolean(), customMessage: z.string().trim() })
  .superRefine(({ aiGenerated, customMessage }, context) => {
    // A generated message leaves the text unchecked, even when it is empty or too long.
    if (aiGenerated) return;
    const refuse = (message: string) => context.addIssue({ code: "custom", path: ["customMessage"], message });
    // The text is already trimmed here, so "  " counts as empty and outer spaces don't add to the
    // length.
    if (!customMessage) refuse("Welcome message is required");
    if (customMessage.length > MAX_LENGTH) refuse("Welcome message must be less than 255 characters");
  });

/** Saved once there is somewhere to transfer to. */
export const transferToHumanSettingsSchema = z
  .object({
    enabled: z.boolean(),
    automatic: z.boolean(),
    specificTeam: z.boolean(),
    /** The team's id, or "" for none. */
    team: z.string(),
    createTicket: z.boolean(),
  })
  .refine(({ specificTeam, team }) => !specificTeam || team !== "", { path: ["team"], message: "Choose a team" });
export type TransferToHumanSettings = z.infer<typeof transferToHumanSettingsSchema>;
