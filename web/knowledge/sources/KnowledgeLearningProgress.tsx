/*
 * Filters an agent's sources down to those still being learned and lists each with a name cell for
 * its type. The cells get just the id of the source.
 */
import { isSourceLearning, KnowledgeSourceType } from "@/services/knowledge/knowledge.types";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import styles from "./KnowledgeLearningProgress.module.css";
import { FileSourceNameCell, HubSourceNameCell, WebsiteSourceNameCell } from "./source-name-cells";

/**
 * A type without an entry falls back to `HubSourceNameCell`, so a new type still gets a row.
 */
const CELLS: Record<string, typeof HubSourceNameCell> = {
  [KnowledgeSourceType.Url]: WebsiteSourceNameCell,
  [KnowledgeSourceType.File]: FileSourceNameCell,
};

/** What an AI agent is learning at the moment. Nothing while it isn't. */
export function KnowledgeLearningProgress({ agentId }: { agentId: string }) {
  // `withRefetch` asks for fresh statuses, which the filter below depends on.
  const { sources } = useAiAgentSources({ agentId, withRefetch: true });
  const learning = sources.filter(({ status }) => isSourceLearning(status));
  if (learning.length === 0) return null;
  return (
    <ul aria-label="Learning" className={styles.progress}>
      {learning.map(({ id, source_type }) => {
        const Cell = CELLS[source_type] ?? HubSourceNameCell;
        return (
          <li key={id}>
            <Cell sourceId={id} />
          </li>
        );
      })}
    </ul>
  );
}
