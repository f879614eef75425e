/*
 * Shows a heading in each of the seven sizes, then bold at the default size and on a small
 * uppercase one.
 */
import { Heading } from "./Heading";

export function Sizes() {
  return (["xl", "lg", "md", "sm", "xs", "2xs", "3xs"] as const).map((size) => (
    <Heading key={size} size={size}>
      Conversations waiting for an answer
    </Heading>
  ));
}

export function BoldAndUppercase() {
  return (
    <>
      <Heading bold>Bold lightens a heading</Heading>
      <Heading size="2xs" bold uppercase>
        And darkens a small one
      </Heading>
    </>
  );
}
