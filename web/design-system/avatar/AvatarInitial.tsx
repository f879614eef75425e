/*
 * Picks the text style for an avatar's letter by the avatar's size.
 */
import type { ReactNode } from "react";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import type { AvatarSize } from "./Avatar";

/**
 * Lacks the four smaller sizes, which return earlier; TypeScript accepts the lookup only because
 * of those returns.
 */
const HEADINGS = { md: "xs", lg: "sm", xl: "sm", "2xl": "lg", "3xl": "xl" } as const;

export function AvatarInitial({ size, children }: { size: AvatarSize; children: ReactNode }) {
  if (size === "sm")
    return (
      <Text size="sm" bold>
        {children}
      </Text>
    );
  if (size === "3xs" || size === "2xs" || size === "xs")
    return (
      <Heading as="span" size="2xs" bold uppercase>
        {children}
      </Heading>
    );
  return (
    <Heading as="span" size={HEADINGS[size]}>
      {children}
    </Heading>
  );
}
