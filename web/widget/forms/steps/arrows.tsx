/*
 * Wraps shared icons as arrows that flip in right-to-left layouts. They are hidden from assistive
 * technology, so a button that shows nothing but an arrow needs a label of its own, as the step
 * navigation gives it.
 */
import styled from "@emotion/styled";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { ChevronRight } from "@/icons/lib/ChevronRight";

/** Mirrors an icon that points along the reading direction. */
const Directional = styled.span(({ theme }) => ({
  display: "inline-flex",
  flex: "none",
  transform: theme.isRtl ? "scaleX(-1)" : undefined,
  svg: { width: 18, height: 18 },
}));

export const BackArrow = () => (
  <Directional aria-hidden>
    <ArrowBack />
  </Directional>
);

export const ForwardArrow = () => (
  <Directional aria-hidden>
    <ArrowForward />
  </Directional>
);

export const ForwardChevron = () => (
  <Directional aria-hidden>
    <ChevronRight />
  </Directional>
);
