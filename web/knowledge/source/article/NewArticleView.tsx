/*
 * Holds the title and the text of an article that doesn't exist yet, and creates it on save. The
 * title is React state and the text lives in a markdown draft; `hasChanges` compares both with
 * what was last saved. After a successful save the user is led back to the knowledge list, unless
 * something was typed in the meantime.
 */
import { useRef, useState } from "react";
import { ArticleEditor } from "@/composer/article/ArticleEditor";
import { Heading } from "@/design-system/heading/Heading";
import { Input } from "@/design-system/input/Input";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useLatest } from "@/foundation/react/use-latest";
import { useAddArticle, useUpdateArticle } from "@/services/knowledge/hub/articles";
import { ARTICLE_LENGTH, ArticleText } from "@/services/knowledge/knowledge-hub";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { useAddWrittenSource } from "../../sources/add/use-add-written-source";
import { TextSourceColumn } from "../TextSourceColumn";
import { useMarkdownDraft } from "../use-markdown-draft";
import { ARTICLE_PLACEHOLDER, DISCARD_ARTICLE, getContentProblem, UNTITLED_ARTICLE } from "./article-texts";
import { validateTitle } from "./validate-title";

/** Writes an article for the AI agent of the route, or for the Copilot. */
export function NewArticleView() {
  const { agentId, navigateToKnowledgeRoot } = useKnowledgePage();
  const [title, setTitle] = useState("");
  const draft = useMarkdownDraft("");
  const { mutateAsync: create } = useAddArticle();
  const { mutateAsync: update } = useUpdateArticle();
  // Takes an update next to the create because a save can fail after the article was created, when
  // it is given to the agent. Trying again must then not create a second article.
  const add = useAddWrittenSource<{ name: string; content: string }>({
    agentId,
    create: (data) => create({ data }),
    update: (id, text) => update({ data: { id, ...text } }),
  });
  const { run, isPending } = useAsyncAction();
  // `save` keeps the title of the render it was called from. After its awaits, `hasChanges` has to
  // see what the input holds by then, hence the ref.
  const current = useLatest(title);
  const savedTitle = useRef("");
  const hasChanges = () => current.current !== savedTitle.current || draft.hasChanges();

  async function save() {
    const content = draft.read();
    // With an empty previous title, a title of spaces counts as unchanged and is refused without a
    // toast. The save button already gives the reason in that case.
    const { isValid, trimmed } = validateTitle(title, "", { showErrorToast: true });
    if (!isValid || getContentProblem(content)) return;
    const send = async () => {
      await add({ name: trimmed, content });
      // The title as typed, not the trimmed one, because `hasChanges` compares it with the input.
      // For " Japan " the server gets "Japan"; remembering that instead would leave the form
      // changed and keep the user on the page.
      savedTitle.current = title;
      draft.markSaved(content);
    };
    // Failure is reported by the toast and gives a falsy result, so the form stays open with its
    // text.
    const isDone = await run(send, { successMessage: "Article added.", errorMessage: "Couldn't add source" });
    // What was typed meanwhile isn't saved yet.
    if (isDone && !hasChanges()) void navigateToKnowledgeRoot();
  }

  return (
    <TextSourceColumn
      ariaLabel="New article"
      titleNode={
        <Heading as="h1" size="xs">
          New article
        </Heading>
      }
      saveButton={{
        label: "Save",
        isSaving: isPending,
        savingText: ArticleText.SAVING,
        problem: title.trim() ? getContentProblem(draft.text) : ArticleText.MISSING_TITLE_OR_CONTENT,
        onClick: () => void save(),
      }}
      isChanged={title !== "" || draft.isChanged}
      hasChanges={hasChanges}
      discardPrompt={DISCARD_ARTICLE}
    >
      <Input
        autoFocus
        aria-label="Title"
        placeholder={UNTITLED_ARTICLE}
        value={title}
        onChange={({ target }) => setTitle(target.value)}
      />
      <ArticleEditor
        autoFocus={false}
        placeholder={ARTICLE_PLACEHOLDER}
        maxCharacters={ARTICLE_LENGTH.max}
        characterCountThreshold={ARTICLE_LENGTH.warning}
        onChange={draft.handleChange}
      />
    </TextSourceColumn>
  );
}
