/*
 * Building blocks shared by the chat card and the contact card: a row with an avatar, a text
 * column and an unseen badge. The avatar picks one of several forms from the connection, queue and
 * agent data it is given, and the text column joins name and time above a clamped message. The
 * pieces get their data through props, apart from the language and the translations.
 */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { Person } from "@/icons/lib/Person";
import { QueueWaitingTimeIndicator } from "../../chat/island/QueueWaitingTimeIndicator";
import { Avatar } from "../../elements/Avatar";
import { useApplicationState, useLocalize } from "../../store/store-context";
import { clampLines, OneLine } from "../view-parts";

/**
 * Half the height as the radius gives a bar round ends, and makes a circle when width and height
 * are equal: 40 by 40 gets a radius of 20.
 */
export const Placeholder = styled.span<{ width?: number | string; height: number; radius?: number }>(
  ({ width, height, radius = height / 2, theme }) => ({
    display: "block",
    flex: "none",
    width,
    height,
    borderRadius: radius,
    background: theme.colors.surfaceVariant,
  }),
);

const Portrait = styled.span({ position: "relative", display: "flex", flex: "none" });

/**
 * Size and round shape come from `Placeholder`, and the colours here override its background.
 */
const GenericAvatar = styled(Placeholder)(({ theme }) => ({
  display: "grid",
  placeItems: "center",
  background: theme.colors.cta,
  color: theme.colors.ctaText,
}));

/**
 * The shadow is a ring in the colour of the surface that sets the dot off from the picture.
 * `insetInlineEnd` moves the dot to the other side in right-to-left languages.
 */
const OnlineDot = styled.span(({ theme }) => ({
  position: "absolute",
  bottom: 0,
  insetInlineEnd: 0,
  width: 10,
  height: 10,
  borderRadius: "50%",
  background: theme.colors.success,
  boxShadow: `0 0 0 2px ${theme.colors.surface}`,
}));

interface ContactAvatarProps {
  isConnected?: boolean;
  showQueueInformation?: boolean;
  avatarUrl: string | null;
  currentAgentName: string;
  queueWaitingTime?: number;
  availability?: "online" | "offline";
  size?: number;
}

/**
 * The order of the checks is the priority. Without a connection the other data is not looked at,
 * and queue information comes before the agent. `isConnected` defaults to true for callers such as
 * the contact card that do not pass it.
 */
export function ContactAvatar({
  isConnected = true,
  showQueueInformation,
  avatarUrl,
  currentAgentName,
  queueWaitingTime,
  availability,
  size = 32,
}: ContactAvatarProps) {
  const localize = useLocalize();
  if (!isConnected) return <Placeholder width={size} height={size} />;
  if (showQueueInformation) return <QueueWaitingTimeIndicator size={size} waitingTime={queueWaitingTime} />;
  // An availability that is not given does not count as offline: a named agent is then shown, just
  // without the dot.
  if (!currentAgentName || availability === "offline") {
    return (
      <GenericAvatar width={size} height={size}>
        <Person width={size * 0.55} height={size * 0.55} aria-hidden />
      </GenericAvatar>
    );
  }
  return (
    <Portrait>
      <Avatar imgUrl={avatarUrl} text={currentAgentName} imgAlt={localize("current_agent_avatar")} size={size} />
      {availability === "online" && <OnlineDot data-testid="online-status-indicator" />}
    </Portrait>
  );
}

export const SummaryRow = styled.div({ display: "flex", alignItems: "center", gap: 12 });

/**
 * A flex item does not shrink below its content by default, so without `minWidth: 0` a long line
 * would push the badge out of the row.
 */
export const SummaryText = styled.span({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  gap: 2,
  minWidth: 0,
  fontWeight: 400,
});

const AgentName = styled(OneLine)(({ theme }) => ({
  color: theme.colors.secondaryTextColor,
  ...theme.typography.caption,
}));

/**
 * Breaking anywhere keeps a long URL inside the card.
 */
const Message = styled.span<{ lines: number }>(({ lines }) => ({
  ...clampLines(lines),
  overflowWrap: "anywhere",
  a: { color: "inherit" },
}));

interface AgentLineProps {
  agentName: string;
  lastMessageTimestamp?: number;
  message: ReactNode;
  lines: number;
}

function formatMessageTime(timestamp: number, language: string): string {
  const date = new Date(timestamp);
  // Compares calendar days in local time, not elapsed hours. A message from 23:50 read at 00:10
  // already shows its date instead of the time.
  const isToday = date.toDateString() === new Date().toDateString();
  return date.toLocaleString(language, isToday ? { timeStyle: "short" } : { month: "short", day: "numeric" });
}

export function AgentLine({ agentName, lastMessageTimestamp, message, lines }: AgentLineProps) {
  const language = useApplicationState("language");
  // An empty name or a missing timestamp is filtered out together with its separator. If both are
  // missing the result is an empty string, and the line is not drawn.
  const byline = [agentName, lastMessageTimestamp && formatMessageTime(lastMessageTimestamp, language)]
    .filter(Boolean)
    .join(" • ");
  return (
    <SummaryText>
      {byline && <AgentName data-testid="agent-name">{byline}</AgentName>}
      <Message lines={lines}>{message}</Message>
    </SummaryText>
  );
}

const Badge = styled.span(({ theme }) => ({
  flex: "none",
  boxSizing: "border-box",
  minWidth: 20,
  padding: "0 6px",
  borderRadius: 10,
  background: theme.colors.notification,
  color: theme.colors.notificationContrast,
  fontSize: 12,
  fontWeight: 600,
  lineHeight: "20px",
  textAlign: "center",
}));

/**
 * A count of 0 gives false, which React does not draw.
 */
export const UnseenCount = ({ count }: { count: number }) =>
  count > 0 && <Badge data-testid="unseen-messages-indicator">{count}</Badge>;
