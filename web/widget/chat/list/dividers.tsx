/*
 * Draws the separators of the list and the floating date over it. Each date divider registers its
 * node with the shared date tracker, and the floating date listens to that tracker to name the day
 * while scrolling. The new-messages divider has no part in this; it makes itself the list's scroll
 * target instead.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, useCallback, useEffect, useLayoutEffect, useRef, useState } from "react";
import { useTimeout } from "../../elements/behavior/effects";
import { kitElement } from "../../elements/kit-element";
import { REDUCED_MOTION, Text } from "../../elements/layout";
import { Fade } from "../../elements/Presence";
import { useLocalize, useWidgetSelector } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import type { DateDividerTracker, DateReport } from "./date-divider-tracker";
import { isSameDay } from "./list-rows";
import { useMessageList } from "./message-list-context";

const FLOATING_DATE_MS = 1500;

const Label = kitElement("div", { displayName: "DividerLabel" })(({ theme }) => ({
  ...theme.typography.caption,
  display: "flex",
  alignItems: "center",
  gap: 12,
  margin: "16px 0 4px",
  fontWeight: 500,
  "&::before, &::after": { content: '""', flex: 1, borderTop: "1px solid", borderColor: "inherit" },
}));

function DividerRow({ children, ...props }: ComponentProps<typeof Label>) {
  return (
    <Label role="row" {...props}>
      <Text role="gridcell">{children}</Text>
    </Label>
  );
}

function formatDay(store: WidgetStore, timestamp: number): string {
  const today = new Date();
  if (isSameDay(timestamp, today.getTime())) return store.localize("today");
  // `setDate` steps back a calendar day and returns milliseconds, so day 0 on the first of a month
  // becomes the last day of the previous one. It works on a copy because `today` is still needed
  // for the year below.
  if (isSameDay(timestamp, new Date(today).setDate(today.getDate() - 1))) return store.localize("yesterday");
  const date = new Date(timestamp);
  // The year appears only for dates outside the current year.
  const year = date.getFullYear() === today.getFullYear() ? undefined : "numeric";
  return date.toLocaleDateString(store.getApplicationState("language"), { day: "numeric", month: "long", year });
}

export function DateDivider({ timestamp }: { timestamp: number }) {
  const { dateTracker } = useMessageList();
  const text = useWidgetSelector((store) => formatDay(store, timestamp));
  // A ref callback with a cleanup: React registers the node on mount and removes it on unmount.
  // Keeping its identity between renders matters, as a new function would remove and add the
  // divider each time.
  const register = useCallback(
    (node: HTMLDivElement) => {
      dateTracker.add({ timestamp, node });
      return () => dateTracker.remove({ timestamp, node });
    },
    [dateTracker, timestamp],
  );
  return <DividerRow ref={register}>{text}</DividerRow>;
}

const DatePill = styled(Fade)(({ theme }) => ({
  ...theme.typography.caption,
  position: "absolute",
  zIndex: 1,
  top: 6,
  left: "50%",
  translate: "-50%",
  padding: "4px 10px",
  borderRadius: theme.borderRadius.round,
  background: theme.colors.inverse,
  color: theme.colors.inverseText,
  whiteSpace: "nowrap",
  pointerEvents: "none",
}));

/** Names the day for a moment whenever scrolling passes into another. */
export function FloatingDate({ tracker }: { tracker: DateDividerTracker }) {
  // A timestamp of 0 means that no day has been reported yet.
  const [shown, setShown] = useState({ timestamp: 0, isVisible: false });
  const text = useWidgetSelector((store) => formatDay(store, shown.timestamp));
  useEffect(() => {
    // The first day is stored without being shown, as nothing has been passed yet: 0 to 100 stays
    // hidden, 100 to 200 shows. A repeated timestamp returns the same state object, so nothing is
    // redrawn.
    const show = ({ timestamp }: DateReport) =>
      setShown((last) =>
        last.timestamp === timestamp ? last : { timestamp, isVisible: last.timestamp > 0 && timestamp > 0 },
      );
    tracker.subscribe(show);
    return () => tracker.unsubscribe(show);
  }, [tracker]);
  // Only the visibility changes here. The timestamp stays, so the pill keeps its text while it
  // fades out.
  useTimeout(
    useCallback(() => setShown({ ...shown, isVisible: false }), [shown]),
    shown.isVisible ? FLOATING_DATE_MS : null,
  );
  return <DatePill in={shown.isVisible}>{text}</DatePill>;
}

/**
 * Without a 100% step, the animation ends at the element's own scale.
 */
const pulse = keyframes({ "0%": { scale: "0.9" }, "50%": { scale: "1.05" } });

/**
 * Only the text cell pulses; the lines on both sides are pseudo-elements and stay still.
 */
const PulsingRow = styled(DividerRow)({
  "& > *": { animation: `${pulse} 625ms ease-in-out`, [REDUCED_MOTION]: { animation: "none" } },
});

export function NewMessagesDivider({ unseenCount }: { unseenCount: number }) {
  const localize = useLocalize();
  const { setScrollTargetNode } = useMessageList();
  const ref = useRef<HTMLDivElement>(null);
  // Runs on mount, before the first paint, and not when just the count changes. A divider that
  // moves to another row is mounted anew there and becomes the target again.
  useLayoutEffect(() => {
    if (ref.current) setScrollTargetNode(ref.current);
  }, [setScrollTargetNode]);
  return <PulsingRow ref={ref}>{localize(unseenCount === 1 ? "new_message" : "new_messages")}</PulsingRow>;
}
