/*
 * Shows the loader in its five sizes, with a label, and with both ring colours replaced by design
 * tokens. `as const` keeps the sizes literal, as the `size` prop requires.
 */
import { Flex } from "../flex/Flex";
import { DesignToken } from "../tokens/design-tokens";
import { Loader } from "./Loader";

export function Sizes() {
  return (
    <Flex gap="16px">
      {(["sm", "md", "lg", "xl", "2xl"] as const).map((size) => (
        <Loader key={size} size={size} />
      ))}
    </Flex>
  );
}

export function WithLabel() {
  return <Loader label="Loading your chats…" />;
}

export function Colored() {
  return <Loader arcColor={DesignToken.ActionPositiveDefault} trackColor={DesignToken.BorderBasicPrimary} />;
}
