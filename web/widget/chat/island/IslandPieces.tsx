/*
 * Draws the overlapping round pictures at the start of the island: logo, avatar, clock, waiting
 * time and lost connection. Each sits in its own `Fade`, driven by whether its data is there or by
 * a flag from `HeaderIsland`, so one can leave while another enters. The expanded state sets the
 * sizes they share.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { Avatar } from "../../elements/Avatar";
import { ChatBubbleIcon } from "../../elements/icons/ChatBubbleIcon";
import { ClockIcon, DisconnectedIcon } from "../../elements/icons/widget-icons";
import { Row } from "../../elements/layout";
import { Fade } from "../../elements/Presence";
import type { WidgetUser } from "../../store/records.types";
import { useApplicationState, useLocalize } from "../../store/store-context";
import { DEFAULT_LOGO } from "../header/header-data";
import { ISLAND } from "./island-dimensions";
import { QueueWaitingTimeIndicator } from "./QueueWaitingTimeIndicator";

/**
 * Each piece covers 8 pixels of the one before it, except that the logo's `zIndex` keeps it on
 * top. With no pieces the row disappears, so it leaves no gap before the labels.
 */
const Pieces = styled(Row)({
  alignItems: "center",
  "&:empty": { display: "none" },
  "& > * + *": { marginInlineStart: -8 },
  // A piece that is leaving makes room at once.
  "& > [inert]": { position: "absolute" },
});

/**
 * The ring has the island's own background colour, so overlapping discs look cut out from each
 * other.
 */
const Disc = styled.div(({ theme }) => ({
  display: "grid",
  placeItems: "center",
  overflow: "hidden",
  borderRadius: "50%",
  background: theme.colors.surfaceVariant,
  boxShadow: `0 0 0 2px ${theme.colors.surface}`,
  img: { width: "100%", height: "100%", objectFit: "contain" },
}));

const Unit = styled.div(({ theme }) => ({
  marginTop: 2,
  fontSize: 10,
  lineHeight: 1,
  textAlign: "center",
  color: theme.colors.secondaryTextColor,
}));

interface IslandPiecesProps {
  isIslandExpanded: boolean;
  logoPath?: string;
  /** Whose avatar to show. */
  agent?: WidgetUser;
  showClock: boolean;
  showWaitingTime: boolean;
  showDisconnectedIcon: boolean;
  /**
   * Can be undefined while `showWaitingTime` is true; the indicator then draws an hourglass and
   * the minutes label is left out.
   */
  queueWaitingTime?: number;
}

export function IslandPieces({
  isIslandExpanded,
  logoPath,
  agent,
  showClock,
  queueWaitingTime,
  ...props
}: IslandPiecesProps) {
  const { colors } = useTheme();
  const localize = useLocalize();
  const availability = useApplicationState("availability");
  // 36 pixels expanded and 32 collapsed, for every piece but the logo.
  const size = isIslandExpanded ? ISLAND.avatarSizeBig : ISLAND.avatarSizeSmall;
  // The logo grows only next to the clock, to match that disc when expanded. Beside an avatar it
  // stays at 32 while the avatar grows to 36.
  const logoSize = showClock && isIslandExpanded ? ISLAND.logoSizeBig : ISLAND.logoSizeSmall;
  // The default logo is recognised by its path and drawn as an icon in the theme's colours;
  // another path is loaded as an image.
  const isDefaultLogo = logoPath === DEFAULT_LOGO;

  // The content of a `Fade` is evaluated even when `in` is false, which is why `agent` is read
  // with `?.` here.
  return (
    <Pieces noShrink>
      <Fade in={logoPath !== undefined}>
        <Disc
          style={{
            position: "relative",
            zIndex: 1,
            width: logoSize,
            height: logoSize,
            background: isDefaultLogo ? colors.cta : undefined,
          }}
        >
          {isDefaultLogo ? (
            <ChatBubbleIcon size={18} color={colors.ctaText} backgroundColor={colors.cta} />
          ) : (
            <img src={logoPath} alt={localize("company_logo")} />
          )}
        </Disc>
      </Fade>
      <Fade in={agent !== undefined}>
        <Avatar
          size={size}
          imgUrl={agent?.avatar}
          imgAlt={localize("current_agent_avatar")}
          text={agent?.name}
          availability={availability}
        />
      </Fade>
      <Fade in={showClock}>
        <Disc style={{ width: size, height: size }}>
          <ClockIcon size={20} />
        </Disc>
      </Fade>
      <Fade in={props.showWaitingTime}>
        <QueueWaitingTimeIndicator size={size} waitingTime={queueWaitingTime} />
        {isIslandExpanded && queueWaitingTime !== undefined && <Unit>{localize("minutes_short")}</Unit>}
      </Fade>
      <Fade in={props.showDisconnectedIcon}>
        <Disc style={{ width: size, height: size, color: colors.error }}>
          <DisconnectedIcon size={20} />
        </Disc>
      </Fade>
    </Pieces>
  );
}
