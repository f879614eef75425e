/*
 * Renders a cell's text as a `div`, whatever the other props.
 */
import { Text, type TextProps } from "../text/Text";

export function TextTableCell(props: Omit<TextProps<"div">, "as">) {
  return <Text {...props} as="div" />;
}
