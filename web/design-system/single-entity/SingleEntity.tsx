/*
 * Shows one entity as a small avatar and its name, with a tooltip for a name that overflows.
 */
import { cssVar } from "@/foundation/react/css-var";
import { Avatar, type AvatarProps } from "../avatar/Avatar";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { SpacingToken } from "../tokens/design-tokens";
import { OverflowTooltipText } from "../tooltip/OverflowTooltipText";
import { type Entity, getEntityAvatar } from "./entity";

interface SingleEntityProps {
  entity: Entity;
  avatarShape?: AvatarProps["shape"];
}

/** A person or team in one line. */
export function SingleEntity({ entity, avatarShape }: SingleEntityProps) {
  // Flex items don't shrink below their content by default. Without both minWidth settings a long
  // name could widen the row instead of overflowing.
  return (
    <Flex gap={cssVar(SpacingToken.Spacing2)} style={{ minWidth: 0 }}>
      <Avatar {...getEntityAvatar(entity)} size="xs" shape={avatarShape} />
      <Text as="div" size="sm" style={{ minWidth: 0 }}>
        <OverflowTooltipText text={entity.name} tooltip={{ placement: "top" }} />
      </Text>
    </Flex>
  );
}
