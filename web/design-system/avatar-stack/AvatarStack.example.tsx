/*
 * Shows the stack with a tooltip for each avatar, with no overflow, and as rounded squares.
 */
import { AvatarStack } from "./AvatarStack";

/**
 * Without `as const` the type would widen to `string`, which an avatar doesn't accept.
 */
const VIEWERS = ["Anna", "Bruno", "Celia", "Dorian", "Eva"].map((text) => ({ type: "text", text }) as const);

/**
 * Three of five fit; the last tooltip reads "Also viewing: Dorian, Eva".
 */
export function Viewers() {
  return (
    <AvatarStack
      avatars={VIEWERS}
      maxVisible={3}
      tooltip
      tooltipMode="individual"
      tooltipProps={{ placement: "bottom" }}
      tooltipContent={(item) =>
        item.type === "avatar"
          ? `${item.avatar.text} viewing`
          : `Also viewing: ${item.hiddenAvatars.map(({ text }) => text).join(", ")}`
      }
    />
  );
}

export function AllFit() {
  return <AvatarStack avatars={VIEWERS.slice(0, 4)} maxVisible={4} size="xs" aria-label="Available for" />;
}

export function Teams() {
  return (
    <AvatarStack avatars={VIEWERS} maxVisible={3} size="md" shape="rounded-square" overlap={4} aria-label="Teams" />
  );
}
