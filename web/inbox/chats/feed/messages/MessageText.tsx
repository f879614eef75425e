import type { ReactNode } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { easeLayout, splitForLayout } from "@/foundation/format/ease-layout";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { isSoleEmoji } from "./is-sole-emoji";
import styles from "./MessageText.module.css";
import { getWordPattern } from "./word-pattern";

const RichText = lazyWithRetry(async () => (await import("@/design-system/rich-text/RichText")).RichText);
const LinkedText = lazyWithRetry(async () => (await import("./LinkedText")).LinkedText);

/** A cheap test that spares most messages the detection and its code. */
const mayHoldLinks = (text: string): boolean => /:\/\/|[\p{L}\d]\.\p{L}{2}/u.test(text);

/** Every second piece is a match. */
function markWords(text: string, pattern: RegExp | undefined): ReactNode {
  if (!pattern) return text;
  return text.split(pattern).map((piece, at) => {
    const Piece = at % 2 === 0 ? "span" : "mark";
    // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text have no other identity.
    return <Piece key={at}>{piece}</Piece>;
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
  const pattern = getWordPattern(query);
  const plainText = splitForLayout(text).map((part, index) => {
    const words = markWords(part, pattern);
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no other identity.
      <div key={index} className={isSoleEmoji(text) ? styles["sole-emoji"] : undefined} style={keepWhiteSpace(text)}>
        {mayHoldLinks(part) ? (
          <ContentBoundary fallback={words}>
            <LinkedText text={part}>{(piece) => markWords(piece, pattern)}</LinkedText>
          </ContentBoundary>
        ) : (
          words
        )}
      </div>
    );
  });
  if (formatting !== "commonmark") return plainText;
  // The search service's own marks count instead, where there are any.
  const markedText = text.replace(/<(\/?)highlight>/g, "<$1mark>");
  return (
    <ContentBoundary fallback={plainText}>
      <div className="rich-text-container">
        <RichText plainText={plainText} marked={markedText === text ? pattern : undefined}>
          {markedText}
        </RichText>
      </div>
    </ContentBoundary>
  );
}
