import type { HubSource, LearnedSource, SourceDocument } from "@/services/knowledge/knowledge.types";
import type { QuestionRecord } from "@/services/knowledge/questions/questions.types";
import type { AreaState } from "../../core/workspace";
import { createKnowledgeGaps, linkKnowledgeGaps } from "./sample/knowledge-gaps";
import { createHubSources, createLearnedSources } from "./sample/sources";

export interface StoredDocument extends SourceDocument {
  id: string;
  category: string;
}

export interface StoredLearnedSource extends Omit<LearnedSource, "agent_skills"> {
  documents: StoredDocument[];
  /** Pages that a teammate deleted; they aren't learned again. */
  removedDocumentIds: string[];
  /** Of an uploaded file that can be read. */
  text?: string;
  ignoresRobots?: boolean;
}

export interface StoredHubSource extends HubSource {
  /** An article's text or a question's answer, in markdown. */
  content: string;
  /** The knowledge gap that it closes. */
  questionId: string | null;
}

export interface KnowledgeGap extends QuestionRecord {
  aiAgentId: string;
}

interface KnowledgeData {
  learnedSources: StoredLearnedSource[];
  hubSources: StoredHubSource[];
  knowledgeGaps: KnowledgeGap[];
}

declare module "../../core/workspace" {
  interface Workspace extends KnowledgeData {}
}

export const state: AreaState<KnowledgeData> = {
  createSample: ({ isNew }) => ({
    learnedSources: isNew ? [] : createLearnedSources(),
    hubSources: isNew ? [] : createHubSources(),
    knowledgeGaps: isNew ? [] : createKnowledgeGaps(),
  }),
  populate: linkKnowledgeGaps,
};
