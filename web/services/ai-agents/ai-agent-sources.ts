import {
  type HubSource,
  isHubSourceType,
  KnowledgeSourceStatus,
  type LearnedSource,
} from "@/services/knowledge/knowledge.types";
import { readHubSource, readLearnedSource } from "@/services/knowledge/read-sources";

/** How one source of an agent's knowledge is doing. */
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

/** The cached ones of the sources, in their order. */
export const aiAgentSourceSummaries = (sourceIds: string[]): AiAgentSourceSummary[] =>
  sourceIds.flatMap((id) => {
    const learned = readLearnedSource(id);
    const written = readHubSource(id);
    return [
      ...(learned ? [summarizeLearnedSource(learned)] : []),
      ...(written && isHubSourceType(written.type) ? [summarizeHubSource(written)] : []),
    ];
  });

/** What was learned once stays known, though learning it again has failed. */
export function isSourceUsable(summary: AiAgentSourceSummary): boolean {
  if (summary.status !== KnowledgeSourceStatus.Failed) return true;
  return Boolean("synchronized_at" in summary ? summary.synchronized_at : summary.learned_at);
}

export const hasUsableSource = (summaries: AiAgentSourceSummary[]): boolean => summaries.some(isSourceUsable);
