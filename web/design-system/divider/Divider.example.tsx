/*
 * Shows the divider as a plain line, with text, and in a color token.
 */
import { DesignToken } from "../tokens/design-tokens";
import { Divider } from "./Divider";

export function Plain() {
  return <Divider />;
}

export function WithText() {
  return <Divider text="Today" />;
}

export function Colored() {
  return <Divider color={DesignToken.BorderBasicInfo} />;
}
