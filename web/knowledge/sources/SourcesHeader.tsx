/*
 * Renders the tabs that filter a page's sources by type, each with a count, and next to them
 * whatever actions the page passes in. The selected tab belongs to the parent: a click only
 * reports the new id, and the header changes once `activeTab` does.
 */
import type { ReactNode } from "react";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import type { KnowledgeSource } from "@/services/knowledge/knowledge.types";
import type { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import styles from "./SourcesHeader.module.css";
import { filterSources, SOURCE_TYPE_TEXTS, type SourceTypeTab } from "./source-types";

interface SourcesHeaderProps {
  /** All sources of the page; each tab counts its own. */
  sources: KnowledgeSource[];
  /** The tabs after "All". */
  types: readonly SourceTypeTab[];
  activeTab: KnowledgeSourceTab;
  onTabChange: (tab: KnowledgeSourceTab) => void;
  actionsNode?: ReactNode;
}

export function SourcesHeader({ sources, types, activeTab, onTabChange, actionsNode }: SourcesHeaderProps) {
  // Counts with `filterSources`, so three matching files under the label "Files" read "Files (3)".
  // Ids enter only as `KnowledgeSourceTab`, which is why the cast in the click handler holds.
  const createTab = (id: KnowledgeSourceTab, label: string) => ({
    id,
    label: `${label} (${filterSources(sources, id).length})`,
    "data-testid": `knowledge-source-tab-${id}`,
  });
  return (
    <div className={styles.header}>
      <SegmentedControl
        aria-label="Source types"
        size="sm"
        className={styles.header__tabs}
        currentId={activeTab}
        onButtonClick={(id) => onTabChange(id as KnowledgeSourceTab)}
        buttons={[
          createTab("all", "All"),
          ...types.map((type) => {
            const { tabLabel, icon } = SOURCE_TYPE_TEXTS[type];
            // "All" is built without an icon; only the type tabs add one.
            return { ...createTab(type, tabLabel), icon };
          }),
        ]}
      />
      {actionsNode}
    </div>
  );
}
