/*
 * Brings the two kinds of source, learned and hub, into one row shape, so that a table can mix and
 * sort them.
 */
import {
  type HubSource,
  isHubSourceType,
  type KnowledgeSource,
  type KnowledgeSourceType,
  type LearnedSource,
} from "./knowledge.types";

/**
 * A type that isHubSourceType rejects becomes "ARTICLE", so a row never carries a type outside
 * KnowledgeSourceType.
 */
const toHubSourceType = (type: string): KnowledgeSourceType => (isHubSourceType(type) ? type : "ARTICLE");

export const toLearnedRow = (source: LearnedSource): KnowledgeSource => ({
  id: source.id,
  source_type: source.source_type,
  status: source.status,
  name: source.name,
  created_at: source.created_at,
  updated_at: source.updated_at,
  created_by: source.created_by,
  learned_at: source.learned_at,
});

/**
 * Sets `synchronized_at` where a learned row has `learned_at`; code that reads either must expect
 * it to be absent.
 */
export const toHubRow = (source: HubSource): KnowledgeSource => ({
  id: source.id,
  source_type: toHubSourceType(source.type),
  status: source.status,
  name: source.name,
  created_at: source.created_at,
  updated_at: source.updated_at,
  created_by: source.created_by,
  synchronized_at: source.synchronized_at,
});

/** The newest source first; learning it again doesn't move it. */
export const sortSourceRows = (rows: readonly KnowledgeSource[]): KnowledgeSource[] =>
  rows.toSorted((a, b) => Date.parse(b.created_at) - Date.parse(a.created_at));
