/*
 * Draws the small counter at the corner of a launcher, which pops in by scaling up from nothing
 * when it mounts.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";

const pop = keyframes({ from: { transform: "scale(0)" } });

const Badge = styled.span<{ inBar: boolean }>(({ theme, inBar }) => ({
  position: "absolute",
  top: inBar ? -8 : -3,
  insetInlineEnd: inBar ? -6 : -3,
  minWidth: 20,
  padding: "0 5px",
  borderRadius: theme.borderRadius.round,
  background: theme.colors.notification,
  color: theme.colors.notificationContrast,
  fontSize: 12,
  fontWeight: 600,
  lineHeight: "20px",
  textAlign: "center",
  pointerEvents: "none",
  animation: `${pop} 300ms ${theme.easings.spring3}`,
}));

/**
 * A count of 99 is shown as it is and 100 becomes "99+". Zero is drawn as "0", so the caller
 * decides whether there is a badge.
 */
export function UnseenBadge({ count, inBar = false }: { count: number; inBar?: boolean }) {
  return (
    <Badge inBar={inBar} data-testid="unseen-badge">
      {count > 99 ? "99+" : count}
    </Badge>
  );
}
