import {
  type HubSource,
  isHubSourceType,
  KnowledgeSourceStatus,
  type LearnedSource,
} from "../../knowledge/knowledge.types";
import { readHubSource, readLearnedSource } from "../../knowledge/read-sources";

/** The status of one of an agent's knowledge sources. */
export type AiAgentSourceSummary =
  | Pick<LearnedSource, "id" | "source_type" | "status" | "learned_at">
  | (Pick<HubSource, "id" | "status" | "synchronized_at"> & { source_type: string });

export const summarizeLearnedSource = ({ id, source_type, status, learned_at }: LearnedSource) => ({
  id,
  source_type,
  status,
  learned_at,
});

export const summarizeHubSource = ({ id, type, status, synchronized_at }: HubSource) => ({
  id,
  source_type: type,
  status,
  synchronized_at,
});

/** Summaries of the cached sources, in the given order. */
export const aiAgentSourceSummaries = (sourceIds: string[]): AiAgentSourceSummary[] =>
  sourceIds.flatMap((id) => {
    const learned = readLearnedSource(id);
    const written = readHubSource(id);
    return [
      ...(learned ? [summarizeLearnedSource(learned)] : []),
      ...(written && isHubSourceType(written.type) ? [summarizeHubSource(written)] : []),
    ];
  });

interface LearningResult {
  status: KnowledgeSourceStatus;
  learned_at?: string | null;
  synchronized_at?: string | null;
}

/** A source that was learned once stays usable even if relearning it failed. */
export const isSourceUsable = ({ status, learned_at, synchronized_at }: LearningResult): boolean =>
  status !== KnowledgeSourceStatus.Failed || Boolean(learned_at ?? synchronized_at);

export const hasUsableSource = (summaries: AiAgentSourceSummary[]): boolean => summaries.some(isSourceUsable);
