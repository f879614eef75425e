/*
 * Renders text with classes from the shared typography stylesheet, on a `div` or on the element
 * given in `as`. Props that aren't used here, children included, are spread onto that element
 * first, so that the combined class and style aren't overwritten by them.
 */
import type { ElementType, ReactNode } from "react";
import { classNames } from "../class-names";
import type { PolymorphicProps } from "../polymorphic";
import styles from "../text/Typography.module.css";
import { getTextStyle, type TextStyleProps } from "../text/text-style";

/**
 * Each name completes a class, so "md" becomes `display-md`; a new size needs such a class in the
 * stylesheet too.
 */
export type DisplaySize = "sm" | "md" | "lg" | "xl" | "max";

interface OwnProps extends TextStyleProps {
  size?: DisplaySize;
  bold?: boolean;
  className?: string;
  children?: ReactNode;
}

export type DisplayProps<Element extends ElementType = "div"> = PolymorphicProps<OwnProps, Element>;

/** Large display text for a screen's key figures and titles. */
export function Display<Element extends ElementType = "div">({
  as,
  size = "md",
  bold = true,
  className,
  customColor,
  textAlign,
  textWrap = "pretty",
  ...others
}: DisplayProps<Element>) {
  const Tag: ElementType = as ?? "div";
  return (
    <Tag
      {...others}
      className={classNames(
        styles[`display-${size}`],
        bold && styles["display--bold"],
        styles[`wrap-${textWrap}`],
        className,
      )}
      style={getTextStyle({ customColor, textAlign }, others.style)}
    />
  );
}
