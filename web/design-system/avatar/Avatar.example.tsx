/*
 * Shows the avatar in its sizes, content types, shapes, statuses and badges. Each exported
 * function is one example that needs no props. The pictures are inline data URLs, so no example
 * depends on the network.
 */
import { Chats } from "@/icons/lib/Chats";
import { CheckFilled } from "@/icons/lib/CheckFilled";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { Flex } from "../flex/Flex";
import { DesignToken } from "../tokens/design-tokens";
import { Avatar } from "./Avatar";

/**
 * From smallest to largest; the examples that map over it show a row in this order.
 */
const SIZES = ["3xs", "2xs", "xs", "sm", "md", "lg", "xl", "2xl", "3xl"] as const;

/**
 * Encoded because a bare "#" in the fill colours would start the URL's fragment and cut the
 * picture off.
 */
const PORTRAIT = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><path fill="#f2c9a0" d="M0 0h40v40H0z"/><circle cx="20" cy="16" r="8" fill="#7a3e1d"/><path d="M4 40a16 14 0 0 1 32 0z" fill="#24507a"/></svg>',
)}`;

/**
 * One name at each size: the letter's style changes, while the colour stays, as it comes from the
 * text alone.
 */
export function Names() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      {SIZES.map((size) => (
        <Avatar key={size} type="text" text="Anna Nowak" size={size} />
      ))}
    </Flex>
  );
}

export function Pictures() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      {SIZES.map((size) => (
        <Avatar key={size} type="image" src={PORTRAIT} text="Anna Nowak" size={size} status="available" />
      ))}
    </Flex>
  );
}

/**
 * The three status kinds on circles, then the status on rounded squares with a letter and with a
 * picture.
 */
export function Statuses() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      <Avatar type="text" text="Bruno" status="available" />
      <Avatar type="text" text="Celia" status="unavailable" />
      <Avatar type="text" text="Dorian" status="offline" />
      <Avatar type="text" text="Sales" shape="rounded-square" status="available" />
      <Avatar type="image" src={PORTRAIT} alt="Eva" shape="rounded-square" size="xl" status="available" />
    </Flex>
  );
}

/**
 * The first icon gets its background from the text "Website"; the second has no text and sets its
 * colours itself. The other three end at a fallback icon: no `src`, a `src` that fails to load,
 * and an empty name, which shows the custom icon in place of the person.
 */
export function IconsAndFallbacks() {
  return (
    <Flex gap="12px" style={{ flexWrap: "wrap" }}>
      <Avatar type="icon" icon={Chats} text="Website" />
      <Avatar
        type="icon"
        icon={Chats}
        iconColor={DesignToken.ContentBasicInfo}
        backgroundColor={DesignToken.SurfaceAccentEmphasisLowInfo}
      />
      <Avatar type="image" alt="Unknown customer" />
      <Avatar type="image" src="data:image/png,broken" text="Filip" />
      <Avatar type="text" text="" customFallbackIcon={UsersGroup} shape="rounded-square" />
    </Flex>
  );
}

/**
 * The labelled badges get a tooltip. The last one has no label and sets its own colours, so its
 * icon is hidden from screen readers.
 */
export function Badges() {
  return (
    <Flex gap="16px" style={{ flexWrap: "wrap" }}>
      {SIZES.map((size) => (
        <Avatar key={size} type="text" text="Gustav" size={size} badgeIcon={MessengerColored} badgeLabel="Messenger" />
      ))}
      <Avatar
        type="text"
        text="Hanna"
        badgeIcon={CheckFilled}
        badgeColor={DesignToken.ActionPositiveDefault}
        badgeIconColor={DesignToken.ContentInvertPrimary}
      />
    </Flex>
  );
}
