import type { ReactNode } from "react";
import ReactMarkdown, { type Options } from "react-markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { ContentBoundary } from "../content-boundary/ContentBoundary";

interface MarkdownProps extends Omit<Options, "children"> {
  children: string;
  /** What is shown of a text that can't be parsed; by default the text as it was written. */
  plainText?: ReactNode;
  /** The text's HTML isn't parsed, so that any amount of it is harmless. */
  ignoresHtml?: boolean;
}

/** Markdown from outside. Whatever it holds, it doesn't affect its surroundings. */
export function Markdown({ plainText, ignoresHtml, children, ...options }: MarkdownProps) {
  const fallback = plainText ?? <div style={keepWhiteSpace(children)}>{children}</div>;
  if (!isParsableMarkdown(children, { ignoresHtml })) return fallback;
  return (
    <ContentBoundary fallback={fallback} resetKeys={[children]}>
      <ReactMarkdown {...options}>{children}</ReactMarkdown>
    </ContentBoundary>
  );
}
