import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Chats } from "@/icons/lib/Chats";
import { KnowledgeGapStatus } from "@/services/knowledge/questions/questions.types";
import { AnsweredQuestionPanel } from "./AnsweredQuestionPanel";
import { KnowledgeGapsView } from "./KnowledgeGapsView";
import { useGapsTab } from "./use-gaps-tab";

/** The questions that the AI agent has learned to answer. */
export const AnsweredTab = () => (
  <KnowledgeGapsView
    {...useGapsTab(KnowledgeGapStatus.ANSWERED)}
    activeTab="answered"
    renderPanel={(item, close) => <AnsweredQuestionPanel key={item.id} item={item} onClose={close} />}
    emptyState={
      <EmptyState
        centered
        icon={<Icon source={Chats} />}
        title="No answered questions"
        description="Once you answer a question, it moves here and your AI Agent learns the answer."
      />
    }
  />
);
