/*
 * Lets the user write an answer, checks it, hands it to `onSave` and reports `onSaved` once
 * nothing unsaved is left. While mounted it publishes an AnswerGuard through the context's ref, so
 * that code outside can ask before it replaces the editor. Unsaved text is kept in two ways: the
 * guard opens the modal through `discardRequest`, and the modal blocks navigation to another
 * pathname by itself. Both consult the same draft, so marking the text as saved releases both.
 */
import { use, useEffect, useEffectEvent, useState } from "react";
import { ArticleEditor } from "@/composer/article/ArticleEditor";
import { Button } from "@/design-system/button/Button";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { FieldError } from "@/design-system/field/FieldError";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Close } from "@/icons/lib/Close";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import {
  ANSWER_LENGTH,
  DISCARD_QUESTION_ANSWER,
  getAnswerProblem,
} from "../source/question-answer/question-answer-texts";
import { useMarkdownDraft } from "../source/use-markdown-draft";
import { AnswerGuardContext } from "./answer-guard";
import styles from "./QuestionPanel.module.css";

interface QuestionAnswerEditorProps {
  item: KnowledgeGapQuestion;
  /** Markdown. */
  answer: string;
  isSaving: boolean;
  readOnly?: boolean;
  /** Resolves to whether the answer was saved. */
  onSave: (answer: string) => Promise<boolean>;
  /** Called after a save, once leaving loses nothing. */
  onSaved: () => void;
  onClose: () => void;
  heading?: string;
}

export function QuestionAnswerEditor({
  item,
  answer,
  isSaving,
  readOnly = false,
  onSave,
  onSaved,
  onClose,
  heading = "Answer this question",
}: QuestionAnswerEditorProps) {
  const draft = useMarkdownDraft(answer);
  const [showsProblem, setShowsProblem] = useState(false);
  // Set while a guarded leave waits for the user's decision; undefined means that nobody has
  // asked.
  const [discardRequest, setDiscardRequest] = useState<{ onConfirm: () => void; onCancel: () => void }>();
  // Computed on each render, but displayed only after the first attempt to save, so a user who has
  // just begun to type sees no error.
  const problem = getAnswerProblem(draft.text);

  const guard = use(AnswerGuardContext);
  // Effect events see the latest draft, so the guard can be set up once and still judge the
  // current text instead of that of the first render.
  const hasChanges = useEffectEvent(() => draft.hasChanges());
  const markSaved = useEffectEvent(() => draft.markSaved(draft.read()));
  // Fills the ref on mount and empties it on unmount. Whoever reads the ref must therefore expect
  // null when no editor is open.
  useEffect(() => {
    guard.current = {
      hasChanges: () => hasChanges(),
      ask(leave) {
        const close = () => setDiscardRequest(undefined);
        function discard() {
          // The editor stays until its panel has slid out, and must not ask again meanwhile.
          markSaved();
          close();
          leave();
        }
        // Without changes `leave` runs synchronously. Otherwise it waits in the modal, and
        // cancelling drops it without a call.
        if (hasChanges()) setDiscardRequest({ onConfirm: discard, onCancel: close });
        else leave();
      },
    };
    return () => {
      guard.current = null;
    };
  }, [guard]);

  // The text is read once, so that the checked, sent and marked versions are the same even if the
  // user goes on typing while the request runs.
  async function save() {
    const text = draft.read();
    setShowsProblem(true);
    // The order matters: an invalid text is never sent, and a failed save returns before the draft
    // is marked, so the text still counts as unsaved and can be sent again.
    if (getAnswerProblem(text) || !(await onSave(text))) return;
    draft.markSaved(text);
    // If "Yes" was sent and the user has made it "Yes, soon" meanwhile, the draft still differs
    // from the saved text and the editor stays open.
    if (!draft.hasChanges()) onSaved();
  }

  // A change of search params alone, such as another sort order, keeps the pathname and passes the
  // modal's check. That check calls `draft.hasChanges()` when the navigation happens, so a discard
  // just before it already counts.
  return (
    <div className={styles.panel}>
      <header className={styles.header}>
        <Text as="h2" bold className={styles.title}>
          {heading}
        </Text>
        <Button kind="plain" size="sm" icon={Close} aria-label="Close answer" onClick={onClose} />
      </header>
      <div className={styles.body}>
        <Tag className={styles.question}>{item.main_question}</Tag>
        <ArticleEditor
          withBorder
          flattenHeadings
          initialContent={answer}
          readOnly={readOnly}
          autoFocus={!readOnly}
          placeholder="Enter what you'd send to a customer"
          toolbarOptions={["bold", "italic", "link"]}
          maxCharacters={ANSWER_LENGTH.max}
          characterCountThreshold={ANSWER_LENGTH.warning}
          onChange={draft.handleChange}
        />
        {showsProblem && problem && <FieldError>{problem}</FieldError>}
      </div>
      {!readOnly && (
        <footer className={styles.footer}>
          <Button onClick={onClose}>Cancel</Button>
          <Button
            kind="primary"
            className={styles.save}
            disabled={!draft.isChanged}
            loading={isSaving}
            onClick={() => void save()}
          >
            Save and train
          </Button>
        </footer>
      )}
      <DiscardChangesModal
        hasUnsavedChanges={draft.isChanged}
        shouldBlockNavigation={({ currentLocation, nextLocation }) =>
          currentLocation.pathname !== nextLocation.pathname && draft.hasChanges()
        }
        description={DISCARD_QUESTION_ANSWER}
        discardRequest={discardRequest}
      />
    </div>
  );
}
