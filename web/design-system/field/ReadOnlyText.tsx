/*
 * Shows a value as text, or a fallback in another color when there is none, and reports to the
 * field context which it was.
 */
import { type CSSProperties, useEffect } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./Field.module.css";
import { useFieldContext } from "./field-context";

interface ReadOnlyTextProps {
  value?: string;
  noDataFallbackText?: string;
  id?: string;
  className?: string;
  style?: CSSProperties;
  "data-testid"?: string;
}

/** The value of a field that can't be edited. */
export function ReadOnlyText({ value, noDataFallbackText = "No data", className, ...others }: ReadOnlyTextProps) {
  // An empty string counts as empty, but "0" is shown.
  const isEmpty = !value;
  const { setIsEmpty } = useFieldContext();
  // In an effect, because it sets the provider's state, which mustn't happen during rendering.
  // With several texts under one provider, the last report wins.
  useEffect(() => setIsEmpty(isEmpty), [isEmpty, setIsEmpty]);
  if (isEmpty)
    return (
      <Text {...others} className={className} customColor={cssVar(DesignToken.ContentBasicSecondary)}>
        {noDataFallbackText}
      </Text>
    );
  return (
    <Text {...others} semiBold className={classNames(styles["read-only-text"], className)}>
      {value}
    </Text>
  );
}
