/*
 * Reads, adds and edits articles, whose data is cached in two places: the text in `articleQuery`,
 * the title and other details in `hubSourceQuery`. A new article is entered in the list by
 * `addHubSource`. An edit is answered with both parts together, which are then split over the two
 * caches.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createListedOnce } from "@/foundation/query/create-listed-once";
import { createEntityQuery, createMutationHook } from "@/foundation/query/resource";
import type { HubArticle } from "../knowledge.types";
import { hubSourceQuery } from "./hub-sources.get";
import { hubSourcesKeys } from "./hub-sources.keys";
import { addHubSource, hubSourcesQuery } from "./hub-sources.list";
import { type ArticleText, knowledgeHubClient } from "./knowledge-hub.instance";

/** An article's text. */
export const articleQuery = createEntityQuery<HubArticle>({
  getKey: hubSourcesKeys.getArticle,
  async fetch(source_id) {
    const { id, content, type } = await unwrap(knowledgeHubClient().getArticle({ source_id }));
    return { id, content, type };
  },
  freshness: "minute",
});

const addArticle = createListedOnce(hubSourcesQuery, {
  create: (article: ArticleText) => unwrap(knowledgeHubClient().addArticle(article)),
  // Titles alone aren't enough to recognise an article, since a question in the same list also
  // carries its text in `name`.
  isRequested: (made, { name }) => made.type === "ARTICLE" && made.name === name,
  update: ({ id }, article) => unwrap(knowledgeHubClient().updateArticle({ ...article, id })),
});

export const useAddArticle = createMutationHook({
  mutationFn: ({ data }: { data: ArticleText }, attempt) => addArticle(data, attempt),
  onSuccess: ({ id }) => addHubSource(id),
});

interface ArticleUpdate {
  /** Either a new title or a new text. */
  data: { id: string } & Partial<ArticleText>;
  opened?: Partial<ArticleText>;
}

export const useUpdateArticle = createMutationHook({
  async mutationFn({ data: { id, ...edited }, opened }: ArticleUpdate) {
    // Picks the cache that holds the edited field: `{ id, content }` is rebased on the article's
    // text, `{ id, name }` on the source. Without `opened` there is nothing to compare with, and
    // the edit is sent as it is.
    const query = edited.name === undefined ? articleQuery : hubSourceQuery;
    const changes = opened ? await query.rebase(id, edited, opened) : edited;
    return unwrap(knowledgeHubClient().updateArticle({ ...changes, id }));
  },
  // `content` is split off so that the source's entry stays free of the text.
  onSuccess({ content, ...source }, { data: { id } }) {
    articleQuery.set(id, { id, content, type: source.type });
    hubSourceQuery.set(source.id, source);
  },
});
