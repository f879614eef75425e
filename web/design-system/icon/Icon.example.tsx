/*
 * Shows icons by size, by color and on tiles; each gets its drawing as a component through
 * `source`.
 */
import { Chats } from "@/icons/lib/Chats";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { Flex } from "../flex/Flex";
import { DesignToken } from "../tokens/design-tokens";
import { Icon } from "./Icon";
import { IconTile } from "./IconTile";

/**
 * 36 and 40 show that a size can be a number of pixels as well as a name.
 */
export function Sizes() {
  return (
    <Flex gap="16px">
      {(["xsmall", "small", "medium", "large", "xlarge", 36, 40, "xxlarge", "xxxlarge"] as const).map((size) => (
        <Icon key={size} source={Chats} size={size} />
      ))}
    </Flex>
  );
}

/**
 * Only the first icon has a label, so it alone is announced as an image; the others count as
 * decoration.
 */
export function Colors() {
  return (
    <Flex gap="16px">
      <Icon source={CheckCircleFilled} color={DesignToken.ContentBasicPositive} aria-label="Solved" />
      <Icon source={Chats} color={DesignToken.ContentBasicInfo} />
      <Icon source={Chats} color={DesignToken.ContentBasicSecondary} />
      <Icon source={Chats} color={DesignToken.ContentBasicDisabled} />
    </Flex>
  );
}

/**
 * The first tile has the default size, for comparison with the large one.
 */
export function Tiles() {
  return (
    <Flex gap="16px">
      <IconTile source={Chats} />
      <IconTile source={Chats} size="large" />
    </Flex>
  );
}
