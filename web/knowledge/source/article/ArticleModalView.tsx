/*
 * Shows an article of the knowledge hub, to be edited by those who can manage AI agents and only
 * read by others. Name and text are saved separately: `rename` runs from the title and `save` from
 * the button, though both go through the same update mutation. Each request carries the new value
 * together with the one the user started from, which is what a colleague's change is detected by.
 * The typed text lives in the markdown draft, which also decides whether closing has to ask first.
 */
import { useRef } from "react";
import { ArticleEditor } from "@/composer/article/ArticleEditor";
import { showToast } from "@/design-system/toast/toasts";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { logError } from "@/foundation/observability/log-error";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { articleQuery, useUpdateArticle } from "@/services/knowledge/hub/articles";
import { isHubSourceDeleted } from "@/services/knowledge/hub/hub-sources.delete";
import { hubSourceQuery } from "@/services/knowledge/hub/hub-sources.get";
import { ARTICLE_LENGTH, ArticleText } from "@/services/knowledge/knowledge-hub";
import { SourceDetails } from "../SourceDetails";
import { SourceModalTitle } from "../SourceModalTitle";
import { TextSourceColumn } from "../TextSourceColumn";
import { useMarkdownDraft } from "../use-markdown-draft";
import { ARTICLE_PLACEHOLDER, DISCARD_ARTICLE, getContentProblem, UNTITLED_ARTICLE } from "./article-texts";
import { InviteArticleMembers } from "./InviteArticleMembers";
import { validateTitle } from "./validate-title";

interface ArticleModalViewProps {
  id: string;
  /** For an article that isn't open on a route of its own. */
  onClose?: () => void;
}

export function ArticleModalView({ id, onClose }: ArticleModalViewProps) {
  const { data: source } = hubSourceQuery.useSuspenseQuery(id);
  const { data: article } = articleQuery.useSuspenseQuery(id);
  const canManage = useCanManageAiAgents();
  const draft = useMarkdownDraft(article.content);
  // The stored text that the user's edits are based on. It is a ref rather than `article.content`
  // so that newer data arriving in the query doesn't pass for text the user has seen.
  const opened = useRef(article.content);
  const { mutateAsync: update, isPending, variables } = useUpdateArticle();
  // Covers the text alone. The mutation's own `isPending` is also true during a rename, which
  // would make the save button look busy.
  const { run: runSave, isPending: isSaving } = useAsyncAction();
  // A teammate may have changed the text by the time it is opened again.
  useUnmountEffect(() => articleQuery.remove(id));

  // Resolves to whether the name was stored and doesn't reject when the request fails. An empty,
  // overlong or unchanged title returns false without a request: over "Refunds", the title "
  // Refunds " is unchanged, while "  Returns " is sent as "Returns".
  function rename(title: string, openedTitle = source.name) {
    const { isValid, trimmed } = validateTitle(title, source.name, { showErrorToast: true });
    if (!isValid) return false;
    return update({ data: { id, name: trimmed }, opened: { name: openedTitle } }).then(
      () => true,
      (error) => {
        logError("Failed to rename an article:", error);
        // This is the fallback; `getConflictMessage` gets the error as well, to word a conflict
        // with a colleague's name.
        const message = getUnsavedMessage("article", "Couldn't rename article.")(error);
        showToast({ kind: "error", content: getConflictMessage(error, message) });
        return false;
      },
    );
  }

  function save() {
    // Read from the draft at the time of the click and kept for the whole save, since the user can
    // go on typing while the request runs.
    const content = draft.read();
    if (getContentProblem(content)) return;
    const send = async () => {
      const stored = await update({ data: { id, content }, opened: { content: opened.current } });
      // Both steps run only after the update has succeeded, so a failed save leaves the draft
      // changed and the baseline as it was. The stored text becomes the baseline of the next save;
      // with the old one, the user's own save would look like a colleague's change.
      opened.current = stored.content;
      // Marks the text that was sent, not what the editor holds by now, so that later typing still
      // counts as unsaved.
      draft.markSaved(content);
    };
    void runSave(send, {
      successMessage: "Article saved.",
      errorMessage: getUnsavedMessage("article", "Couldn't save article."),
    });
  }

  // A rename is shown at once, before the server confirms it. While only the text is being saved,
  // `variables.data` has no name, so the title neither changes nor shows its loader.
  const newName = isPending ? variables.data.name : undefined;
  return (
    <TextSourceColumn
      ariaLabel={source.name}
      titleNode={
        <SourceModalTitle
          sourceId={id}
          value={newName ?? source.name}
          placeholder={UNTITLED_ARTICLE}
          onSave={canManage ? rename : undefined}
          isSaving={newName !== undefined}
        />
      }
      actionsNode={
        <>
          <SourceDetails source={source} kind="article" />
          {canManage && <InviteArticleMembers mode="action-menu" />}
        </>
      }
      saveButton={
        canManage
          ? {
              label: "Save",
              isSaving,
              savingText: ArticleText.SAVING,
              problem: getContentProblem(draft.text),
              onClick: save,
            }
          : undefined
      }
      isChanged={draft.isChanged}
      hasChanges={() => !isHubSourceDeleted(id) && draft.hasChanges()}
      discardPrompt={DISCARD_ARTICLE}
      onClose={onClose}
    >
      <ArticleEditor
        initialContent={article.content}
        readOnly={!canManage}
        autoFocus={canManage}
        placeholder={ARTICLE_PLACEHOLDER}
        maxCharacters={ARTICLE_LENGTH.max}
        characterCountThreshold={ARTICLE_LENGTH.warning}
        onChange={draft.handleChange}
      />
    </TextSourceColumn>
  );
}
