import type { ReactNode } from "react";
import { type LinkComponent, linkTextNode, renderElement } from "./render-markup";
import type { WordNode, WordText } from "./word-tree";

export const WORD_CLASS = "typewriter-word";
const SEALED_STYLE = { animation: "none" };

export interface WordOptions {
  linkComponent?: LinkComponent;
  /** Words whose entrance has played. */
  sealed: Set<number>;
  /** The key that each word was last rendered with. */
  wordKeys: Map<number, string>;
}

/** Renders the first `visibleCount` words with the elements around them and the blanks between them. */
export function renderVisibleWords(roots: WordNode[], visibleCount: number, options: WordOptions): ReactNode {
  const { linkComponent, sealed, wordKeys } = options;
  let renderedCount = 0;
  const hasMore = () => renderedCount < visibleCount;

  function renderWord(word: string, isInsideLink: boolean, keyPrefix: string): ReactNode {
    const index = renderedCount++;
    const key = `${keyPrefix}-w${index}`;
    // Markdown that closes later moves a word into another element, where it mounts again.
    if ((wordKeys.get(index) ?? key) !== key) sealed.add(index);
    wordKeys.set(index, key);
    return (
      <span
        key={key}
        className={WORD_CLASS}
        data-word-index={index}
        style={sealed.has(index) ? SEALED_STYLE : undefined}
      >
        {isInsideLink ? word : linkTextNode(word, "a", linkComponent)}
      </span>
    );
  }

  function renderText({ segments }: WordText, isInsideLink: boolean, key: string): ReactNode {
    return segments.map(({ kind, text }) => {
      if (!hasMore()) return null;
      return kind === "word" ? renderWord(text, isInsideLink, key) : text;
    });
  }

  function renderNode(node: WordNode, isInsideLink: boolean, key: string): ReactNode {
    if (!hasMore()) return null;
    if (node.kind === "br") return <br key={key} />;
    if (node.kind === "text") return renderText(node, isInsideLink, key);
    const isLink = isInsideLink || node.tagName === "a";
    const children = node.children.map((child, at) => renderNode(child, isLink, `${key}.${at}`));
    return renderElement(node, children, key, linkComponent);
  }

  return roots.map((node, at) => renderNode(node, false, String(at)));
}
