/*
 * Swaps a text with a short roll: the old text moves out while the new one comes in from the other
 * side. A changed prop is noticed during render and stored together with the text it replaces.
 * Both spans then share one grid cell until a timer drops the old one.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { useEffect, useState } from "react";

const DURATION_MS = 300;

type Direction = "up" | "down";

/**
 * In em, and negative for up, as y grows downwards in CSS. For "up" the old text leaves to -0.6em
 * while the new one enters from 0.6em.
 */
const travel = (direction: Direction) => (direction === "up" ? -0.6 : 0.6);
const leave = (direction: Direction) =>
  keyframes({ to: { opacity: 0, transform: `translateY(${travel(direction)}em)` } });
const enter = (direction: Direction) =>
  keyframes({ from: { opacity: 0, transform: `translateY(${-travel(direction)}em)` } });

const Box = styled.span({ display: "inline-grid", justifyItems: "center", "> span": { gridArea: "1 / 1" } });

const Incoming = styled.span<{ rollsTo?: Direction }>(({ rollsTo, theme }) => ({
  animation: rollsTo && `${enter(rollsTo)} ${DURATION_MS}ms ${theme.easings.swift}`,
  "@media (prefers-reduced-motion: reduce)": { animation: "none" },
}));

const Outgoing = styled.span<{ rollsTo: Direction }>(({ rollsTo, theme }) => ({
  animation: `${leave(rollsTo)} ${DURATION_MS}ms ${theme.easings.swift} forwards`,
  "@media (prefers-reduced-motion: reduce)": { animation: "none", opacity: 0 },
}));

interface Roll {
  text: string;
  order: number;
  outgoing?: { text: string; direction: Direction };
}

/** A counter's text, which rolls down when `order` falls and up otherwise. */
export function RollingText({ text, order = 0 }: { text: string; order?: number }) {
  const [roll, setRoll] = useState<Roll>({ text, order });
  // The stored roll still holds what was shown before. Going from order 5 to 4 gives "down"; a new
  // text with an equal order gives "up".
  if (text !== roll.text)
    setRoll({ text, order, outgoing: { text: roll.text, direction: order < roll.order ? "down" : "up" } });
  else if (order !== roll.order) setRoll({ ...roll, order });

  const { outgoing } = roll;
  // Each new text creates a new `outgoing` object, so a change within the 300 ms restarts the
  // timer. A change of `order` alone keeps the object, and the timer runs on.
  useEffect(() => {
    if (!outgoing) return;
    const timer = setTimeout(() => setRoll((current) => ({ ...current, outgoing: undefined })), DURATION_MS);
    return () => clearTimeout(timer);
  }, [outgoing]);

  // The keys make React mount a new span when its text changes, which is what starts the animation
  // afresh.
  return (
    <Box>
      {outgoing && (
        <Outgoing key={`from-${outgoing.text}`} rollsTo={outgoing.direction} aria-hidden>
          {outgoing.text}
        </Outgoing>
      )}
      <Incoming key={text} rollsTo={outgoing?.direction}>
        {text}
      </Incoming>
    </Box>
  );
}
