/*
 * Offers two panels for a question of the list: an editor wired to the saving hook, and a
 * read-only card with the question's origin. Both take the same `item` and `onClose`, so the
 * caller can swap one for the other by permission.
 */
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { QuestionAnswerEditor } from "./QuestionAnswerEditor";
import { QuestionDetailsCard } from "./QuestionDetailsCard";
import styles from "./QuestionPanel.module.css";
import { useSaveQuestionAnswer } from "./use-save-question-answer";

interface PanelProps {
  item: KnowledgeGapQuestion;
  onClose: () => void;
}

/**
 * `onSaved` falls back to `onClose`, so a caller that wants nothing special after a save just gets
 * the panel closed. The editor starts blank, and the hook looks for an existing answer at the time
 * of saving.
 */
export function QuestionAnswerPanel({ item, onClose, onSaved = onClose }: PanelProps & { onSaved?: () => void }) {
  const { save, isSaving } = useSaveQuestionAnswer({ item });
  return (
    <QuestionAnswerEditor item={item} answer="" isSaving={isSaving} onSave={save} onSaved={onSaved} onClose={onClose} />
  );
}

/** Where a question comes from, for teammates who may not answer it. */
export const TopicDetailsPanel = ({ item, onClose }: PanelProps) => (
  <div className={styles.panel}>
    <header className={styles.header}>
      <Text as="h2" bold className={styles.title}>
        Topic details
      </Text>
      <Button kind="plain" size="sm" icon={Close} aria-label="Close topic details" onClick={onClose} />
    </header>
    <div className={styles.body}>
      <QuestionDetailsCard item={item} labelCopy="Related questions from chats" />
    </div>
  </div>
);
