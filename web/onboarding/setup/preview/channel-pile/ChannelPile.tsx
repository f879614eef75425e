/*
 * Turns the list of channels, oldest first, into cards whose depth counts back from the newest.
 * The depth gives each card its row and its place in the pile, which reach the stylesheet as
 * custom properties. Removed channels can stay for a while as leaving cards, and an empty ghost
 * card closes the pile.
 */
import { useEffect, useRef, useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { useLeavingItems } from "@/design-system/motion/use-leaving-items";
import { Text } from "@/design-system/text/Text";
import { DesignToken, DurationToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { ThemeClassName } from "@/foundation/theme/theme.types";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import type { ChannelPreviewEntry } from "../../setup-store";
import styles from "./ChannelPile.module.css";
import { getSetupChannelIcon } from "./channel-icons";
import { getGhostPlace, getPilePlace } from "./pile-place";

interface PiledEntry extends ChannelPreviewEntry {
  /**
   * The channel's key. It also serves as the React key, so it has to be unique within the list.
   */
  id: string;
  /** 0 is the newest. */
  depth: number;
}

/**
 * Cards further back get a lower z-index. Depth 5 gives row 3 and pile index 2, so the z-index is
 * -2, beneath the card of depth 3 at 0.
 */
const getPlaceStyle = ({ row, pileIndex }: ReturnType<typeof getPilePlace>) => ({
  "--row": row,
  "--pile-index": pileIndex,
  zIndex: -pileIndex,
});

function EntryAvatar({ entry }: { entry: ChannelPreviewEntry }) {
  const { iconKey, avatarSrc, contactName, label } = entry;
  if (iconKey === "ruxo") {
    return (
      // The brand's own red, which the dark theme would turn pink.
      <span className={ThemeClassName.light}>
        <Avatar
          type="icon"
          icon={RuxoLogo}
          size="xl"
          iconColor={DesignToken.ContentLockedWhite}
          backgroundColor={DesignToken.SurfaceAccentBrandRedText}
        />
      </span>
    );
  }
  // The contact's name, or else the label, is passed along with an image too.
  return (
    <Avatar
      size="xl"
      text={contactName ?? label}
      {...(avatarSrc ? { type: "image", src: avatarSrc } : { type: "text" })}
    />
  );
}

interface PileCardProps {
  entry: PiledEntry;
  /**
   * Counts only when the card mounts, though the pile passes a new value with later renders.
   */
  isNew: boolean;
  isLeaving: boolean;
}

function PileCard({ entry, isNew, isLeaving }: PileCardProps) {
  // A card that was there from the start must not animate later either.
  const [entersAnimated] = useState(isNew);
  const place = getPilePlace(entry.depth);
  const icon = getSetupChannelIcon(entry.iconKey);
  return (
    <li
      className={classNames(
        styles.card,
        place.pileIndex > 0 && styles["card--pile"],
        entersAnimated && styles["card--entering"],
        isLeaving && styles["card--leaving"],
      )}
      style={getPlaceStyle(place)}
    >
      <EntryAvatar entry={entry} />
      <div className={styles.texts}>
        <div className={styles.name}>
          {icon && <Icon source={icon} size="small" />}
          <Text semiBold>{entry.contactName ?? entry.label}</Text>
        </div>
        <Text as="p" customColor={cssVar(DesignToken.ContentBasicSecondary)} className={styles.message}>
          {entry.message}
        </Text>
      </div>
    </li>
  );
}

/** The chosen channels as a feed of conversations, the newest on top. */
export function ChannelPile({ channels }: { channels: ChannelPreviewEntry[] }) {
  // Three channels get the depths 2, 1 and 0. Adding a fourth raises each of these by one, which
  // moves the older cards down.
  const entries = channels.map(
    (entry, at): PiledEntry => ({ ...entry, id: entry.key, depth: channels.length - 1 - at }),
  );
  const present = useLeavingItems(entries, DurationToken.Moderate1);
  // Still false while the first cards render, so these don't enter with an animation. The effect
  // sets it after the first commit, even if the list was empty then, so a first channel picked
  // later does animate. A ref is enough, because the change itself needs no new render.
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
  }, []);

  // Tests `present` and not `channels`, so the hint waits until the last leaving card is gone.
  if (present.length === 0) return <Text size="lg">Pick a channel to see it here</Text>;
  // Six channels put the ghost in row 3 with pile index 3, behind the cards with 0, 1 and 2, and
  // `--rows` is 4. With no channels left but one card still leaving, the row is clamped to 0 and
  // `--rows` is 1.
  return (
    <ul aria-hidden="true" className={styles.pile} style={{ "--rows": getGhostPlace(channels.length).row + 1 }}>
      {present.map(({ item, isLeaving }) => (
        <PileCard key={item.id} entry={item} isNew={isShown.current} isLeaving={isLeaving} />
      ))}
      <li
        className={classNames(styles.card, styles["card--ghost"])}
        style={getPlaceStyle(getGhostPlace(channels.length))}
      />
    </ul>
  );
}
