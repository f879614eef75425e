/*
 * Derives what is shown of a knowledge gap from its question record: a renamed rate and a
 * priority.
 */
import type { QuestionRecord } from "./questions.types";

export interface KnowledgeGapQuestion extends Omit<QuestionRecord, "resolution_rate"> {
  resolution_rate_percentage: number;
}

/**
 * Only the name of the rate changes; its value is passed on without conversion.
 */
export const mapQuestion = ({ resolution_rate, ...question }: QuestionRecord): KnowledgeGapQuestion => ({
  ...question,
  resolution_rate_percentage: resolution_rate,
});

export type KnowledgeGapPriority = "high" | "medium" | "low";

/**
 * A limit belongs to the higher priority: 300 is high, 299 and 200 are medium, 199 is low.
 */
export function getGapPriority(frequency: number): KnowledgeGapPriority {
  if (frequency >= 300) return "high";
  return frequency >= 200 ? "medium" : "low";
}
