import type { ComponentPropsWithRef, ElementType } from "react";

/** The properties of a component that draws itself as the element given in `as`, and hands it everything it doesn't know. */
export type PolymorphicProps<Own, Element extends ElementType> = Own & { as?: Element } & Omit<
    ComponentPropsWithRef<Element>,
    keyof Own | "as"
  >;
