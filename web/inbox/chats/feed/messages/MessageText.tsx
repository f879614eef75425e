import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { easeLayout } from "@/foundation/format/ease-layout";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { getWordPattern, highlightMarkdown } from "./highlight-markdown";
import { isSoleEmoji } from "./is-sole-emoji";
import styles from "./MessageText.module.css";

const RichText = lazyWithRetry(async () => (await import("@/design-system/rich-text/RichText")).RichText);

function markWords(text: string, query: string): ReactNode {
  const pattern = getWordPattern(query);
  if (!pattern) return text;
  const marks = [...text.matchAll(pattern)];
  const ends = [0, ...marks.map(({ index, 0: word }) => index + word.length)];
  return ends.map((start, at) => {
    const mark = marks[at];
    return (
      <span key={start}>
        {text.slice(start, mark?.index)}
        {mark && <mark>{mark[0]}</mark>}
      </span>
    );
  });
}

interface MessageTextProps {
  text: string;
  formatting?: unknown;
  /** Words to mark. */
  query?: string;
}

/** A message's text. Plain text is never parsed as markdown. */
export function MessageText({ text: source, formatting, query = "" }: MessageTextProps) {
  const text = easeLayout(source);
  const plainText = (
    <div className={isSoleEmoji(text) ? styles["sole-emoji"] : undefined} style={keepWhiteSpace(text)}>
      {markWords(text, query)}
    </div>
  );
  if (formatting !== "commonmark") return plainText;
  return (
    <ContentBoundary fallback={plainText}>
      <div className="rich-text-container">
        <RichText plainText={plainText}>{highlightMarkdown(text, query)}</RichText>
      </div>
    </ContentBoundary>
  );
}
