import { z } from "zod";
import { requiredText } from "@/design-system/form/field-schemas";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";

type Teams = readonly { name: string }[];

/** For a new team, the existing ones are those from before the first attempt, which may have made it unnoticed. */
export const teamName = (existingTeams: Teams) =>
  requiredText("Enter a team name.")
    .max(180, "Enter max. 180 characters.")
    .refine((name) => existingTeams.every((team) => team.name.trim() !== name), "Enter a unique team name.");

export const chattingTeamSchema = (existingTeams: Teams) =>
  z.object({
    name: teamName(existingTeams),
    agent_priorities: z.record(z.string(), z.enum(GroupAgentPriority)),
    is_manual_routing: z.boolean(),
  });
export type ChattingTeamValues = z.input<ReturnType<typeof chattingTeamSchema>>;

export const replyFields = { replyName: z.string(), replyAddressId: z.string() };

export const ticketingTeamSchema = (existingTeams: Teams) =>
  z.object({
    name: teamName(existingTeams),
    ...replyFields,
    /** Whether each member, by agent id, gets tickets by auto-assignment. */
    teammates: z.record(z.string(), z.boolean()),
    notifyTeamAboutRequestersActivity: z.boolean(),
    notifyTeamAboutAssignedTicket: z.boolean(),
  });
export type TicketingTeamValues = z.input<ReturnType<typeof ticketingTeamSchema>>;
