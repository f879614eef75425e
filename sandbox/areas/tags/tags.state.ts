/*
 * Adds the tags to the workspace state and fills them with samples, or with an empty list for a
 * new workspace.
 */
import type { ChatTag } from "@/services/configuration/tags.types";
import { type AreaState, daysAgo } from "../../core/workspace";
import { Agent, Team } from "../team/sample";

interface TagsData {
  tags: ChatTag[];
}

declare module "../../core/workspace" {
  interface Workspace extends TagsData {}
}

const TAGS: [name: string, teamIds: number[], authorId?: string][] = [
  ["damaged", [Team.Orders], Agent.Tom],
  ["return", [Team.Orders], Agent.Tom],
  ["refund", [Team.Orders], Agent.Nora],
  ["delivery", [Team.General], Agent.Nora],
  ["complaint", [Team.General], Agent.Nora],
  ["invoice", [Team.Orders, Team.Sales], Agent.Nora],
  ["business", [Team.Sales], Agent.Aisha],
  ["care", [Team.PlantCare], Agent.Mateo],
  ["ai-solved", [Team.General]],
  ["spam", [Team.General]],
];

/**
 * The position in TAGS sets the age: "damaged" at index 0 is 300 days old, "spam" at index 9 is
 * 120. Entries without an author get an empty author_id.
 */
const createTags = (): ChatTag[] =>
  TAGS.map(([name, group_ids, author_id = ""], index) => ({
    name,
    group_ids,
    author_id,
    created_at: daysAgo(300 - index * 20),
  }));

export const state: AreaState<TagsData> = {
  createSample: ({ isNew }) => ({ tags: isNew ? [] : createTags() }),
};
