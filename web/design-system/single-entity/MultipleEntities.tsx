/*
 * Shows the avatars of up to three entities with a count of the rest, all of it as the trigger of
 * a tooltip. The tooltip names every entity, including those whose avatars are visible.
 */
import { Fragment } from "react";
import { cssVar } from "@/foundation/react/css-var";
import type { AvatarProps } from "../avatar/Avatar";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { DesignToken, SpacingToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import { EntityAvatarRow } from "./EntityAvatarRow";
import { type Entity, getEntityAvatar } from "./entity";

interface MultipleEntitiesProps {
  entities: Entity[];
  /** What they are, for the tooltip that names them all. */
  label: string;
  avatarShape?: AvatarProps["shape"];
}

const SHOWN = 3;
/**
 * A run of whitespace becomes a single hyphen: "Ada  L" gives "avatar-ada-l".
 */
const toTestId = (name: string) => `avatar-${name.replace(/\s+/g, "-").toLowerCase()}`;

/** The first people or teams of several, and how many more there are. */
export function MultipleEntities({ entities, label, avatarShape }: MultipleEntitiesProps) {
  // Five entities give 2; three give 0 and one gives -2, and neither of these shows the text.
  const hiddenCount = entities.length - SHOWN;
  // The position in the key keeps entities with the same name apart.
  const avatars = entities.slice(0, SHOWN).map((entity, at) => ({
    ...getEntityAvatar(entity),
    key: `${entity.name}-${at}`,
    "data-testid": toTestId(entity.name),
  }));
  // Every name except the last is followed by "or", so a single entity gets none.
  return (
    <Tooltip
      kind="invert"
      placement="top"
      portal
      hoverOnDelay={400}
      triggerRenderer={
        <Flex columnGap={cssVar(SpacingToken.Spacing2)}>
          <EntityAvatarRow avatars={avatars} shape={avatarShape} />
          {hiddenCount > 0 && (
            <Text customColor={cssVar(DesignToken.ContentBasicSecondary)} textWrap="nowrap">
              and {hiddenCount} more
            </Text>
          )}
        </Flex>
      }
    >
      {label} is:
      {entities.map(({ name }, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two of them can have the same name.
        <Fragment key={at}>
          <br />
          <strong>{name}</strong>
          {at < entities.length - 1 && " or"}
        </Fragment>
      ))}
    </Tooltip>
  );
}
