/*
 * Draws a ring of twelve segments with a light running round it, and the waiting time or an
 * hourglass in the middle. CSS alone moves the light, so no render is needed per frame, and `memo`
 * skips renders while the size and time stay the same.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { range } from "es-toolkit";
import { memo } from "react";
import { HourglassIcon } from "../../elements/icons/widget-icons";

const SEGMENTS = 12;
const TURN_MS = 3000;

/**
 * A segment fades out over the first 1800 ms of a turn and stays dark for the other 1200, which
 * forms the tail.
 */
const glow = keyframes({ from: { opacity: 1 }, "60%, 100%": { opacity: 0 } });

const Ring = styled.div(({ theme: { colors } }) => ({
  position: "relative",
  display: "grid",
  placeItems: "center",
  borderRadius: "50%",
  background: colors.cautionDimmed,
  color: colors.primaryTextColor,
  fontWeight: 600,
  lineHeight: 1,
  "& > svg:first-of-type": { position: "absolute", inset: 0 },
  rect: { fill: colors.cautionDesaturated },
  "rect + rect": { fill: colors.caution, animation: `${glow} ${TURN_MS}ms linear infinite` },
}));

/**
 * More digits get smaller type to fit the ring: 7 is set at 16, 42 at 12.8 and 120 at 9.6.
 */
const getWaitingTimeFontSize = (waitingTime: number) => (waitingTime < 10 ? 16 : waitingTime < 100 ? 12.8 : 9.6);

export const QueueWaitingTimeIndicator = memo(function QueueWaitingTimeIndicator({
  size,
  waitingTime,
}: {
  size: number;
  waitingTime?: number;
}) {
  // The top segment, centred at x = 16 in a box of 32, so turning it round (16, 16) in steps of 30
  // degrees places the others. The delays are negative to start each one partway through its turn:
  // segment 3 gets (3 / 12 - 1) * 3000 = -2250 ms.
  const segment = { x: 15, y: 1, width: 2, height: 4, rx: 1 };
  return (
    <Ring style={{ width: size, height: size }}>
      <svg width={size} height={size} viewBox="0 0 32 32" aria-hidden="true">
        {range(SEGMENTS).map((index) => (
          <g key={index} transform={`rotate(${(index * 360) / SEGMENTS} 16 16)`}>
            <rect {...segment} />
            <rect {...segment} style={{ animationDelay: `${(index / SEGMENTS - 1) * TURN_MS}ms` }} />
          </g>
        ))}
      </svg>
      {waitingTime !== undefined && Number.isFinite(waitingTime) ? (
        <span style={{ fontSize: getWaitingTimeFontSize(waitingTime) }}>{waitingTime}</span>
      ) : (
        <HourglassIcon size={14} />
      )}
    </Ring>
  );
});
