/*
 * Adds the scheduled and the sent exports to the workspace and supplies their first values.
 * Merging ExportsData into Workspace lets the endpoints read and replace both lists as plain
 * fields. A new workspace has no schedules, another one gets the samples, and neither has sent
 * anything yet.
 */
import type { ScheduledExport } from "@/services/reports/exports/exports.types";
import type { AreaState } from "../../../core/workspace";
import { Agent } from "../../team/sample";

/** An e-mail with a report attached. */
export interface SentExport {
  to: string[];
  filename: string;
  encoding: string;
  content: string;
}

interface ExportsData {
  scheduledExports: ScheduledExport[];
  sentExports: SentExport[];
}

declare module "../../../core/workspace" {
  interface Workspace extends ExportsData {}
}

const CSV = { format: "csv", encoding: "utf-8", delimiter: "," };

/**
 * No two samples share both type and period, the same rule that the endpoints enforce for
 * schedules added later.
 */
const createScheduledExports = (): ScheduledExport[] => [
  { type: "chats", period: "weekly", email: [Agent.Nora, Agent.Tom], ...CSV },
  { type: "chat_ratings", period: "daily", email: [Agent.Nora, Agent.Aisha, Agent.Mateo, Agent.Tom], ...CSV },
  { type: "tickets", period: "monthly", email: [Agent.Tom], format: "csv", encoding: "utf-16le", delimiter: "\t" },
];

export const state: AreaState<ExportsData> = {
  createSample: ({ isNew }) => ({ scheduledExports: isNew ? [] : createScheduledExports(), sentExports: [] }),
};
