/*
 * Texts shared by the new and the existing article, and the one check of content that both use for
 * the button and again before sending.
 */
import { ARTICLE_LENGTH, ArticleText } from "@/services/knowledge/knowledge-hub";

export const UNTITLED_ARTICLE = "Untitled article";
export const ARTICLE_PLACEHOLDER = "Write what your AI should know";
export const DISCARD_ARTICLE = "Do you want to discard your changes or keep editing your article?";

/** Why a text can't be saved as an article. */
export function getContentProblem(content: string): string | null {
  // Text of only spaces or line breaks counts as missing.
  if (!content.trim()) return ArticleText.MISSING_CONTENT;
  // Counts the untrimmed text, as it is sent. Exactly the maximum is still allowed.
  return content.length > ARTICLE_LENGTH.max ? ArticleText.CONTENT_OVER_LIMIT : null;
}
