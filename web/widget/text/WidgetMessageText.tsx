/*
 * Shows a message's text in one of three ways: as a single link when there is a `url`, word by
 * word while it is streamed or its last words are still being revealed, and otherwise at once, as
 * Markdown or as plain text with its URLs linked. The component compares its props with those of
 * the previous render to notice the end of a stream, and `TypewriterText` reports back when the
 * reveal is over.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { easeLayout } from "@/foundation/format/ease-layout";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { TEXT_WRAP } from "../elements/kit-element";
import { MessageLink } from "./links";
import { MarkdownTemplate } from "./MarkdownTemplate";
import { linkTextNode } from "./render-markup";
import { TypewriterText } from "./TypewriterText";

/**
 * With "plaintext", every paragraph and list item takes its direction from its own words, so an
 * Arabic item can stand in an English list.
 */
const MarkdownContent = styled.div(TEXT_WRAP, ({ theme }) => ({
  strong: { fontWeight: 600 },
  "ul, ol": { margin: "6px 0", paddingInlineStart: 20 },
  "li + li": { marginTop: 2 },
  "p, li": { unicodeBidi: "plaintext" },
  code: {
    padding: "1px 4px",
    borderRadius: 4,
    fontFamily: "ui-monospace, Menlo, Consolas, monospace",
    fontSize: "0.9em",
    background: theme.colors.codeBlockBackgroundColor,
  },
  pre: { margin: "6px 0", whiteSpace: "pre-wrap", code: { display: "block", padding: 8 } },
}));

const Container = styled.div<{ withoutPaddings: boolean }>(TEXT_WRAP, ({ withoutPaddings }) => ({
  padding: withoutPaddings ? 0 : "10px 14px",
  // A streamed message starts without words, and its bubble must not jump when the first one comes.
  "&[data-streamed]": { minHeight: "1lh", boxSizing: "content-box" },
}));

interface WidgetMessageTextProps {
  text?: string;
  /** Makes the whole text a link. */
  url?: string | null;
  eventId?: string;
  shouldUseMarkdown?: boolean;
  isStreamingPreview?: boolean;
  scrollToBottom?: () => void;
  withoutPaddings?: boolean;
}

export function WidgetMessageText({
  text: source = "",
  url,
  eventId,
  scrollToBottom,
  ...props
}: WidgetMessageTextProps) {
  const text = easeLayout(source);
  const { shouldUseMarkdown = false, isStreamingPreview = false, withoutPaddings = false } = props;
  // Keeps `TypewriterText` mounted after the stream has ended, until it reports that it is done.
  // Without it, the remaining words would appear all at once.
  const [isAnimating, setIsAnimating] = useState(false);
  const [last, setLast] = useState({ text, isStreamingPreview, wasStreamed: isStreamingPreview });
  // State is set during the render, so React renders again before it shows anything. The condition
  // ends the loop, because the second pass finds `last` equal to the props.
  if (text !== last.text || isStreamingPreview !== last.isStreamingPreview) {
    // `wasStreamed` never goes back to false, so the minimum height stays when the preview ends.
    setLast({ text, isStreamingPreview, wasStreamed: last.wasStreamed || isStreamingPreview });
    // The final text may bring more words than the last chunk did.
    if (last.isStreamingPreview && !isStreamingPreview && text !== last.text) setIsAnimating(true);
  }

  function renderText() {
    if (isStreamingPreview || isAnimating) {
      return (
        <TypewriterText
          text={text}
          linkComponent={MessageLink}
          parseMarkdown={shouldUseMarkdown}
          setIsAnimating={(isRunning, isFinished) => {
            setIsAnimating(isRunning);
            if (isFinished) scrollToBottom?.();
          }}
        />
      );
    }
    return shouldUseMarkdown ? (
      <MarkdownTemplate template={text} linkComponent={MessageLink} />
    ) : (
      linkTextNode(text, "link", MessageLink)
    );
  }

  // `|| undefined` leaves the attribute out. React would write a false `data-streamed` as "false",
  // which the `[data-streamed]` selector still matches.
  return (
    <Container
      id={eventId || undefined}
      data-streamed={last.wasStreamed || undefined}
      style={keepWhiteSpace(text)}
      withoutPaddings={withoutPaddings}
    >
      {url ? (
        <MessageLink href={url}>{text}</MessageLink>
      ) : shouldUseMarkdown ? (
        <MarkdownContent>{renderText()}</MarkdownContent>
      ) : (
        renderText()
      )}
    </Container>
  );
}
