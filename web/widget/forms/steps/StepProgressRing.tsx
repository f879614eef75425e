/*
 * Shows how far a form has come, as a small ring and a text such as "2/4".
 */
import styled from "@emotion/styled";

const Track = styled.circle(({ theme }) => ({ stroke: theme.colors.borderSubtle }));

const Arc = styled.circle(({ theme }) => ({
  stroke: theme.colors.success,
  transition: `stroke-dashoffset 300ms ${theme.easings.swift}`,
}));

/** A ring that is filled clockwise from the top, by a fraction from 0 to 1. */
export function ProgressRing({ size, fraction }: { size: number; fraction: number }) {
  // The radius is one less than half the size, so the 2px stroke stays inside the box. Size 18
  // gives radius 8 and a circumference of about 50.3; a fraction of 0.25 offsets the single dash
  // by about 37.7 and leaves a quarter visible. A round cap would still paint a dot at 0, hence
  // the butt cap.
  const center = size / 2;
  const circle = { cx: center, cy: center, r: center - 1 };
  const circumference = 2 * Math.PI * circle.r;
  return (
    <svg width={size} height={size} viewBox={`0 0 ${size} ${size}`} fill="none" strokeWidth={2} aria-hidden>
      <Track {...circle} />
      <Arc
        {...circle}
        strokeLinecap={fraction > 0 ? "round" : "butt"}
        strokeDasharray={circumference}
        strokeDashoffset={circumference * (1 - fraction)}
        transform={`rotate(-90 ${center} ${center})`}
      />
    </svg>
  );
}

const Progress = styled.span(({ theme }) => ({
  display: "flex",
  alignItems: "center",
  gap: 8,
  color: theme.colors.secondaryTextColor,
  fontSize: 13,
  fontVariantNumeric: "tabular-nums",
}));

export function StepProgressRing({ stepNumber, totalSteps }: { stepNumber: number; totalSteps: number }) {
  // Zero steps give an empty ring, where 1/0 capped at 1 would give a full one.
  return (
    <Progress>
      <ProgressRing size={18} fraction={totalSteps === 0 ? 0 : Math.min(stepNumber / totalSteps, 1)} />
      {`${stepNumber}/${totalSteps}`}
    </Progress>
  );
}
