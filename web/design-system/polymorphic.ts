import type { ComponentPropsWithRef, ElementType } from "react";

/** The props of a component that renders as the element given in `as` and forwards unknown props to it. */
export type PolymorphicProps<Own, Element extends ElementType> = Own & { as?: Element } & Omit<
    ComponentPropsWithRef<Element>,
    keyof Own | "as"
  >;
