import { z } from "zod";
import { AgentLoginStatus, GroupAgentPriority, Weekday } from "@/services/configuration/configuration.types";
import { timezone } from "../reports/report-query";

/** Chats know people by their lower-case e-mail address; the ids of bots are case-sensitive. */
export const memberId = z.string().overwrite((id) => (id.includes("@") ? id.toLowerCase() : id));

const workday = z.object({ day: z.enum(Weekday), enabled: z.boolean(), start: z.string(), end: z.string() });

/** The changeable fields that agents and bots share. */
export const memberFields = z
  .strictObject({
    name: z.string(),
    avatar: z.string(),
    job_title: z.string(),
    login_status: z.enum(AgentLoginStatus),
    max_chats_count: z.int().min(0),
    groups: z.array(z.object({ id: z.int(), priority: z.enum(GroupAgentPriority) })),
    work_scheduler: z.object({ timezone: timezone.or(z.literal("")), schedule: z.array(workday) }),
  })
  .partial();
