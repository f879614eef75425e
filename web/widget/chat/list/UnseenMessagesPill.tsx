/*
 * Draws the button that leads down to unseen messages. It opens as a pill with a text label and
 * after 2.5 seconds shrinks to an arrow with a count, by animating the width of the label's clip.
 * The phase only moves from pill to button, so messages that arrive later change the count but
 * don't bring the label back.
 */
import styled from "@emotion/styled";
import { useCallback, useLayoutEffect, useRef, useState } from "react";
import { prefersReducedMotion } from "@/foundation/react/reduced-motion";
import { useTimeout } from "../../elements/behavior/effects";
import { focusRing } from "../../elements/buttons";
import { ArrowDownIcon } from "../../elements/icons/widget-icons";
import { BUTTON_RESET } from "../../elements/layout";
import { useLocalize } from "../../store/store-context";

const PILL_DELAY_MS = 2500;

const Pill = styled.button(BUTTON_RESET, ({ theme }) => ({
  ...theme.typography.caption,
  position: "relative",
  display: "flex",
  alignItems: "center",
  padding: 9,
  borderRadius: theme.borderRadius.round,
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.xl}`,
  fontWeight: 600,
  ...focusRing(theme),
}));

/**
 * The inner span keeps its full width even when the clip is at 0, so the text neither wraps nor
 * loses its measurable size.
 */
const LabelClip = styled.span(({ theme }) => ({
  overflow: "hidden",
  transition: `width 300ms ${theme.easings.smooth}`,
  span: { display: "block", width: "max-content", paddingInline: 6 },
}));

const Count = styled.span(({ theme }) => ({
  position: "absolute",
  top: -6,
  insetInlineEnd: -6,
  minWidth: 18,
  padding: "1px 5px",
  borderRadius: theme.borderRadius.round,
  background: theme.colors.notification,
  color: theme.colors.notificationContrast,
  fontSize: 11,
}));

export function UnseenMessagesPill({ unseenCount, onClick }: { unseenCount: number; onClick: () => void }) {
  const localize = useLocalize();
  // With reduced motion the label is skipped from the start, so there is no shrinking to animate.
  const [phase, setPhase] = useState<"pill" | "button">(() => (prefersReducedMotion() ? "button" : "pill"));
  const clipRef = useRef<HTMLSpanElement>(null);
  const labelRef = useRef<HTMLSpanElement>(null);
  useTimeout(
    useCallback(() => setPhase("button"), []),
    phase === "pill" ? PILL_DELAY_MS : null,
  );
  // A width transition needs lengths at both ends, so the label is measured: 100px of text plus
  // twice 6px padding gives 112px, later 0px. It runs after each render because the label's text
  // changes between singular and plural.
  useLayoutEffect(() => {
    if (clipRef.current) clipRef.current.style.width = `${phase === "pill" ? labelRef.current?.offsetWidth : 0}px`;
  });

  const isPlural = unseenCount > 1;
  // The visible label and count are hidden from assistive technology, and `aria-label` names the
  // action instead. The badge shows 99 as it is and 100 as "99+".
  return (
    <Pill
      type="button"
      aria-label={localize(isPlural ? "scroll_latest_messages" : "scroll_latest_message")}
      onClick={onClick}
    >
      <LabelClip ref={clipRef} aria-hidden="true">
        <span ref={labelRef}>{localize(isPlural ? "new_messages" : "new_message")}</span>
      </LabelClip>
      <ArrowDownIcon size={18} />
      <Count aria-hidden="true">{unseenCount < 100 ? unseenCount : "99+"}</Count>
    </Pill>
  );
}
