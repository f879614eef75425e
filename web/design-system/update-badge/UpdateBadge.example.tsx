/*
 * Shows the badge in its default kind and as info.
 */
import { Flex } from "../flex/Flex";
import { UpdateBadge } from "./UpdateBadge";

export function Kinds() {
  return (
    <Flex gap="12px">
      <UpdateBadge />
      <UpdateBadge kind="info" />
    </Flex>
  );
}
