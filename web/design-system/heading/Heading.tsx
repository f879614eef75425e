/*
 * Renders a heading whose size sets its look and, unless `as` is given, its HTML element. Size,
 * weight, case and wrapping are classes of the typography stylesheet, while color and alignment
 * become inline styles.
 */
import type { ElementType, ReactNode } from "react";
import { classNames } from "../class-names";
import type { PolymorphicProps } from "../polymorphic";
import styles from "../text/Typography.module.css";
import { getTextStyle, type TextStyleProps } from "../text/text-style";

/**
 * The two smallest sizes share `h6`, as HTML has no lower level.
 */
const ELEMENTS = { xl: "h1", lg: "h2", md: "h3", sm: "h4", xs: "h5", "2xs": "h6", "3xs": "h6" } as const;

export type HeadingSize = keyof typeof ELEMENTS;

interface OwnProps extends TextStyleProps {
  size?: HeadingSize;
  uppercase?: boolean;
  /** Weight 500, at every size. */
  bold?: boolean;
  className?: string;
  children?: ReactNode;
}

export type HeadingProps<Element extends ElementType = "h3"> = PolymorphicProps<OwnProps, Element>;

export function Heading<Element extends ElementType = "h3">({
  as,
  size = "md",
  uppercase = false,
  bold = false,
  className,
  customColor,
  textAlign,
  textWrap = "pretty",
  ...others
}: HeadingProps<Element>) {
  // Changing the size also changes the heading's level in the document. Pass `as` to keep the
  // level, such as an `h2` that looks like `sm`.
  const Tag: ElementType = as ?? ELEMENTS[size];
  return (
    <Tag
      {...others}
      className={classNames(
        styles[`heading-${size}`],
        uppercase && styles["heading-uppercase"],
        bold && styles["heading-bold"],
        styles[`wrap-${textWrap}`],
        className,
      )}
      style={getTextStyle({ customColor, textAlign }, others.style)}
    />
  );
}
