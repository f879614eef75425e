/*
 * Stacks a title, a subtitle and a message, and animates both the lines and the width of the block
 * around them. Each line moves between a shown and a hidden style, and the two optional ones stay
 * mounted until they have left. After each render a layout effect measures the marked texts on one
 * line and sets the block's width in pixels. Links in the title and the message are guarded, since
 * both can be clipped.
 */
import type { CSSObject } from "@emotion/react";
import styled from "@emotion/styled";
import { useLayoutEffect, useRef } from "react";
import { ELLIPSIS } from "../../elements/kit-element";
import { usePresence } from "../../elements/Presence";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { ISLAND } from "./island-dimensions";
import { useLinkGuard } from "./use-link-guard";

/**
 * The transition covers the block and its direct children, so the width and the lines move at the
 * same pace.
 */
const Block = styled.div(({ theme }) => ({
  minWidth: 0,
  maxWidth: "100%",
  "&, & > *": { transition: `all ${ISLAND.labelDuration}ms ${theme.easings.smooth}` },
}));

type LineProps = { isShown: boolean };

/** A line enters from `hidden` and leaves to it. */
function lineStyles(shown: CSSObject, hidden: CSSObject) {
  // Used twice: as the style of a line that leaves and as the starting style of one that enters.
  // `hidden` is spread last, so it can override the shared values.
  const away = { opacity: 0, maxHeight: 0, ...hidden };
  return ({ isShown }: LineProps): CSSObject => (isShown ? { ...shown, "@starting-style": away } : away);
}

/**
 * Rendered with `isShown` set, so it only enters. The limit of 20 pixels equals one line, which
 * also keeps a wrapped name to its first line.
 */
const Title = styled.h1<LineProps>(
  { ...ELLIPSIS, margin: 0, fontSize: ISLAND.titleFontSize, fontWeight: 600, lineHeight: "20px" },
  lineStyles({ maxHeight: 20 }, { transform: "translateY(-50px)", filter: "blur(12px)" }),
);

const Subtitle = styled.div<LineProps>(
  { ...ELLIPSIS, fontSize: ISLAND.subtitleFontSize, lineHeight: "16px" },
  lineStyles({ opacity: 0.7, maxHeight: 19, marginTop: 2 }, { marginTop: 0 }),
);

/**
 * Seven lines of 13 * 1.2 = 15.6 pixels make 109.2, which fits under the limit of 112. The limit
 * is a number because `max-height` can't animate from `none`.
 */
const Message = styled.div<LineProps>(
  {
    display: "-webkit-box",
    WebkitBoxOrient: "vertical",
    WebkitLineClamp: 7,
    overflow: "hidden",
    overflowWrap: "anywhere",
    whiteSpace: "pre-line",
    fontSize: ISLAND.messageFontSize,
    lineHeight: 1.2,
  },
  lineStyles({ maxHeight: 112, marginTop: 4 }, { marginTop: 0, transform: "translateY(50px)", filter: "blur(12px)" }),
);

/**
 * Measures the text as if it had unlimited room. A width of 101.4 is read as 101, and the extra
 * pixel makes it 102, so the last word doesn't wrap or get cut.
 */
function measureOneLine(text: HTMLElement): number {
  text.style.whiteSpace = "nowrap";
  // `offsetWidth` is rounded.
  const width = text.offsetWidth + 1;
  // Clears only the inline value, so the inherited `white-space` applies again.
  text.style.whiteSpace = "";
  return width;
}

interface IslandLabelsProps {
  isIslandExpanded: boolean;
  title: string;
  subtitle?: string;
  message?: string;
  shouldTitleSupportMarkdown: boolean;
  /** A name that doesn't fit loses whole words, so that "Nora Lindqvist" becomes "Nora". */
  isName: boolean;
}

export function IslandLabels({
  isIslandExpanded,
  title,
  subtitle,
  message,
  shouldTitleSupportMarkdown,
  isName,
}: IslandLabelsProps) {
  // An empty text counts as absent, so no blank line is shown for it.
  const showSubtitle = isIslandExpanded && Boolean(subtitle);
  const showMessage = isIslandExpanded && Boolean(message);
  // Stays true while the line leaves, so that its closing transition has an element to run on.
  const hasSubtitle = usePresence(showSubtitle, ISLAND.labelDuration);
  const hasMessage = usePresence(showMessage, ISLAND.labelDuration);
  const blockRef = useRef<HTMLDivElement>(null);
  const titleRef = useRef<HTMLHeadingElement>(null);
  const messageRef = useRef<HTMLDivElement>(null);
  useLinkGuard(titleRef);
  useLinkGuard(messageRef);

  // The width is set in pixels so that it can animate.
  useLayoutEffect(() => {
    const block = blockRef.current;
    if (!block) return;
    const expandedLimit = subtitle ? ISLAND.maxLabelWidthExpandedLarge : ISLAND.maxLabelWidthExpandedNormal;
    const limit = isIslandExpanded ? expandedLimit : ISLAND.maxLabelWidthCollapsed;
    // A subtitle that is leaving has lost its mark, so it no longer holds the block wide.
    const naturalWidths = [...block.querySelectorAll<HTMLElement>("[data-measured]")].map(measureOneLine);
    // Collapsed, a title measured at 97 gives 97 and one at 180 is held to 150. A message takes
    // the whole limit, since it wraps: 210 with a subtitle, 190 without. With nothing measured,
    // the 0 keeps the result from being -Infinity.
    block.style.width = `${showMessage ? limit : Math.min(limit, Math.max(0, ...naturalWidths))}px`;
  });

  return (
    <Block ref={blockRef}>
      {title && (
        <Title ref={titleRef} isShown style={isName ? { whiteSpace: "normal" } : undefined}>
          <span data-measured>
            {shouldTitleSupportMarkdown ? (
              <MarkdownTemplate template={title} linkComponent={TextLink} preserveLists />
            ) : (
              title
            )}
          </span>
        </Title>
      )}
      {hasSubtitle && (
        <Subtitle isShown={showSubtitle}>
          <span data-measured={showSubtitle || undefined}>{subtitle}</span>
        </Subtitle>
      )}
      {hasMessage && (
        <Message ref={messageRef} isShown={showMessage}>
          <MarkdownTemplate template={message ?? ""} linkComponent={TextLink} preserveLists />
        </Message>
      )}
    </Block>
  );
}
