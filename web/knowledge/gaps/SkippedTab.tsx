import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Chats } from "@/icons/lib/Chats";
import { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { KnowledgeGapsView } from "./KnowledgeGapsView";
import { useGapsTab } from "./use-gaps-tab";

/** The questions that somebody has put aside. */
export const SkippedTab = () => (
  <KnowledgeGapsView
    {...useGapsTab(KnowledgeGapStatus.SKIPPED)}
    activeTab="skipped"
    emptyState={
      <EmptyState
        centered
        icon={<Icon source={Chats} />}
        title="No skipped questions"
        description="Any question you skip will land here so you can always come back and answer it."
      />
    }
  />
);
