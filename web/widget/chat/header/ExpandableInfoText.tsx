/*
 * Shows a Markdown text that is cut to a fixed height when it is too long, with a button to unfold
 * it. The text is measured after layout, and the collapsed state is then derived from that
 * measurement, the reader's choice and a temporary hold set by the parent's props.
 */
import styled from "@emotion/styled";
import { useLayoutEffect, useRef, useState } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { IconButton } from "../../elements/buttons";
import { ChevronDownIcon, ChevronUpIcon } from "../../elements/icons/widget-icons";
import { Row } from "../../elements/layout";
import { useLocalize } from "../../store/store-context";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { useLinkGuard } from "../island/use-link-guard";

const COLLAPSED_HEIGHT = 40;
const COLLAPSED_LIMIT = 120;

/**
 * `interpolateSize` is what lets the height animate between the pixel value and `auto`; where a
 * browser lacks it, the change is immediate.
 */
const Clip = styled.div(({ theme }) => ({
  flex: 1,
  overflow: "hidden",
  whiteSpace: "pre-line",
  overflowWrap: "anywhere",
  interpolateSize: "allow-keywords",
  transition: `height 250ms ${theme.easings.smooth}`,
}));

interface ExpandableInfoTextProps {
  /** Markdown. Give the component a new key for a new text. */
  text: string;
  isLoadingHistory?: boolean;
  forceExpanded?: boolean;
  forceCollapsed?: boolean;
  isUploadDrawerVisible?: boolean;
}

export function ExpandableInfoText({
  text,
  isLoadingHistory,
  forceExpanded,
  forceCollapsed,
  isUploadDrawerVisible,
}: ExpandableInfoTextProps) {
  const localize = useLocalize();
  const ref = useRef<HTMLDivElement>(null);
  const [isOverflowing, setIsOverflowing] = useState(false);
  const [wantsExpanded, setWantsExpanded] = useState(false);
  const [isHeldCollapsed, setIsHeldCollapsed] = useState(false);
  // A text that fits is never collapsed, and a hold overrides the reader's wish without erasing
  // it, so the text unfolds again when the hold ends.
  const isCollapsed = isOverflowing && (!wantsExpanded || isHeldCollapsed);

  useLayoutEffect(() => {
    // Runs while `isOverflowing` is still false, so the full text is measured and not the
    // shortened one: a height of 60 exceeds 40 and collapses it, 40 itself does not. It isn't
    // repeated for a new `text`, hence the need for a new key.
    setIsOverflowing(!forceExpanded && (ref.current?.scrollHeight ?? 0) > COLLAPSED_HEIGHT);
  }, [forceExpanded]);
  useUpdateEffect(() => {
    if (isLoadingHistory) setWantsExpanded(false);
  }, [isLoadingHistory]);
  // The hold outlasts `forceCollapsed` for as long as the upload drawer is visible.
  useUpdateEffect(() => {
    if (forceCollapsed) setIsHeldCollapsed(true);
    else if (!isUploadDrawerVisible) setIsHeldCollapsed(false);
  }, [forceCollapsed, isUploadDrawerVisible]);
  useLinkGuard(ref);

  // Follows what is on screen, not `wantsExpanded`. When a hold has collapsed a text that the
  // reader had unfolded, inverting the wish would keep it collapsed and the press would seem to do
  // nothing.
  function toggle() {
    setWantsExpanded(isCollapsed);
    setIsHeldCollapsed(false);
  }

  return (
    <Row verticalAlign={isOverflowing ? "top" : "center"} gap={8} style={{ minHeight: COLLAPSED_HEIGHT }}>
      <Clip ref={ref} style={{ height: isCollapsed ? COLLAPSED_HEIGHT : "auto" }}>
        <MarkdownTemplate
          template={text}
          linkComponent={TextLink}
          limit={isCollapsed ? COLLAPSED_LIMIT : undefined}
          preserveLists
        />
      </Clip>
      {isOverflowing && (
        <IconButton aria-label={localize(isCollapsed ? "show_more" : "show_less")} onClick={toggle}>
          {isCollapsed ? <ChevronDownIcon size={20} /> : <ChevronUpIcon size={20} />}
        </IconButton>
      )}
    </Row>
  );
}
